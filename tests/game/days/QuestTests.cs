/*
 * Checks the page of event quests from the list to the battle: which quests are shown and in what
 * order, when tries come back, how locked quests are opened with keys or gems, and what a medal
 * pays. The constructor enters the menu; most tests then prepare records in DataStore and call
 * ShowPage, which puts a made-up server list straight into the page's controller. After that they
 * tap, drag or press keys, let frames run and compare the saved records, the signs or the open
 * dialogs. Records that the page should know must be saved before the list is handed over.
 * SavePoints is used where two changes must reach the disk together.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.MainMenu.Event;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class QuestTests : IDisposable
{
    /// <summary>
    /// The first four are quest ids, as used in the lists and the saved records; Day is in seconds,
    /// like the game's clock.
    /// </summary>
    const int Chore = 1, Opened = 8, Attic = 10, OtherOpened = 12, Day = 86400;

    readonly StartedGame game = new(isKnown: true);

    public QuestTests() => game.EnterMenu();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Read afresh at each use, so two reads in one test can differ once frames have run.
    /// </summary>
    static long Now => Director.I.UserCommon.GetNowTime();
    static List<EventStageNameData> Rows => DataStore.StageName.LoadEventMaster();

    /// <summary>A new token gives the tries back, a new version all of the quest; after the cool time they come back by themselves.</summary>
    [Theory]
    [InlineData(1, 7, 0, 100, 2, 1)]
    [InlineData(1, 8, 0, 100, 0, 1)]
    [InlineData(2, 7, 0, 100, 2, 0)]
    [InlineData(1, 7, 30, 1000, 2, 1)]
    [InlineData(1, 7, 30, 1800, 0, 1)]
    [InlineData(1, 7, 30, -Day, 2, 1)]
    public void Tries_come_back_when_the_server_says_so(int version, long token, int coolTime, int secondsAgo, int tries, int clears)
    {
        // The saved record has two of three tries used under version 1 and token 7; each case
        // changes one thing against it. A negative secondsAgo puts the last try into the future,
        // as when the clock was set back.
        DataStore.Stage.SaveWorldData(new() { Id = Chore, StageKind = StageKind.EventStage, TryCount = 2, Version = 1, UpdateToken = 7, TryTiming = Now - secondsAgo });
        DataStore.Stage.SaveStage(new() { Id = Chore, StageKind = StageKind.EventStage, Difficulty = 1, ClearCount = 1 });
        // Building the group is the step under test: it compares the list's version, token and
        // cool time with the saved record and writes the result back, so the record is read again
        // only afterwards.
        var quest = new EventQuestGroupData(new QuestEventData { QuestId = Chore, TryLimitCount = 3, Version = version, UpdateToken = token, CoolTime = coolTime, RemainingTime = -1 }, Rows, 9);
        var saved = DataStore.Stage.GetWorldData(StageKind.EventStage, Chore)!;
        // A new version with the old token leaves the two tries counted and takes only the clears.
        // A cool time of 30 is in minutes: after 1000 seconds the tries stay used, after 1800 they
        // are back at 0.
        Assert.Equal((tries, version, token), (saved.TryCount, saved.Version, saved.UpdateToken));
        Assert.Equal(clears, DataStore.Stage.GetStage(StageKind.EventStage, Chore, 1)!.ClearCount);
        Assert.Equal(3 - tries, quest.RemainingTryCount);
        // Without a cool time the range is 0 to 0; with 30 minutes it ends at 1800 seconds, so a
        // last try in the future can't stretch the wait.
        Assert.InRange(quest.RevivalTime, coolTime == 0 ? 0 : -1, coolTime * 60);
        // A last try in the future must have been pulled back to the present, or the cool time
        // would start counting only after that day.
        Assert.True(saved.TryTiming <= Now);
    }

    /// <summary>What the player has opened comes first and takes the place of the server's quest; used up, only what says so stays in sight.</summary>
    [Fact]
    public void Quests_stand_in_their_order()
    {
        DataStore.Stage.SaveOpenStage(new() { Id = Opened, StageKind = StageKind.EventStage, OpenTiming = Now, OpenPeriod = 1800 });
        // Opened 4000 seconds ago for 3600, this one ran out 400 seconds ago; the page has to drop
        // its record, as the last check on the open list shows.
        DataStore.Stage.SaveOpenStage(new() { Id = OtherOpened, StageKind = StageKind.EventStage, OpenTiming = Now - 4000, OpenPeriod = 3600 });
        // Both have used up 3 of 3 tries. Only 3 asks in the list for its remaining time to be
        // displayed, so 4 vanishes and 3 stays.
        foreach (int id in (int[])[4, 3])
            DataStore.Stage.SaveWorldData(new() { Id = id, StageKind = StageKind.EventStage, TryCount = 3, Version = 1 });
        ShowPage(
            new() { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 }, new() { QuestId = 4, TryLimitCount = 3, RemainingTime = -1, Version = 1 }, new() { QuestId = 3, TryLimitCount = 3, CoolTimeDisplay = CoolTimeDisplay.RemainingTime, RemainingTime = -1, Version = 1 },
            new() { QuestId = 8, TryLimitCount = 3, RemainingTime = 5, Version = 1 }, new() { QuestId = 777, RemainingTime = -1, Version = 1 });
        Assert.Equal([Opened, 1, 3], Signs().Select(sign => sign.EventQuestGroupData.QuestId));
        // The list gives quest 8 five seconds and three tries, but the player's own opening counts
        // instead, which has no limit of tries.
        Assert.True(Signs()[0].EventQuestGroupData is { IsInSession: true, IsLimit: false, IsTryCountExistLimit: false });
        Assert.True(Signs()[2].EventQuestGroupData.IsLimit);
        Assert.DoesNotContain(DataStore.Stage.GetOpenStageList(), stage => stage.Id == OtherOpened);
        // Quest 777 has got no sign, and leaving it out must not log an error either.
        LoggedErrors.AssertNone();
    }

    /// <summary>A key opens a quest for half an hour, once; whoever has too few gems is led to more.</summary>
    [Fact]
    public void Quests_are_opened_with_keys_and_gems()
    {
        ShowPage(new QuestEventData { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.QuestKey, (int)ItemKind.KingProof, 1);
        // Spending the whole stock leaves 0 gems, so the second purchase below must fail for lack
        // of them.
        Director.I.UserCommon.UseGem(DataStore.User.GetTotalGem());
        TapUntil("QuestPage/Keys", "Prices/Key");
        TapUntil("Prices/Key", "OpenQuest/Dialog/Window/Yes");
        game.Tap("OpenQuest/Dialog/Window/Yes");
        game.Run(120);
        Assert.Equal(0, ItemPatternBehaviourManager.I.GetStockCount(ItemType.QuestKey, (int)ItemKind.KingProof));
        var opened = Assert.Single(DataStore.Stage.GetOpenStageList());
        Assert.Equal((Opened, 1800), (opened.Id, opened.OpenPeriod));
        // The only key is spent, so a price in keys must no longer be offered.
        Assert.Null(ScriptTarget.Find("Prices/Key"));
        // The quest just opened has no price in gems any more; one further down the rope has.
        TapUntil("LockedQuests/Room/Beside/Down", "Prices/Gems");
        game.Run(60);
        TapUntil("Prices/Gems", "OpenQuest/Dialog/Window/Yes");
        game.Tap("OpenQuest/Dialog/Window/Yes");
        game.Run(120);
        // Still the one opened with the key: saying yes without enough gems must not add a second.
        Assert.Single(DataStore.Stage.GetOpenStageList());
    }

    /// <summary>Whoever pulls the rope hard and taps the price at once.</summary>
    [Fact]
    public void The_quest_that_was_asked_about_is_opened_also_while_the_rope_runs()
    {
        ShowPage(new QuestEventData { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        Director.I.UserCommon.AddGem(100, PaymentType.Free);
        TapUntil("QuestPage/Keys", "Prices/Gems");
        game.Run(60);
        var panel = Scene.Find<OpenEventController>()!;
        var start = panel.NowEventContent.Object.Get<CanvasRect>()!.OnScreen.Center;
        // Pulled harder, it would be at its end by then.
        var end = start with { Y = start.Y + 60 };
        game.Canvas.Drag(start, end, 3);
        game.Canvas.Release(end.X, end.Y);
        // No frames are run between letting go and this tap, so the price is tapped while the rope
        // still moves.
        Assert.True(game.Tap("Prices/Gems"));
        game.RunUntil(() => Scene.Find<OpenQuestDialog>()!.Object.IsActive);
        // Taken when the dialog appears and before the rope comes to rest, because the purchase
        // must go to this quest and not to one that drifts into the middle later.
        int asked = panel.CenterEventQuestGroupData!.QuestId;
        // Makes sure that the pull really moved the rope off the first quest; otherwise the test
        // would prove nothing.
        Assert.NotEqual(Opened, asked);
        game.Run(60);
        game.Tap("OpenQuest/Dialog/Window/Yes");
        game.Run(120);
        Assert.Equal(asked, Assert.Single(DataStore.Stage.GetOpenStageList()).Id);
        // It is the one in front for whoever goes back.
        game.PressBack();
        game.RunUntil(() => !panel.Object.IsActive && Scene.Find<HeldEventController>()!.CenterEventQuestGroupData?.QuestId == asked);
    }

    /// <summary>Though the server holds it, too, and its tries are used up.</summary>
    [Fact]
    public void Nobody_pays_again_for_a_quest_that_is_still_open()
    {
        DataStore.Stage.SaveOpenStage(new() { Id = Opened, StageKind = StageKind.EventStage, OpenTiming = Now, OpenPeriod = 1800 });
        DataStore.Stage.SaveWorldData(new() { Id = Opened, StageKind = StageKind.EventStage, TryCount = 3, Version = 1 });
        ShowPage(new QuestEventData { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        TapUntil("QuestPage/Keys", "LockedQuests/Back");
        game.Run(60);
        var panel = Scene.Find<OpenEventController>()!;
        QuestEventData held = new() { QuestId = Opened, TryLimitCount = 3, RemainingTime = -1, Version = 1 };
        // SetEventData only hands over the list; OnLoadEnd has to follow for the panel to show it.
        // The panel thus gets the same held quest twice, with and without the player's opening.
        panel.SetEventData([held], Opened, 0);
        panel.OnLoadEnd();
        Assert.Null(ScriptTarget.Find("Prices/Gems"));
        // The counter-check: once the opening is gone, the price must come back, which shows that
        // its absence before was due to the opening.
        DataStore.Stage.DeleteOpenStageList([(Opened, StageKind.EventStage)]);
        panel.SetEventData([held], Opened, 0);
        panel.OnLoadEnd();
        Assert.NotNull(ScriptTarget.Find("Prices/Gems"));
    }

    [Fact]
    public void Arrows_pull_the_rope_and_Enter_plays()
    {
        ShowPage([.. new[] { 1, 2, 3 }.Select(id => new QuestEventData { QuestId = id, TryLimitCount = 3, RemainingTime = -1, Version = 1 })]);
        game.RunUntil(() => ScriptTarget.Find("QuestPage/PlayStage/Play") != null);
        // Places are taken from the signs as shown, top to bottom, since the page may order quests
        // otherwise than the list.
        int[] ids = [.. Signs().Select(sign => sign.EventQuestGroupData.QuestId)];
        // Down, down, up ends at place 1, so Enter below has to pick ids[1]. Sixty frames after
        // each key let the rope come to rest.
        foreach (var (key, place) in new[] { (Key.Down, 1), (Key.Down, 2), (Key.Up, 1) })
        {
            game.Press(key);
            game.Run(60);
            Assert.Equal(ids[place], Scene.Find<HeldEventController>()!.CenterEventQuestGroupData!.QuestId);
        }
        game.Press(Key.Enter);
        game.RunUntil(() => ScriptTarget.Find("Go") != null);
        Assert.Equal(ids[1], MainMenuManager.I.BattleConfirmation.StageId);
    }

    /// <summary>Also while the rope moves, and as the first key after the mouse, which takes up the quest in the middle.</summary>
    /// <param name="frames">Since a tap on the next quest; 0 for none.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(15)]
    public void Escape_leads_home(int frames)
    {
        ShowPage([.. new[] { 1, 2, 3 }.Select(id => new QuestEventData { QuestId = id, TryLimitCount = 3, RemainingTime = -1, Version = 1 })]);
        if (frames > 0)
            Assert.True(game.Tap($"Quests/{Signs()[1].Object.Name}"));
        // With 0 frames no sign was tapped, and Escape is the first input; with 1 or 15 it comes
        // while the rope is still on its way to the second quest.
        game.Run(frames);
        game.PressBack();
        game.Run(60);
        Assert.Equal(MainMenuManager.PageIndex.Home, MainMenuManager.I.NowPage);
        Assert.Null(NewestDialog.Find());
    }

    [Fact]
    public void A_killed_game_has_the_key_or_the_open_quest()
    {
        ShowPage(new QuestEventData { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.QuestKey, (int)ItemKind.KingProof, 1);
        TapUntil("QuestPage/Keys", "Prices/Key");
        TapUntil("Prices/Key", "OpenQuest/Dialog/Window/Yes");
        int before = CountItems();
        // Begun only when the question is open, so that getting the key and the way here add no
        // states of their own.
        using var saves = new SavePoints(game.Files);
        game.Tap("OpenQuest/Dialog/Window/Yes");
        game.Run(120);
        // Exactly two states may be found on disk, in this order: the key and no open quest, then
        // one item less and one open quest. A state such as (before - 1, 0) would be a lost key.
        Assert.Equal([(before, 0), (before - 1, 1)], saves.Look(() => (CountItems(), DataStore.Stage.GetOpenStageList().Count)));

        static int CountItems() => DataStore.Item.GetAllItem().Sum(item => item.Quantity);
    }

    [Fact]
    public void A_killed_game_has_the_gifts_of_a_medal_or_still_owes_them()
    {
        // Cleared in 60 seconds with the gift of the first clear already taken, so the medal is
        // the only thing left to pay.
        DataStore.Stage.SaveStage(new() { Id = Chore, StageKind = StageKind.EventStage, Difficulty = 1, ClearCount = 1, IsGetReward = true, BestClearTime = 60 });
        ShowPage(new QuestEventData { QuestId = Chore, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        game.Run(60);
        long gems = DataStore.User.GetTotalGem();
        using var saves = new SavePoints(game.Files);
        Assert.True(game.Tap("Times/Medal"));
        game.Run(60);
        // The six gems and the mark that they were given have to arrive in one save; apart, a
        // restart between them would pay twice or not at all.
        Assert.Equal([(gems, false), (gems + 6, true)], saves.Look(() =>
            (DataStore.User.GetTotalGem(), DataStore.Stage.GetStage(StageKind.EventStage, Chore, 1)!.IsTimeAttackGoldReward)));
    }

    /// <summary>On the way into the menu the page reads the record before that gift is told; it was told again at the next start.</summary>
    [Fact]
    public void A_medal_does_not_bring_back_the_gift_of_the_first_clear()
    {
        var quest = new QuestEventData { QuestId = Chore, TryLimitCount = 3, RemainingTime = -1, Version = 1 };
        ShowPage(quest);
        UserStageData record = new() { Id = Chore, StageKind = StageKind.EventStage, Difficulty = 1, ClearCount = 1, IsGetReward = true, IsGetRewardDialog = true, BestClearTime = 60 };
        DataStore.Stage.SaveStage(record);
        var page = Scene.Find<HeldEventController>()!;
        // The page takes up the record while IsGetRewardDialog is still true. The flag is cleared
        // in the store only after that, so the page now works with an outdated view.
        page.SetEventData([quest], 0, 0);
        page.OnLoadEnd();
        record.IsGetRewardDialog = false;
        DataStore.Stage.SaveStage(record);
        game.Run(60);
        Assert.True(game.Tap("Times/Medal"));
        game.Run(60);
        var saved = DataStore.Stage.GetStage(StageKind.EventStage, Chore, 1)!;
        // Tapping the medal may set its own mark but must not write the old flag back over the
        // newer one.
        Assert.Equal((true, false), (saved.IsTimeAttackGoldReward, saved.IsGetRewardDialog));
    }

    /// <summary>The paper that opens again after a look at the basket and the page below it read the record each for itself.</summary>
    [Fact]
    public void A_medal_pays_once_also_after_a_look_at_the_basket()
    {
        game.ComeBack(9);
        game.Follow("Foot/Pages/Event", "Foot/Pages/Home");
        // The lesson on the first visit decides which quest is in the middle, so its id is asked
        // for instead of assumed.
        int quest = Scene.Find<HeldEventController>()!.CenterEventQuestGroupData!.QuestId;
        // Saved while the home page is in front, so the next visit to the event page finds the
        // medal unpaid.
        DataStore.Stage.SaveStage(new() { Id = quest, StageKind = StageKind.EventStage, Difficulty = 1, ClearCount = 1, IsGetReward = true, BestClearTime = 60 });
        game.Follow("Foot/Pages/Event", "QuestPage/PlayStage/Play", "Paper/EditBasket");
        game.RunUntil(() => Scene.IsLoaded("DeckEdit") && !Scene.IsChanging, 2000);
        game.Follow("Back");
        game.RunUntil(() => Scene.IsLoaded("MainMenu") && !Scene.IsChanging, 2000);
        long gems = DataStore.User.GetTotalGem();
        // The first payment is made on the paper that came back after the basket; the page below
        // may still hold the record as it was before.
        game.Follow("Window/Scenery/Record");
        Assert.Equal(gems + 6, DataStore.User.GetTotalGem());
        // The paper can cover the page's medal. Until a tap on it succeeds, each round goes back
        // one step and waits 60 frames for what closes.
        game.RunUntil(() =>
        {
            if (game.Tap("Times/Medal"))
                return true;
            game.PressBack();
            game.Run(60);
            return false;
        }, 20);
        game.Run(60);
        // The second tap on a medal did go through, yet the gems stay at the first six.
        Assert.Equal(gems + 6, DataStore.User.GetTotalGem());
    }

    /// <summary>One that is alone can be played, too; an empty list spoils none that comes later.</summary>
    [Fact]
    public void A_single_quest_can_be_played()
    {
        // No arguments give an empty list, which must neither leave signs behind nor keep the next
        // list from being shown.
        ShowPage();
        Assert.Empty(Signs());
        ShowPage(new QuestEventData { QuestId = 1, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        game.RunUntil(() => ScriptTarget.Find("QuestPage/PlayStage/Play") != null);
        TapUntil("QuestPage/PlayStage/Play", "Go");
        Assert.Equal(Chore, MainMenuManager.I.BattleConfirmation.StageId);
    }

    [Fact]
    public void Enter_right_after_an_arrow_plays_the_next_quest()
    {
        ShowPage(new() { QuestId = 1, RemainingTime = -1, Version = 1 }, new() { QuestId = 3, RemainingTime = -1, Version = 1 });
        game.Press(Key.Down);
        // Five frames are too few for the rope to come to rest; Enter must go by the quest the
        // arrow chose, not by the one still passing the middle.
        game.Run(5);
        game.Press(Key.Enter);
        game.RunUntil(() => ScriptTarget.Find("Go") != null);
        Assert.Equal(3, MainMenuManager.I.BattleConfirmation.StageId);
    }

    /// <summary>Midnight takes the sign down before the player's eyes.</summary>
    [Fact]
    public void A_quest_that_has_ended_cannot_be_played()
    {
        ShowPage(new QuestEventData { QuestId = Chore, TryLimitCount = 3, RemainingTime = 5, Version = 1 });
        // At 60 frames a second, 300 frames are the five seconds the quest has left.
        game.Run(300);
        // Tap returns whether it hit, so this repeats until the button took one tap. That tap has
        // to notice the end: no confirmation opens and the button goes away.
        game.RunUntil(() => game.Tap("QuestPage/PlayStage/Play"));
        game.Run(60);
        Assert.Null(ScriptTarget.Find("Go"));
        Assert.Null(ScriptTarget.Find("QuestPage/PlayStage/Play"));
    }

    /// <summary>It may have ended while the player looked at his basket.</summary>
    [Fact]
    public void A_quest_that_ends_under_a_last_look_cannot_be_played()
    {
        ShowPage(new QuestEventData { QuestId = Chore, TryLimitCount = 3, RemainingTime = 20, Version = 1 });
        TapUntil("QuestPage/PlayStage/Play", "Go");
        // The 20 seconds run out while the confirmation is open, so the check on the way in has
        // already been passed and Go has to check again.
        game.Run(20 * 60);
        Assert.True(game.Tap("Go"));
        game.Run(120);
        Assert.Null(ScriptTarget.Find("Go"));
        Assert.True(Scene.IsLoaded("MainMenu"));
        // A refused start must not cost a try; a record that was never written counts as 0.
        Assert.Equal(0, DataStore.Stage.GetWorldData(StageKind.EventStage, Chore)?.TryCount ?? 0);
    }

    /// <summary>Of a chore, only clears are counted; what was opened for half an hour is free until then.</summary>
    [Theory]
    [InlineData(Attic, false, "Quest_Leave")]
    [InlineData(Chore, false, "BattleList_17")]
    [InlineData(Opened, true, "BattleList_17")]
    public void Who_leaves_a_quest_is_told_if_that_costs_a_try(int quest, bool isOpened, string question)
    {
        // The record has to exist before the page is shown, or the quest would be treated as one
        // of the server's with limited tries.
        if (isOpened)
            DataStore.Stage.SaveOpenStage(new() { Id = quest, StageKind = StageKind.EventStage, OpenTiming = Now, OpenPeriod = 1800 });
        ShowPage(new QuestEventData { QuestId = quest, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        game.Follow("QuestPage/PlayStage/Play", "Go");
        // Back would not lead to the pause before the battle is under way, hence the wait for
        // IsPlayBattle.
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true }, 2000);
        game.Run(60);
        game.PressBack();
        TapUntil("Pause/Foot/Leave", "Buttons/Button");
        Assert.Equal(Texts.Find($"Battle/{question}"), ScriptTarget.FindText("Window/Content"));
    }

    /// <summary>Neither its quests nor its faults count any more.</summary>
    [Fact]
    public void An_answer_that_a_newer_one_has_overtaken_changes_nothing()
    {
        ShowPage(new QuestEventData { QuestId = Chore, TryLimitCount = 3, RemainingTime = -1, Version = 1 });
        var host = (HeadlessHost)GameLoop.Host;
        // The loop must not wait for background work here, as the first answer is held back and
        // the frames would never go on.
        host.WaitsForBackground = false;
        var late = new TaskCompletionSource<HttpResponseMessage?>();
        // Only the first request for the list gets the held task; the next one is answered as
        // usual.
        new TestServer(new InsideServers(game.Files.Path)).Spoil("list", _ => late.Task, isOnce: true);
        // Two requests in a row: the first one hangs on the held task, the second overtakes it.
        MainMenuManager.I.EventManager.FocusEnabled(0, 0);
        MainMenuManager.I.EventManager.FocusEnabled(0, 0);
        game.RunUntil(() =>
        {
            // Frames no longer wait for the background, so real time has to pass for the second
            // answer to arrive.
            Thread.Sleep(5);
            return !Director.I.Dialog.IsActiveLoadingDialog && ScriptTarget.Find("QuestPage/PlayStage/Play") != null;
        });
        // The overtaken request now fails with an error code. Waiting for the background is
        // switched on again so that this answer is dealt with in the frames that follow, and the
        // checks don't run too early.
        late.SetResult(new(HttpStatusCode.BadRequest) { Content = new StringContent("""{"errCode":50000}""") });
        host.WaitsForBackground = true;
        game.Run(120);
        Assert.Null(NewestDialog.Find());
        Assert.NotNull(ScriptTarget.Find("QuestPage/PlayStage/Play"));
    }

    /// <summary>
    /// Hidden signs are left out and the rest sorted by height, the topmost first, so an index here
    /// is a place on the rope.
    /// </summary>
    static List<EventContent> Signs()
    {
        var signs = new List<EventContent>();
        Scene.Find<HeldEventController>()!.Object.CollectBelow(signs);
        return [.. signs.Where(sign => sign.Object.IsActive).OrderByDescending(sign => sign.PositionY)];
    }

    /// <summary>As if the server held these quests.</summary>
    void ShowPage(params QuestEventData[] quests)
    {
        game.ComeBack(9);
        // The first visit is a lesson.
        game.Follow("Foot/Pages/Event", "Foot/Pages/Home", "Foot/Pages/Event");
        var page = Scene.Find<HeldEventController>()!;
        // This replaces what the visit before has loaded, which is why it comes last; the 30
        // frames afterwards let the signs settle.
        page.SetEventData([.. quests], 0, 0);
        page.OnLoadEnd();
        game.Run(30);
    }

    /// <summary>
    /// The tap is repeated while next is missing, because a single one can miss when the target is
    /// absent or still moving. "&amp;&amp; false" keeps the tap's own success from ending the wait:
    /// only next being there does.
    /// </summary>
    void TapUntil(string path, string next) => game.RunUntil(() => ScriptTarget.Find(next) != null || game.Tap(path) && false, 2000);
}
