namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads to a page of the main menu, as "Menu/Potential" does, with all of it open, a full purse and gold medals on all quests, past the stamp of the day
/// and after a night away. "Menu/Poor" leads to the quests without a single gem.
/// "Menu/Tickets" leads to Home as a newcomer finds it, with ten tickets and all guides ahead; "Menu/New" past those to the first climb;
/// "Menu/Guides" to where the later ones are due. "Longest/Home" and the others have the longest name and the fullest purse;
/// "Falls/Fall" leads to Home before a climb that ends at once.
/// </summary>
public sealed class MenuPage : Component
{
    const int Keys = 3, Seeds = 5, Jams = 2;

    /// <summary>Somebody else to choose.</summary>
    const int Fig = 201;

    const int FirstJam = 23;

    // Seconds.
    const int Night = 8 * UserCommonManager.UnitHour;
    const float BestTime = 75.5f;

    MainMenuManager? first;

    public int Rank = 24;
    public long Gold = 200_000, Gems = 2_000;

    /// <summary>Empty for the usual one.</summary>
    public string PlayerName = "";

    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
        if (PlayerName != "")
            DataStore.User.SetUserName(PlayerName);
        if (GalleryMenu.FirstPage == "Tickets")
            DataStore.Tutorial.SetTutorialData(new() { FirstBattleClear = true });
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        if (GalleryMenu.FirstPage is "New" or "Tickets")
            Object.Destroy();
    }

    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None)
            return;
        if (first != null)
            return;
        first = MainMenuManager.I;
        StartRoutine(ShowPurse());
        bool isGuided = GalleryMenu.FirstPage == "Guides";
        DataStore.Tutorial.SetTutorialData(new(isDone: true)
        {
            CharacterPowerUpMoveTutorial = !isGuided, CharacterSelectTutorial = !isGuided, CharacterDetailTutorial = !isGuided,
            FreeGachaTutorial = !isGuided, PotentialBoostTutorial = !isGuided, SeedTutorial = !isGuided,
        });
        DataStore.User.SetUserRank(Rank);
        DataStore.User.SetUserExperience(DataStore.UserRank.LoadMaster().Find(row => row.Level == Rank)!.TotalExperience);
        Director.I.UserCommon.SetMaxStamina();
        DataStore.Login.SetLogin(false);
        long evening = Director.I.UserCommon.GetNowTime() - Night;
        DataStore.Login.SetOffLineData(new() { FinalCalculationTime = evening, FinalReceiveTime = evening });
        Director.I.UserCommon.AddGold(Gold, PaymentType.Free);
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        foreach (var quest in DataStore.StageName.LoadEventMaster().Where(quest => quest.DifficultyLevel == 1))
            DataStore.Stage.SaveStage(new() { Id = quest.Id, StageKind = StageKind.EventStage, Difficulty = 1, ClearCount = 1, IsGetReward = true, BestClearTime = BestTime });
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.QuestKey, (int)ItemKind.KingProof, Keys);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.StatusUp, (int)ItemKind.HpSeed, Seeds);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Buff, FirstJam, Jams);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Character, Fig, 1);
        if (GalleryMenu.FirstPage == "Poor")
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Event);
        else if (Enum.TryParse<MainMenuManager.PageIndex>(GalleryMenu.FirstPage, out var page))
            Director.I.TempData.Add(TempKey.ToMainMenu, page);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    /// <summary>With the presents of the first day, which arrive between the two menus.</summary>
    IEnumerator<Wait> ShowPurse()
    {
        while (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I == first || MainMenuAsyncManager.IsUnderWay)
            yield return Wait.NextFrame;
        yield return Wait.RealSeconds(1);
        var status = Director.I.UserCommon;
        status.ResetCurrentGoldGem();
        status.UseGem(GalleryMenu.FirstPage == "Poor" ? DataStore.User.GetTotalGem() : 0);
        status.UseGold(0);
        Object.Destroy();
    }
}
