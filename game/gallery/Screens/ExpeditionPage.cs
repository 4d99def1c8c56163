/*
 * Fills an account for the expeditions and leads there by way of two visits to the main menu.
 * OnStarted begins the first visit; OnFrame waits until the menu stands, lets Prepare fill the
 * stores, with Close after it for "Closed", and loads the menu again. On the second visit Open
 * sends the parties that GalleryMenu.FirstPage asks for and changes the scene, or leaves the
 * player in the menu, and then the component destroys itself. The field isPrepared tells the two
 * visits apart.
 */
namespace Tessaron.Gallery;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads to the page of quests, all of them cleared, with every hero at hand: "Expeditions", and "Expeditions/lesson" for the first time.
/// "Expeditions/Away" shows the parties that are away, "Expeditions/Nobody" the same without any, "Expeditions/12" one at the door with twelve chests.
/// "Expeditions/Closed" leads to Home, where somebody of rank 15 is about to hear of them.
/// </summary>
public sealed class ExpeditionPage : Component
{
    const int Rank = 24, Gems = 2_000, HeroLevel = 12, LeaderLevel = 30, Chore = 1;

    /// <summary>
    /// Way is the share of the journey that is done: with 1 a party is back at once, with 0.2 four
    /// fifths of the time lie ahead. Members has five places, and -1 fills up a smaller party.
    /// </summary>
    static readonly (int Quest, int Difficulty, float Way, int[] Members)[] journeys =
    [
        (4, 1, 1, [401, 101, 301, 601, 701]), (MainMenuTutorialManager.PunitiveForceQuestId, 2, 0.66f, [1201, 501, 801, 201, -1]), (5, 3, 0.2f, [1001, 901, 1101, -1, -1]),
    ];

    /// <summary>
    /// PackChests deals these out by PatternID modulo their number, so floor 6 begins again with
    /// the first.
    /// </summary>
    static readonly ItemPatternData[] finds =
    [
        new(ItemType.Material, 4, 8), new(ItemType.Weapon, 1021, 1), new(ItemType.Weapon, 1031, 1), new(ItemType.Money, 0, 600), new(ItemType.Buff, 27, 1), new(ItemType.Ticket, 33, 1),
    ];

    bool isPrepared;

    static bool IsClosed => GalleryMenu.FirstPage == "Closed";

    static long Now => Director.I.UserCommon.GetNowTime();

    protected override void OnStarted()
    {
        // OnFrame has work to do after both scene changes, so the component must outlive them.
        Object.KeepForEver();
        FirstSteps.Skip();
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    /// <summary>The first visit makes the account, the second one finds it as it shall be.</summary>
    protected override void OnFrame()
    {
        if (Scene.IsChanging || MainMenuManager.IsNull || MainMenuManager.I.NowPage == MainMenuManager.PageIndex.None || isPrepared && MainMenuAsyncManager.IsUnderWay)
            return;
        if (isPrepared)
        {
            Open(GalleryMenu.FirstPage);
            Object.Destroy();
            return;
        }
        isPrepared = true;
        Prepare();
        // Close has to follow Prepare, since it replaces the lessons, the rank and the selected
        // hero's level that were stored there.
        if (IsClosed)
            Close();
        else
            Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Event);
        Director.I.Scene.ChangeScene(SceneName.MainMenu, true);
    }

    static void Prepare()
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { PunitiveForceTutorial = GalleryMenu.FirstPage != "lesson" });
        DataStore.User.SetUserRank(Rank);
        DataStore.Login.SetLogin(false);
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        foreach (var hero in DataStore.Character.LoadMaster())
            DataStore.Character.SaveCharacter(new() { Id = hero.Id, Level = HeroLevel, GetDate = Now });
        DataStore.Stage.SaveStageList([.. DataStore.StageName.LoadEventMaster().Select(row =>
            new UserStageData { Id = row.Id, Difficulty = row.DifficultyLevel, StageKind = StageKind.EventStage, ClearCount = 1, IsGetReward = true })]);
    }

    static void Close()
    {
        DataStore.Tutorial.SetTutorialData(new(isDone: true) { PunitiveForceQuest = false, PunitiveForceClear = false, PunitiveForceDialog = false, PunitiveForceTutorial = false });
        DataStore.User.SetUserRank(MainMenuTutorialManager.PunitiveForceRank);
        DataStore.Character.SaveCharacter(new() { Id = DataStore.Character.GetSelectedCharacterId(), Level = LeaderLevel, GetDate = Now });
        DataStore.Stage.SaveStage(new() { Id = MainMenuTutorialManager.PunitiveForceQuestId, Difficulty = 1, StageKind = StageKind.EventStage });
    }

    /// <summary>
    /// "Closed" and "lesson" match no branch, so the player stays in the menu. A number must have
    /// its tables replaced before the scene changes.
    /// </summary>
    static void Open(string page)
    {
        if (page == "Away")
            foreach (var (quest, difficulty, way, members) in journeys)
                Send(quest, difficulty, way, members);
        else if (int.TryParse(page, CultureInfo.InvariantCulture, out int chests))
        {
            PackChests(chests);
            Send(Chore, 1, 1, journeys[0].Members);
        }
        else if (page != "Nobody")
            return;
        Director.I.Scene.ChangeScene(SceneName.PunitiveForce, true);
    }

    /// <summary>
    /// The return lies Time * (1 - way) ahead of now: 0.66 leaves about a third of it, 1 leaves
    /// nothing. The members are copied into a new list, so the shared array stays as it is.
    /// </summary>
    static void Send(int quest, int difficulty, float way, int[] members)
    {
        const int Time = 8 * UserCommonManager.UnitHour;
        DataStore.PunitiveForce.AddPunitiveData(new()
        {
            Id = quest, Difficulty = difficulty, CharacterList = [.. members], SuccessRate = 1, DropItemStarCount = 2, RandomSeed = 7, IsSortie = true,
            ClearTime = Time, ReturnTime = Now + (long)(Time * (1 - way)),
        });
    }

    /// <summary>A floor for each, with one thing that is certain to be found.</summary>
    static void PackChests(int count)
    {
        var floors = Enumerable.Range(0, count).Select(place => new StageData { DifficultyLevel = 1, EndFloor = 1, PatternID = place }).ToList();
        // Each floor gets a row for every rarity but None, and only the one numbered 1 + PatternID
        // % 3 has a rate and an item. Floor 7 thus has rarity 2 with finds[1], a weapon. The row
        // added at the end is for clearing, not for a drop.
        var rows = floors.SelectMany(floor => Enum.GetValues<DropRare>().Where(rare => rare != DropRare.None).Select(rare => new StagePunitiveData
        {
            ItemKind = PunitiveForceItemKind.Drop, PatternID = floor.PatternID, DropRare = rare, DropRate = (int)rare == 1 + floor.PatternID % 3 ? 1000 : 0,
            ItemList = (int)rare == 1 + floor.PatternID % 3 ? [finds[floor.PatternID % finds.Length]] : [],
        })).Append(new() { ItemKind = PunitiveForceItemKind.Clear, PatternID = 1, ItemList = [new(ItemType.Material, 9, 3)] }).ToList();
        DataStore.Download.UpdateMaster($"StageEvent{Chore:0000}.json", JsonRecord.Write(floors));
        DataStore.Download.UpdateMaster($"StageEvent{Chore:0000}Punitive.json", JsonRecord.Write(rows));
    }
}
