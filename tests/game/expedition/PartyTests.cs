/*
 * Plays the journeys of a party of heroes, from choosing and sending to hurrying, calling back and
 * collecting, through the menu's page, its dialogs and the list of parties. SaveParty puts one
 * party in the wanted state into DataStore, ShowPage or OpenReturn brings it on screen, and
 * TapUntil leads from one button to the next. Party and Count read the saved state again, so that
 * the tests can compare it before and after. Other tests call Homecoming and PunitiveForceRecords
 * directly. A party has to be saved before its page is shown.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.MainMenu.Event;
using Tessaron.Util;

/// <summary>A party leaves from the page of quests, is waited for, and comes home.</summary>
[Collection("game")]
public sealed class PartyTests : IDisposable
{
    /// <summary>
    /// Times are in seconds, as Now counts them.
    /// </summary>
    const int Quest = MainMenuTutorialManager.PunitiveForceQuestId, Hour = 3600, Gems = 1000, Rank = 30;

    static readonly int[] heroes = [401, 101, 301, 601, 701];

    readonly StartedGame game = new(isKnown: true);

    public PartyTests()
    {
        game.EnterMenu();
        Director.I.UserCommon.AddGem(Gems, PaymentType.Free);
        foreach (int hero in heroes)
            DataStore.Character.SaveCharacter(new() { Id = hero, Level = 12 });
        DataStore.Stage.SaveStage(new() { Id = Quest, Difficulty = 1, StageKind = StageKind.EventStage, ClearCount = 1 });
        // A journey doesn't bring the next rank.
        game.ComeBack(Rank);
        // Clips count as watched to the end, so the tests for them need no real video.
        Services.Videos = new VideoStandIn(isWatched: true);
    }

    static long Now => Director.I.UserCommon.GetNowTime();

    /// <summary>
    /// Fails unless exactly one party is saved. SaveParty can still be called again for the same
    /// quest, as its row then takes the place of the old one.
    /// </summary>
    static UserPunitiveForceData Party => Assert.Single(DataStore.PunitiveForce.GetPunitiveList());

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The last of the taps does the deed, and those before it only lead there. Each state that the
    /// saves pass through is read back, as a game killed at that point would find it.
    /// </summary>
    [Theory]
    [InlineData("sent", "Sending/Send", "Window/Send")]
    [InlineData("hurried", "Sending/Send", "Sooner", "Pay")]
    [InlineData("called back", "Sending/Send", "CallBack", "Buttons/Button")]
    [InlineData("collected", "Sending/Send")]
    public void A_killed_game_has_all_of_a_journey_or_nothing(string deed, params string[] taps)
    {
        SaveParty(isAway: deed != "sent", remaining: deed == "collected" ? 0 : 9 * 60);
        ShowPage();
        // Each button is tapped until the next one shows. With a single tap, as for "collected",
        // the loop does nothing.
        for (int i = 1; i < taps.Length; i++)
            TapUntil(taps[i - 1], taps[i]);
        game.Run(60);
        // Opened only now, so that the saves made on the way to the button aren't among those
        // looked at.
        using var saves = new SavePoints(game.Files);
        Assert.True(game.Tap(taps[^1]));
        game.Run(200);
        var seen = saves.Look(() => (Party.IsSortie, Purse: Count()));
        // Exactly two states may be seen, one before and one after. A third would be half a
        // journey, such as gems paid with the party still away.
        Assert.Equal([deed != "sent", deed == "sent"], seen.Select(state => state.IsSortie));
        // Only calling back leaves the purse as it was. The other deeds must change it in the same
        // save that moves the party.
        Assert.Equal(deed == "called back", seen[0].Purse == seen[1].Purse);
    }

    /// <summary>
    /// After 8 steps the star is still in the air. Emptying the party must set its height back to
    /// 0, not just stop the jump.
    /// </summary>
    [Fact]
    public void A_star_that_still_jumps_when_the_party_is_emptied_comes_back_to_its_row()
    {
        var stars = Template.Find("expeditions/JumpingStars").Create(CommonBehaviourManager.I.CanvasSecond).Get<DropRateStarsPerformance>()!;
        stars.SetStar(0);
        stars.SetStar(1, isInit: false);
        game.Run(8);
        stars.SetStar(0, isInit: false);
        Assert.Equal(0, stars.Object.Find("Place1/Star1")!.Get<CanvasRect>()!.Offset.Y);
    }

    /// <summary>Two gems for each whole minute, but never less than two; a clip saves half an hour.</summary>
    [Theory]
    [InlineData(59, 2, true)]
    [InlineData(119, 2, true)]
    [InlineData(120, 4, true)]
    [InlineData(1800, 60, true)]
    [InlineData(1801, 60, false)]
    [InlineData(3599, 118, false)]
    public void Gems_and_clips_bring_a_party_home_sooner(int remaining, int price, bool isClipEnough)
    {
        long gems = DataStore.User.GetTotalGem();
        var (party, dialog) = OpenReturn(remaining);
        long before = party.ReturnTime;
        dialog.TimeSavingVideo();
        game.RunUntil(() => Party.AdCount > 0 || !Party.IsSortie);
        // With 1800 seconds left the clip brings the party home and the return time stays. With
        // 1801 the party remains away and the time moves by 1800.
        Assert.Equal((!isClipEnough, isClipEnough ? before : before - 1800), (Party.IsSortie, Party.ReturnTime));
        // The clip has changed the party, so the gems are tried on a new one with the full time
        // left.
        dialog.Object.Destroy();
        (_, dialog) = OpenReturn(remaining);
        dialog.TimeSavingGem();
        // The division cuts: 119 seconds are 1 minute and cost 2, 3599 are 59 and cost 118. For 59
        // seconds the least price of 2 applies.
        Assert.Equal((false, gems - price), (Party.IsSortie, DataStore.User.GetTotalGem()));
    }

    /// <summary>
    /// 45:30 less half an hour is 15:30. The odd 30 seconds leave room for the time the taps take,
    /// so the label still begins with 15.
    /// </summary>
    [Fact]
    public void After_a_clip_the_page_counts_down_to_the_new_time()
    {
        SaveParty(isAway: true, remaining: 45 * 60 + 30);
        ShowPage();
        TapUntil("Sending/Send", "Sooner");
        TapUntil("Sooner", "Clip");
        TapUntil("Clip", "Waiting/Close");
        game.RunUntil(() => Party.AdCount > 0);
        TapUntil("Waiting/Close", "Sending/Send");
        game.Run(100);
        var labels = new List<Label>();
        Scene.Find<HeldEventController>()!.Object.CollectBelow(labels);
        Assert.StartsWith("15:", labels.Find(label => label.Object.Parent is { Name: "Time", Parent.Name: "Send" })!.Text);
    }

    /// <summary>Whatever was asked about a party that is away has no meaning any more when it stands at the door.</summary>
    [Fact]
    public void Questions_close_when_the_party_comes_home()
    {
        SaveParty(isAway: true, remaining: 6);
        ShowPage();
        TapUntil("Sending/Send", "CallBack");
        TapUntil("CallBack", "Buttons/Button");
        // The answer is kept while the question is open, to be given after the party has come
        // home, as a tap in the last moment would do.
        var answer = NewestDialog.Find()!.GetButton(1)!.ClickCallback!;
        game.RunUntil(() => !Party.IsSortie);
        game.Run(60);
        Assert.Null(NewestDialog.Find());
        // Counted after the party was received, so its gold is already in, and only the late
        // answer could change the sum.
        var purse = Count();
        answer();
        game.RunUntil(() => ScriptTarget.Find("Skip") != null);
        Assert.Equal(purse, Count());
    }

    /// <summary>
    /// The global generator starts differently in the two rounds, but the party's own seed is 77 in
    /// both. Equal finds show that only that seed decides.
    /// </summary>
    [Fact]
    public void Equal_seeds_bring_equal_things_and_disturb_no_other_luck()
    {
        SaveParty(isAway: true, remaining: 0);
        var party = Party;
        var found = new List<string>();
        foreach (int luck in (int[])[1, 2])
        {
            RandomGenerator.Global.Seed(luck);
            var state = RandomGenerator.Global.State;
            (party.IsSortie, party.RandomSeed) = (true, 77);
            var homecoming = Homecoming.Receive(FindQuest(), party, 0)!;
            found.Add($"{homecoming.Gold} {homecoming.Exp} {homecoming.Stage} {string.Join(' ', homecoming.Treasures.Select(chest => $"{chest.Rare} {chest.Item.Id}"))}");
            // Receiving must leave the global generator where it was, or a journey would change
            // what is drawn elsewhere.
            Assert.Equal(state, RandomGenerator.Global.State);
            // The first call has brought the party home, so a second one gives nothing and can't
            // pay twice.
            Assert.Null(Homecoming.Receive(FindQuest(), party, 0));
        }
        Assert.Equal(found[0], found[1]);
        // The used seed is replaced, so the next journey doesn't bring the same things again.
        Assert.NotEqual(77, party.RandomSeed);
    }

    /// <summary>The first stroke opens them all, and the rest of a double one doesn't lead on.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void Whoever_is_in_a_hurry_sees_what_was_in_the_chests(Key key)
    {
        var floors = DataStore.Stage.LoadEventMaster(Quest);
        // Each rarity of each pattern now holds 600 gold and nothing else, so the contents of the
        // chests can be read from the purse.
        DataStore.Download.UpdateMaster($"StageEvent{Quest:0000}Punitive.json", JsonRecord.Write(floors.Select(floor => floor.PatternID).Distinct().SelectMany(pattern =>
            Enum.GetValues<DropRare>().Where(rare => rare != DropRare.None).Select(rare => new StagePunitiveData
            {
                ItemKind = PunitiveForceItemKind.Drop, PatternID = pattern, DropRare = rare, DropRate = 1000, ItemList = [new(ItemType.Money, 0, 600)],
            })).ToList()));
        SaveParty(isAway: true, remaining: 0);
        ShowPage();
        TapUntil("Sending/Send", "Skip");
        game.Press(key);
        // No step runs between the two strokes. The second must not press the OK that the first
        // has brought up.
        game.Press(key);
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("OK"));
        // More than four chests of 600 could hold.
        Assert.True(DataStore.User.GetTotalGold() > 2400);
        Assert.Equal(DataStore.User.GetTotalGold(), Director.I.UserCommon.CurrentGold);
        game.Press(key);
        game.RunUntil(() => ScriptTarget.Find("Sending/Send") != null);
    }

    /// <summary>In the list, the next party is shown by the same window.</summary>
    [Fact]
    public void Who_leaves_the_feast_early_has_all_gold_and_can_go_on()
    {
        _ = Scene.Load("PunitiveForce");
        // Ten rounds leave the feast at 0, 24 and so on up to 216 steps after its beginning.
        for (int moment = 0; moment < 240; moment += 24)
        {
            SaveParty(isAway: true, remaining: 0);
            game.RunUntil(() => Scene.IsLoaded("PunitiveForce") && !Scene.IsChanging);
            Scene.Find<Tessaron.PunitiveForce.PunitiveForceListManger>()!.ResetCount();
            // The taps are made only for their effect: "&& false" keeps a successful one from
            // ending the wait, which the party's return alone does. The lesson is tried first, and
            // the button only if there is none.
            game.RunUntil(() => !Party.IsSortie || (game.Tap("LessonMessage/Anywhere") || game.Tap("0/Ready/Open")) && false);
            // The window shows CurrentGold, which may still be behind the saved gold here. Once
            // the feast is left, the two must agree.
            Assert.Equal($"{Director.I.UserCommon.CurrentGold:#,0}", Scene.Find<PunitiveForceSortieAfterDialog>()!.Object.Find("Top/Purse/Coins/Value")!.Get<Label>()!.Text);
            game.Run(moment);
            game.RunUntil(() => game.Tap("OK") || Array.Exists(["Skip", "TapAnywhere", "Window/Close", "Window/Anywhere"], game.Tap) && false, 2000);
            game.RunUntil(() => !StartedGame.IsCovered && ScriptTarget.Find("Back") != null, 2000);
            Assert.Equal(DataStore.User.GetTotalGold(), Director.I.UserCommon.CurrentGold);
            Assert.True(Director.I.BackKey.IsEnabled);
        }
    }

    /// <summary>A clock that was put back, and a quest that the makers took away.</summary>
    [Theory]
    [InlineData(Quest, 99 * Hour, true, Hour)]
    [InlineData(Quest, Hour / 2, true, Hour / 2)]
    [InlineData(Quest, -Hour, true, -Hour)]
    [InlineData(777, Hour / 2, false, 0)]
    public void No_hero_stays_away_for_ever(int quest, int remaining, bool isAway, int mended)
    {
        SaveParty(isAway: true, remaining, quest);
        long now = Now;
        PunitiveForceRecords.Mend(DataStore.StageName.LoadEventMaster());
        Assert.Equal(isAway, Party.IsSortie);
        // A return 99 hours away is cut to one hour, the ClearTime of the party. Half an hour
        // stays, and so does a time already past, as that party can be collected at once.
        if (isAway)
            Assert.Equal(now + mended, Party.ReturnTime);
    }

    /// <summary>
    /// The party is saved with gaps between its heroes. Keeping it unchanged must move 401 and 101
    /// to the front in their order, with -1 behind them.
    /// </summary>
    [Fact]
    public void Five_find_a_seat_and_empty_ones_are_saved_last()
    {
        // One hero more than there are seats, so that the clicks below go on when the party is
        // full.
        DataStore.Character.SaveCharacter(new() { Id = 1201, Level = 1 });
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = Quest, Difficulty = 1, CharacterList = [-1, 401, -1, 101, -1] });
        ShowPage();
        TapUntil("Sending/Send", "Choose");
        TapUntil("Choose", "Keep");
        game.Run(60);
        TapUntil("Keep", "Choose");
        Assert.Equal([401, 101, -1, -1, -1], Party.CharacterList);
        game.Run(60);
        TapUntil("Choose", "Keep");
        var dialog = CommonBehaviourManager.I.CanvasSecond.GetBelow<PunitiveForceMemberSelectDialog>()!;
        var faces = new List<PunitiveForceCharacterButtonStock>();
        dialog.Object.CollectBelow(faces);
        faces.FindAll(face => face.Object.IsActive && !face.IsSlot).ForEach(dialog.StockButtonClick);
        game.Run(60);
        dialog.OkAction();
        // Somebody leads a basket.
        NewestDialog.Press(1);
        game.RunUntil(() => NewestDialog.Find() == null);
        Assert.Equal(5, Party.CharacterList.Distinct().Count());
        // Needed beside the count: four heroes and one empty seat would also be five different
        // numbers.
        Assert.DoesNotContain(-1, Party.CharacterList);
    }

    /// <summary>Auto leads on to OK; the heroes below would be a long way there.</summary>
    [Fact]
    public void Enter_alone_puts_a_party_together_and_sends_it()
    {
        ShowPage();
        TapUntil("Sending/Send", "Choose");
        const int Strokes = 4;
        for (int stroke = 0; stroke < Strokes; stroke++)
        {
            // The pause lets each window open and the focus settle, so that the stroke meets the
            // button meant for it.
            game.Run(100);
            game.Press(Key.Enter);
        }
        game.RunUntil(() => DataStore.PunitiveForce.GetPunitiveList().Exists(party => party.IsSortie));
    }

    /// <summary>
    /// All that a journey can cost or bring, in one tuple, so that a single comparison shows any
    /// change. Stamina is in it because sending a party may change nothing else.
    /// </summary>
    static (long Gold, long Gems, int Experience, int Things, int Stamina) Count() => (
        DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem(), DataStore.User.GetUserExperience(), DataStore.Item.GetAllItem().Sum(item => item.Quantity),
        DataStore.User.GetStaminaUsePoint());

    static EventStageNameData FindQuest() => DataStore.StageName.LoadEventMaster().Find(row => (row.Id, row.DifficultyLevel) == (Quest, 1))!;

    /// <summary>
    /// The return is set from now on, so 0 means ready to be collected and a negative value lies in
    /// the past. The heroes are copied, which keeps a test that changes the list from touching the
    /// shared array.
    /// </summary>
    static void SaveParty(bool isAway, long remaining, int quest = Quest) => DataStore.PunitiveForce.AddPunitiveData(new()
    {
        Id = quest, Difficulty = 1, CharacterList = [.. heroes], SuccessRate = 1, ClearTime = Hour, IsSortie = isAway, ReturnTime = Now + remaining,
    });

    /// <summary>Just after the clock has moved on.</summary>
    (UserPunitiveForceData Party, PunitiveForceSortieAfterDialog Dialog) OpenReturn(int remaining)
    {
        // An hour is left at first, so the party can't come home while the dialog opens.
        SaveParty(isAway: true, Hour);
        var (quest, party) = (FindQuest(), Party);
        var dialog = Template.Find("expeditions/After").Create(CommonBehaviourManager.I.CanvasSecond).Get<PunitiveForceSortieAfterDialog>()!;
        dialog.Init(() => { });
        dialog.SetDataAndOpen(quest, party);
        game.Run(60);
        long second = Now;
        // Waits for the second to change before the time is set. Otherwise 120 seconds could
        // become 119 before the tap, and the price 2 instead of 4.
        game.RunUntil(() => Now > second);
        party.ReturnTime = Now + remaining;
        game.Run();
        return (party, dialog);
    }

    void ShowPage()
    {
        Director.I.TempData.Add(TempKey.ToMainMenu, MainMenuManager.PageIndex.Event);
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => !Scene.IsChanging && Scene.IsLoaded("MainMenu"));
        // News and lessons can cover the menu one after another. They are tapped away until the
        // menu has finished its own work and nothing lies over it.
        game.RunUntil(() => !MainMenuAsyncManager.IsUnderWay && !StartedGame.IsCovered || Array.Exists(["TapAnywhere", "Window/Close", "Window/Anywhere"], game.Tap) && false, 3000);
        var page = Scene.Find<HeldEventController>()!;
        // The quest is handed to the page directly, so the tests don't depend on which events are
        // held. This has to wait until the menu is done.
        page.SetEventData([new QuestEventData { QuestId = Quest, RemainingTime = -1, Version = 1 }], 0, 0);
        page.OnLoadEnd();
        game.RunUntil(() => ScriptTarget.Find("Sending/Send") != null);
    }

    /// <summary>
    /// The next button is looked for before each tap, so nothing is tapped once it is there, and a
    /// tap that was lost is made again.
    /// </summary>
    void TapUntil(string path, string next) => game.RunUntil(() => ScriptTarget.Find(next) != null || (game.Tap("LessonMessage/Anywhere") || game.Tap(path)) && false, 2000);
}
