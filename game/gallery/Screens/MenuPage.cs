namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads to a page of the main menu, as "Menu/Potential" does, with all of it open and a full purse, past the stamp of the day and after a night away.
/// "Menu/Tickets" leads to Home as a newcomer finds it, with ten tickets and all guides ahead; "Menu/New" past those to the first climb;
/// "Menu/Guides" to where the later ones are due.
/// </summary>
public sealed class MenuPage : Component
{
    const int Rank = 24, Gold = 200_000, Gems = 2_000, Keys = 3, Seeds = 5;

    /// <summary>Somebody else to choose.</summary>
    const int Fig = 201;

    /// <summary>In seconds.</summary>
    const int Night = 8 * UserCommonManager.UnitHour;

    protected override void OnStarted()
    {
        Object.KeepForEver();
        FirstSteps.Skip();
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
        bool isGuided = GalleryMenu.FirstPage == "Guides";
        DataStore.Tutorial.SetTutorialData(new(isDone: true)
        {
            CharacterPowerUpMoveTutorial = !isGuided, CharacterDetailTutorial = !isGuided, FreeGachaTutorial = !isGuided, PotentialBoostTutorial = !isGuided,
            SeedTutorial = !isGuided,
        });
        DataStore.User.SetUserRank(Rank);
        DataStore.Login.SetLogin(false);
        long evening = Director.I.UserCommon.GetNowTime() - Night;
        DataStore.Login.SetOffLineData(new() { FinalCalculationTime = evening, FinalReceiveTime = evening });
        Director.I.UserCommon.AddGold(Gold, PaymentType.Free);
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.QuestKey, (int)ItemKind.KingProof, Keys);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.StatusUp, (int)ItemKind.HpSeed, Seeds);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Character, Fig, 1);
        if (Enum.TryParse<MainMenuManager.PageIndex>(GalleryMenu.FirstPage, out var page))
            Director.I.TempData.Add(TempKey.ToMainMenu, page);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
        Object.Destroy();
    }
}
