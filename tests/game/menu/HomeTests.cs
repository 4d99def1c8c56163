/*
 * Plays the home page from the Play button through the confirmation paper into a climb, and back
 * again with its rewards. Each test starts in the menu with a known player, writes records into
 * the DataStore where it needs a certain past, and often loads MainMenu again so that the page is
 * built from them. Taps, keys and frames then drive the screen, while the checks read the stored
 * values and the live managers. Two tests also look through the saved states of the files, to see
 * that things which belong together are saved together.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Item.DropItem;
using Tessaron.MainMenu;
using Tessaron.MainMenu.BattleConfirmation;
using Tessaron.Server;
using Tessaron.Util;
using static Tessaron.MainMenu.PlayButtonManager;

[Collection("game")]
public sealed class HomeTests : IDisposable
{
    /// <summary>
    /// What a climb of the first world costs, and the id of the jam used in most tests.
    /// </summary>
    const int Cost = 5, Jam = 23;

    readonly StartedGame game = new(isKnown: true);

    public HomeTests() => game.EnterMenu();

    static MainMenuManager Menu => MainMenuManager.I;
    /// <summary>
    /// Looked up at each use, because tests load the menu again and an object kept from the earlier
    /// scene would be stale.
    /// </summary>
    static PlayButtonManager PlayButton => Scene.Find<PlayButtonManager>()!;
    static UserCommonManager Status => Director.I.UserCommon;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Cost, false, null, "")]
    [InlineData(Cost - 1, false, StartDisableType.LackingStamina, "Not enough stamina")]
    [InlineData(Cost, true, StartDisableType.CharacterPunitiveForceSortie, "")]
    [InlineData(Cost - 1, true, StartDisableType.CharacterPunitiveForceSortie, "")]
    public void The_Play_button_says_the_first_reason_not_to_start(int stamina, bool isHeroAway, StartDisableType? expected, string message)
    {
        // Stays null if no reason is reported, which is what a button that can be pressed has to
        // give.
        StartDisableType? told = null;
        if (isHeroAway)
            SendHeroAway();
        Status.SetStamina(stamina);
        // The callback is set before Reload, which looks for the reason. With 4 stamina and the
        // hero away only the hero is told, so that reason comes before the stamina.
        PlayButton.SetDisableStartButton((StageNameData _, StartDisableType reason) => told = reason);
        PlayButton.Reload();
        Assert.Equal((expected, expected == null), (told, PlayButton.StartButton.IsEnable));
        var shown = PlayButton.Object.Find("Message")!;
        // A hidden label may still hold old text, so it counts as empty.
        Assert.Equal(message, shown.IsActive ? shown.GetBelow<Label>()!.Text : "");
    }

    [Fact]
    public void A_climb_costs_stamina_and_counts_once_it_begins()
    {
        int stamina = Status.CurrentStamina;
        OpenConfirmation();
        // Opening the paper costs nothing and leaves no record of the world. Stamina falls by 5
        // and the try is counted only after Go.
        Assert.Equal((stamina, null), (Status.CurrentStamina, DataStore.Stage.GetWorldData(StageKind.NormalStage, 1)));
        // The tap is tried frame after frame until the button is there to take it.
        game.RunUntil(() => game.Tap("Go"));
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
        Assert.Equal((stamina - Cost, 1), (DataStore.User.GetStamina(0), DataStore.Stage.GetWorldData(StageKind.NormalStage, 1)!.TryCount));
        // This is how the battle learns what to play: world 1, difficulty 1, a normal stage.
        Assert.Equal((1, 1, StageKind.NormalStage), Director.I.TempData.Get(TempKey.MainMenuToBattle, (0, 0, StageKind.None)));
    }

    /// <summary>The paper with hero, basket and jam comes up right there.</summary>
    [Fact]
    public void A_double_click_on_Play_leads_to_the_last_look_and_no_further()
    {
        game.DoubleClick(ScriptTarget.Find("Home/Stage/PlayStage/Play")!.Value);
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("Paper/EditBasket"));
    }

    /// <summary>The last ones come where the paper lies and the climb would begin.</summary>
    [Theory]
    [InlineData(2, 15)]
    [InlineData(2, 30)]
    [InlineData(8, 24)]
    public void So_does_a_hammered_Enter(int strokes, int pause)
    {
        game.Press(Key.Down);
        // Strokes count only once Play has the focus; earlier ones would go elsewhere.
        game.RunUntil(() => KeyFocus.Current?.Name == "Play");
        for (int stroke = 0; stroke < strokes; stroke++)
        {
            game.Press(Key.Enter);
            game.Run(pause);
        }
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("Paper/EditBasket"));
        // After 60 quiet frames a single Enter does begin the climb, so the earlier strokes were
        // held back without blocking the key for good.
        game.Press(Key.Enter);
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
    }

    /// <summary>After a climb, Enter leads through results and Home; somebody who strikes on doesn't look where he is.</summary>
    [Fact]
    public void Whoever_strikes_on_from_the_scene_before_begins_no_climb()
    {
        const int Pause = 42;
        game.Press(Key.Down);
        // The scene is loaded while the player already uses keys, and the strokes begin before it
        // is ready.
        _ = Scene.Load("MainMenu");
        for (int stroke = 0; stroke < 16; stroke++)
        {
            game.Press(Key.Enter);
            game.Run(Pause);
        }
        // The 16 strokes have got as far as the last button and stopped there. One more after a
        // pause sets out.
        Assert.Equal("Go", KeyFocus.Current?.Name);
        game.Run(60);
        game.Press(Key.Enter);
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
    }

    [Fact]
    public void Whoever_has_chosen_a_world_goes_on_to_Play()
    {
        game.Press(Key.Down);
        game.RunUntil(() => KeyFocus.Current?.Name == "Play");
        game.Press(Key.Up);
        Assert.Equal("Worlds", KeyFocus.Current?.Name);
        game.Press(Key.Enter);
        game.RunUntil(() => ScriptTarget.Find("WorldSelect/Window/Choose") != null);
        game.Run(40);
        game.Press(Key.Enter);
        game.RunUntil(() => ScriptTarget.Find("Home/Stage/PlayStage/Play") != null);
        game.Run();
        // The focus must not return to Worlds, where it was before the choice, or the next Enter
        // would open the window again.
        Assert.Equal("Play", KeyFocus.Current?.Name);
    }

    /// <summary>Keys don't get to the button that chooses it.</summary>
    [Fact]
    public void A_closed_world_says_what_comes_first()
    {
        game.WaitAndTap("Worlds");
        game.RunUntil(() => ScriptTarget.Find("WorldSelect/Window/Choose") != null);
        game.Run(40);
        game.Press(Key.Right);
        game.Press(Key.Right);
        game.Run(60);
        // Moving on to the closed world says nothing yet; the tip comes only with Enter.
        Assert.Null(Scene.Find<TipsDialog>());
        game.Press(Key.Enter);
        game.RunUntil(() => Scene.Find<TipsDialog>() != null);
    }

    /// <summary>A tap on it comes back to the paper of the climb.</summary>
    [Fact]
    public void Back_held_in_the_basket_leads_home_although_a_climb_was_about_to_begin()
    {
        OpenConfirmation();
        game.RunUntil(() => game.Tap("EditBasket"));
        game.RunUntil(() => Scene.IsLoaded("DeckEdit") && ScriptTarget.Find("Back") != null);
        // The touch is held until the menu has loaded. Ending it earlier would make it a tap,
        // which leads back to the paper instead.
        InputFeed.Touch(0, Scene.Find<BackButton>()!.Get<CanvasRect>()!.OnScreen.Center);
        game.RunUntil(() => Scene.IsLoaded("MainMenu"));
        InputFeed.EndTouch(0, default);
        game.RunUntil(() => ScriptTarget.Find("Home/Stage/PlayStage/Play") != null);
    }

    /// <summary>Price, jam and the mark of the climb go together. A climb that was closed before its first quiet floor begins anew with the same jam.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_killed_game_has_a_climb_with_its_jam_or_still_has_both(bool isRefilled)
    {
        // Of 3 jars the tap on the shelf opens one, which leaves 2. If jam is refilled by itself,
        // setting out opens another, which leaves 1.
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Buff, Jam, 3);
        DataStore.Item.SaveItemAutoUse(isRefilled);
        OpenConfirmation();
        Assert.True(game.Tap($"Jars/Jam{Jam}"));
        game.Run(30);
        var before = Belongings();
        // Begins only after the jar was opened, so the states it finds are those around the start
        // of the climb.
        using var saves = new SavePoints(game.Files);
        game.RunUntil(() => game.Tap("Go"));
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true }, 3000);
        // Just two states may ever have been saved: nothing paid, or stamina, jam and the mark of
        // the climb all together. A state with only some of them would show up as a third.
        Assert.Equal([before, (before.Stamina - Cost, 0, true)], saves.Look(Belongings));

        _ = Scene.Load("MainMenu");
        game.RunUntil(() => NewestDialog.Find() != null, 3000);
        // The dialog offers the climb that was broken off, and button 1 takes it up again.
        NewestDialog.Press(1);
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true }, 3000);
        Assert.Contains(Scene.Find<BattleManager>()!.PlayerObject.BuffManager.BuffControllerList, buff => (buff.BuffSource as UserItemData)?.Id == Jam);
        // Beginning anew takes neither stamina nor jam a second time.
        Assert.Equal((before.Stamina - Cost, isRefilled ? 1 : 2), (DataStore.User.GetStamina(0), DataStore.Item.GetItem(Jam)!.Quantity));

        // Reads only from the DataStore, so that it can be applied to each saved state. For jam,
        // EndTime holds the uses that are left, not a time.
        static (int Stamina, long Uses, bool IsBegun) Belongings() =>
            (DataStore.User.GetStamina(0), DataStore.Item.GetItem(Jam)!.EndTime, DataStore.Battle.GetSuspendBattleDataCheckIgnore() != null);
    }

    /// <summary>The network goes after the bonus was given, and before the player is told.</summary>
    [Fact]
    public void The_head_counts_a_first_clear_once_though_the_way_home_was_cut()
    {
        DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1, Progress = 10 });
        long gems = DataStore.User.GetTotalGem();
        // The failing server lasts only for this block. The player taps the message away and is
        // sent back to Splash.
        using (var server = new TestServer(new InsideServers(game.Files.Path)))
        {
            server.Spoil("ow/list", _ => throw new HttpRequestException("The network is gone."));
            _ = Scene.Load("MainMenu");
            game.RunUntil(() => game.Tap("Buttons/Button"), 3000);
            game.RunUntil(() => Scene.IsLoaded("Splash"));
        }
        // Brings the network back before the menu is entered a second time.
        Web.Use(new InsideServers(game.Files.Path));
        game.EnterMenu();
        // The stored gems and those in the head are compared separately: counting the bonus again
        // on the second way in would show 100 more in one of them.
        Assert.Equal((gems + 50, gems + 50), (DataStore.User.GetTotalGem(), Status.CurrentGem));
    }

    [Fact]
    public void A_hero_on_an_expedition_costs_nothing()
    {
        int stamina = Status.CurrentStamina;
        SendHeroAway();
        OpenConfirmation();
        // The button can still be tapped, but neither takes stamina nor changes the scene.
        game.RunUntil(() => game.Tap("Go"));
        game.Run(60);
        Assert.Equal((stamina, false), (Status.CurrentStamina, Director.I.Scene.IsSceneChange));
    }

    [Fact]
    public void The_world_that_was_chosen_is_the_one_that_is_played()
    {
        DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1, IsGetReward = true });
        DataStore.Stage.SaveStage(new() { Id = 2, Difficulty = 1, StageKind = StageKind.NormalStage });
        // World 1 is stored as the choice, so reading 2 at the end proves that the window's choice
        // was taken over.
        DataStore.Stage.SaveSelectStage(1);
        _ = Scene.Load("MainMenu");
        game.EnterMenu();
        game.WaitAndTap("Worlds");
        game.WaitAndTap("WorldSelect/Window/Last");
        game.WaitAndTap("WorldSelect/Window/Choose");
        // Play is tapped only after the window has gone, so the tap can't land on it.
        game.RunUntil(() => ScriptTarget.Find("WorldSelect/Window/Choose") == null);
        OpenConfirmation();
        game.RunUntil(() => ScriptTarget.Find("Go") != null);
        Assert.Equal(2, Menu.BattleConfirmation.StageId);
    }

    /// <summary>Back from the first clear: its bonus comes once, the next difficulty opens, and a second visit brings nothing more.</summary>
    [Fact]
    public void A_first_clear_pays_once_and_opens_what_waits_for_it()
    {
        // Builds what a won battle leaves behind: a record with one clear and full progress, the
        // world's data, and a suspended battle whose result was received.
        var record = DataStore.Stage.GetStage(StageKind.NormalStage, 1, 1)!;
        (record.ClearCount, record.Progress) = (1, 10);
        DataStore.Stage.SaveStage(record);
        DataStore.Stage.SaveWorldData(new() { Id = 1, StageKind = StageKind.NormalStage, TrackPoint = TrackPoint.Clear });
        SuspendBattleData battle = new() { WorldId = 1, DifficultyLevel = 1, StageKind = StageKind.NormalStage };
        battle.ReceiveResultReward(isClear: true);
        DataStore.Battle.SaveSuspendBattle(1, battle);
        long gems = DataStore.User.GetTotalGem();
        // The second visit finds the same records. Its gems must still be 50 above the start, not
        // 100, and the stages must be the same three.
        for (int visit = 0; visit < 2; visit++)
        {
            _ = Scene.Load("MainMenu");
            game.Run(5);
            game.RunUntil(() => Menu.NowPage == MainMenuManager.PageIndex.Home, 1000);
            game.Run(30);
            Assert.Equal((gems + 50, 1), (DataStore.User.GetTotalGem(), DataStore.Stage.GetWorldData(StageKind.NormalStage, 1)!.TryCount));
            Assert.Equal([(1, 1), (1, 2), (2, 1)], Menu.HomeManager.GetUserStageDataDictionary().Keys.Order());
        }
    }

    [Fact]
    public void Who_had_won_all_worlds_finds_a_later_one_open_at_the_next_start()
    {
        int newest = DataStore.StageName.LoadNormalMaster().Max(world => world.Id);
        // Clears each world but the newest at the first difficulty; entering the menu has to make
        // the record of the newest.
        for (int id = 1; id < newest; id++)
            DataStore.Stage.SaveStage(new() { Id = id, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1 });
        _ = Scene.Load("MainMenu");
        game.RunUntil(() => DataStore.Stage.GetStage(StageKind.NormalStage, newest, 1) != null, 1000);
    }

    [Theory]
    [InlineData(2, 1, false)]
    [InlineData(3, 1, true)]
    [InlineData(5, 1, true)]
    [InlineData(5, 2, false)]
    [InlineData(6, 1, false)]
    public void Whoever_has_first_cleared_a_middle_world_is_asked_for_a_star(int world, int difficulty, bool expected)
    {
        DataStore.Stage.SaveStage(new() { Id = world, Difficulty = difficulty, StageKind = StageKind.NormalStage, ClearCount = 1 });
        bool isAsked = false;
        _ = Scene.Load("MainMenu");
        // The dialog may have gone again by the time EnterMenu is done, so it is looked for all
        // along the way, and one sighting is enough.
        game.EnterMenu(watch: () => isAsked |= Scene.Find<ReviewDialog>() != null);
        Assert.Equal(expected, isAsked);
    }

    /// <summary>Whoever clears one world after the other while only the first difficulty can be chosen.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 1)]
    public void Many_new_difficulties_are_told_at_once(int worlds, int expected)
    {
        // Reaches the rank first, so that its own announcements are over before the counting
        // begins.
        game.ComeBack(MainMenuTutorialManager.DifficultySelectionRank);
        for (int world = 1; world <= worlds; world++)
            DataStore.Stage.SaveStage(new() { Id = world, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1 });
        // The same dialog is found in many frames, and a set counts it once. With 3 worlds there
        // is none of this kind, with 4 there is exactly one for all of them.
        var news = new HashSet<UnLockMultiDialog>();
        _ = Scene.Load("MainMenu");
        game.EnterMenu(watch: () =>
        {
            if (Scene.Find<UnLockMultiDialog>() is { } dialog)
                news.Add(dialog);
        });
        Assert.Equal(expected, news.Count);
    }

    [Fact]
    public void A_killed_game_has_new_ranks_with_all_that_they_bring_or_neither()
    {
        using var saves = new SavePoints(game.Files);
        var before = Belongings();
        var ranks = DataStore.UserRank.LoadMaster();
        // One sum leads from the first rank to the fourth, and the gifts go straight to the item
        // manager.
        Status.AddExperience(ranks.Find(row => row.Level == 4)!.TotalExperience, ItemPatternBehaviourManager.I.AddItemToUser);
        var after = Belongings();
        // The gifts of ranks 2, 3 and 4 are added up and must equal the gems gained. The first row
        // is left out, since the player had that rank already.
        Assert.Equal((4, ranks.FindAll(row => row.Level is > 1 and <= 4).SelectMany(row => row.ItemList).Sum(gift => gift.Quantity)), (after.Rank, after.Gems - before.Gems));
        // No state in between may have been saved, such as a new rank without its gems.
        Assert.Equal([before, after], saves.Look(Belongings));

        static (int Rank, int Experience, long Gems, int Stamina) Belongings() =>
            (DataStore.User.GetUserRank(), DataStore.User.GetUserExperience(), DataStore.User.GetTotalGem(), DataStore.User.GetStamina(0));
    }

    /// <summary>The designers begin a world anew, or only its times.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 300f)]
    [InlineData(0, 1, 10, 2, UserStageData.NoTime)]
    public void New_numbers_of_a_world_take_progress_or_times_back(int reset, int timeReset, int progress, int clears, float time)
    {
        DataStore.Stage.SaveStage(new()
        {
            Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 2, Progress = 12, BestClearTime = 300,
            ResetNumber = reset, TimeResetNumber = timeReset, IsGetReward = true, IsTimeAttackGoldReward = true,
        });
        // Making the book compares the stored numbers with those of the world and changes the
        // record. Another reset number clears progress and count but keeps the time of 300;
        // another time number takes the time away, and progress comes out as 10.
        _ = new StageBook();
        var record = DataStore.Stage.GetStage(StageKind.NormalStage, 1, 1)!;
        Assert.Equal((progress, clears, time), (record.Progress, record.ClearCount, record.BestClearTime));
        // Each reward can be earned again only where its own number has changed.
        Assert.Equal((reset == 0, timeReset == 0), (record.IsGetReward, record.IsTimeAttackGoldReward));
    }

    /// <summary>An open jar comes back to the shelf only if no climb was made with it.</summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(0, 4)]
    public void Only_unused_jam_is_given_back(long usesLeft, int stock)
    {
        DataStore.Item.SaveItem(new() { Id = Jam, Quantity = 5 });
        // The jar was written straight to the store, so the manager has to be set up again to know
        // of it.
        ItemPatternBehaviourManager.I.Init();
        var jams = Scene.Find<ItemUseGroup>()!;
        var jam = ItemPatternBehaviourManager.I.ItemDataDic[Jam];
        jams.UseItem(jam, isPlaySe: false);
        Assert.Equal((4, true), (DataStore.Item.GetItem(Jam)!.Quantity, DataStore.Item.GetItem(Jam)!.IsUse));
        // Sets the uses by hand. With 1 left the jar was never used and the stock goes from 4 back
        // to 5; with 0 it stays at 4.
        ItemPatternBehaviourManager.I.UserItemDataDic[Jam].EndTime = usesLeft;
        jams.CancelUseItem(jam);
        Assert.Equal((stock, false), (DataStore.Item.GetItem(Jam)!.Quantity, DataStore.Item.GetItem(Jam)!.IsUse));
    }

    /// <summary>So does one on the box below the jars, which opens the next one by itself.</summary>
    [Theory]
    [InlineData("Jars/Jam23")]
    [InlineData("Paper/Refill")]
    public void A_tap_on_a_jar_shows_long_enough_what_it_does(string tapped)
    {
        DataStore.Item.SaveItem(new() { Id = Jam, Quantity = 5 });
        ItemPatternBehaviourManager.I.Init();
        OpenConfirmation();
        game.Tap(tapped);
        // Long enough for a bubble that vanished too early to be missed.
        game.Run(90);
        var bubble = Scene.Find<Tessaron.MainMenu.BattleConfirmation.ItemDetailDialog>()!.Object;
        Assert.True(bubble.IsActive);
        game.PressBack();
        game.Run(60);
        // On the second opening the paper must not still show the bubble of the first.
        OpenConfirmation();
        Assert.False(bubble.IsActive);
    }

    /// <summary>It is a gift, and no shop has it.</summary>
    [Fact]
    public void A_jar_that_cant_be_bought_is_seen_by_who_has_it()
    {
        const string jar = "Jam56";
        OpenConfirmation();
        Assert.Null(ScriptTarget.Find(jar));
        DataStore.Item.SaveItem(new() { Id = (int)ItemKind.BiteOfTheGoodOne, Quantity = 1 });
        ItemPatternBehaviourManager.I.Init();
        // The paper is open already, so the shelf has to be told to look at the stock again.
        Scene.Find<ItemUseGroup>()!.UpdateData();
        game.Follow(jar, "Window/Yes");
        game.Run(60);
        Assert.True(DataStore.Item.GetItem((int)ItemKind.BiteOfTheGoodOne)!.IsUse);
        // The only jar is in use now, and with none left in stock it leaves the shelf.
        Assert.Null(ScriptTarget.Find(jar));
    }

    /// <summary>In most quests all of them stand there anyway.</summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(9101, true)]
    public void Jam_for_more_chests_is_opened_only_where_more_can_turn_up(int quest, bool isUseful)
    {
        const int jam = (int)ItemKind.TreasureBell;
        // The jam is already open with one use left, so SetOut decides alone whether that use is
        // taken.
        DataStore.Item.SaveItem(new() { Id = jam, Quantity = 1, IsUse = true, EndTime = 1 });
        ItemPatternBehaviourManager.I.Init();
        var row = DataStore.StageName.LoadEventMaster().Find(row => row.Id == quest)!;
        Menu.BattleConfirmation.OpenAndSetData(row, new() { Id = quest, StageKind = StageKind.EventStage, Difficulty = 1 });
        game.Run(60);
        Assert.Equal(isUseful, ScriptTarget.Find($"Jars/Jam{jam}") != null);
        BattleManager.SetOut(quest, 1, StageKind.EventStage);
        // Where more chests can turn up the use goes from 1 to 0; in the other quest the jam is
        // kept for later.
        Assert.Equal(isUseful ? 0 : 1, DataStore.Item.GetItem(jam)!.EndTime);
    }

    static void SendHeroAway()
    {
        // Puts the selected hero into an expedition under way; the second place holds -1 instead
        // of a character. The manager then sets its data again, so that the menu knows he is away.
        DataStore.PunitiveForce.AddPunitiveData(new() { Id = 9, Difficulty = 1, IsSortie = true, CharacterList = [DataStore.Character.GetSelectedCharacterId(), -1] });
        Menu.PunitiveForceManger.SetData();
    }

    void OpenConfirmation()
    {
        // Tries until Play takes the tap, as it may be covered or not yet there, and then gives
        // the paper time to settle. Callers can tap on it at once.
        game.RunUntil(() => game.Tap("Home/Stage/PlayStage/Play"));
        game.Run(60);
    }
}
