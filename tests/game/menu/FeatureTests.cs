/*
 * Plays through the opening of features by rank and through the guides that lead newcomers around
 * the menu. The table of doors drives the long test: for each row the player returns at its rank,
 * Listen collects the titles that appear, and the way is followed to its scene. The other tests
 * set tutorial flags in the DataStore, come back to the menu so that it is built from them, and
 * look for the guide or its arrow. Listen and Announce share the lists of titles, which Announce
 * clears before it begins.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.MainMenu.MainMenuTutorialManager;

[Collection("game")]
public sealed class FeatureTests : IDisposable
{
    const string Title = "UnLockDialog/Window/Title/Text", Words = "UnLockDialog/Window/Text";

    /// <summary>
    /// The order of rows counts: the long test compares it with the order in which titles were
    /// heard. Rows go by rising rank, and the three of rank 15 stand in the order in which they are
    /// announced.
    /// </summary>
    static readonly Door[] doors =
    [
        new(ShowDialog.Mission, 2, "Foot/Pages/Mission/Off/Lock/Text", [], ["Foot/Pages/Mission", "Missions/Shared"], SceneName.MainMenu),
        new(ShowDialog.Sale, 3, "ToSale/Lock/Rank", ["Foot/Pages/Shop/Notice"], ["Foot/Pages/Shop", "ToSale", "Best/Buy", "Payment/Slip/Pay", "Close"], SceneName.MainMenu),
        new(ShowDialog.WeaponUp, 4, "Workshop/Lock/Text", ["Foot/Pages/Deck/Notice", "Workshop/Notice"], ["Foot/Pages/Deck", "Workshop"], SceneName.WeaponTop),
        new(ShowDialog.EventQuest, 5, "Event/LockedPage/Title/Text", ["Foot/Pages/Event/Notice"], ["Foot/Pages/Event", "QuestPage/PlayStage/Play"], SceneName.MainMenu),
        new(ShowDialog.PotentialBoost, 7, "Potential/LockedPage/Title/Text", ["Foot/Pages/Potential/Notice"], ["Foot/Pages/Potential", "Grow"], SceneName.MainMenu),
        new(ShowDialog.Pvp, 9, "Duel/Lock/Text", ["Duel/Notice"], ["Home/Duel"], SceneName.PvpTop),
        new(ShowDialog.AllianceBoost, 10, "Alliance/Lock/Text", ["Foot/Pages/Potential/Notice"], ["Foot/Pages/Potential", "Alliance"], SceneName.AllianceBoost),
        new(ShowDialog.ItemExchange, 11, "Market/Locked/Rank", ["Foot/Pages/Shop/Notice", "ToExchange/Notice", "Market/Owed"], ["Foot/Pages/Shop", "ToExchange", "Market"], SceneName.ItemExchange),
        new(ShowDialog.OverLimit, 13, null, ["Foot/Pages/Deck/Notice", "Left/Change/Notice", "Workshop/Notice"], ["Foot/Pages/Deck", "Workshop", "Graft"], SceneName.WeaponOverLimit),
        new(ShowDialog.DifficultySelection, 15, "Home/Stage/PlayStage/Lock/Text", [], ["Home/Stage/PlayStage/Next"], SceneName.MainMenu),
        new(ShowDialog.PunitiveForceQuest, 15, null, [], ["Parties/Expeditions", "QuestPage/PlayStage/Play"], SceneName.MainMenu),
        new(ShowDialog.PunitiveForce, 15, null, [], ["Foot/Pages/Event", "Sending/Send"], SceneName.MainMenu),
    ];

    readonly StartedGame game = new();
    /// <summary>
    /// A list, so a title announced again in a later visit stands here twice and breaks the
    /// comparison with the doors.
    /// </summary>
    readonly List<string> heard = [];
    readonly Dictionary<string, string?> told = [];
    /// <summary>
    /// The title at the last look, null when no dialog was open. It keeps a dialog that stays for
    /// many frames from being noted more than once.
    /// </summary>
    string? seen;

    static MainMenuTutorialManager Features => MainMenuTutorialManager.I;

    public void Dispose() => game.Dispose();

    /// <summary>Somebody who began as everybody does goes through each door as soon as it opens.</summary>
    [Fact]
    public void Each_rank_opens_its_doors_and_says_so()
    {
        game.TakeFirstSteps();
        Clear(StageKind.NormalStage, 1);
        foreach (var door in doors)
        {
            // The lock has to be read before the return at the new rank, which takes it away.
            if (door.Lock != null)
                Assert.Equal($"Rank {door.Rank}", ScriptTarget.FindText(door.Lock));
            // Its rank alone doesn't open this one: the quest has to be cleared as well, and noted
            // before the player comes back. That is why the test with a jump in rank leaves it
            // out.
            if (door.Feature == ShowDialog.PunitiveForce)
                Clear(StageKind.EventStage, PunitiveForceQuestId);
            game.ComeBack(door.Rank, Listen);
            Assert.Contains(TitleOf(door.Feature), heard);
            // The words must name the page where the way begins: "Foot/Pages/Shop" gives Shop,
            // "Parties/Expeditions" gives Event, and "Home/Duel" gives Home.
            Assert.Contains(Texts.Find($"MainMenu/Page_{door.Page}")!, told[TitleOf(door.Feature)]);
            if (door.Lock != null)
                Assert.Null(ScriptTarget.FindText(door.Lock));
            foreach (string mark in door.Marks)
                Assert.True(ScriptTarget.FindText($"{mark}/Dot/Text") != null, $"{door.Feature} has no mark on {mark}.");
            game.Follow(door.Way);
            game.Run(60);
            // The feature stands on both sides only so that a failure tells which door it was.
            Assert.Equal((door.Feature, door.Scene.ToString()), (door.Feature, Scene.Current.Name));
            // Leads back from the scene of the door, so that the next lock can be read. Listening
            // goes on here too, to catch an announcement that comes a second time.
            game.ComeBack(door.Rank, Listen);
        }
        // Basket and Little Tree are open from the start: newcomers are led there.
        var titles = Enum.GetValues<ShowDialog>().Select(TitleOf);
        // Other dialogs may use the same window, so only titles of features are compared. Those of
        // Deck and FreeGacha are among them, and would fail the test if they were heard.
        Assert.Equal(doors.Select(door => TitleOf(door.Feature)), heard.Where(titles.Contains));
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void A_jump_in_rank_opens_each_feature_once_and_in_order()
    {
        game.EnterMenu();
        Assert.Empty(Announce());
        DataStore.User.SetUserRank(PunitiveForceRank);
        // The enum's own order is the expected order of announcements, so moving a member of
        // ShowDialog changes what this test asks for.
        Assert.Equal(Enum.GetValues<ShowDialog>().Except([ShowDialog.Deck, ShowDialog.FreeGacha, ShowDialog.PunitiveForce]).Select(TitleOf), Announce());
        // Announcing has to be remembered: with the rank unchanged, a second check finds nothing
        // new.
        Assert.Empty(Announce());
    }

    [Fact]
    public void The_way_into_the_first_battle_is_explained_once_and_pointed_at_again()
    {
        game.EnterMenu();
        Features.CheckAndSetHomeTutorial();
        Assert.False(Features.IsHomeTutorial);
        DataStore.Tutorial.SetTutorialData(new() { DeckTutorial = true, GachaHomeDialog = false });
        Features.Init();
        Features.CheckAndSetHomeTutorial();
        Features.CheckAndSetHomeTutorial();
        var dialog = CommonBehaviourManager.I.CanvasSecond.GetBelow<TutorialMessageDialog>()!;
        // Opening the words doesn't count as having read them. The flag turns true only after Back
        // has closed the dialog, and from then on the arrow points.
        Assert.False(DataStore.Tutorial.GetTutorialData().GachaHomeDialog);
        game.Run(30);
        game.PressBack();
        game.Run(5);
        Assert.True(DataStore.Tutorial.GetTutorialData().GachaHomeDialog);
        Assert.False(dialog.IsAlive());
        Assert.Equal("Point", MainMenuManager.I.HomeManager.Object.GetBelow<TutorialArrowController>()!.Get<Animator>()!.Current.Name);
    }

    /// <summary>The words come up right there, and below them basket, hero and jam.</summary>
    [Fact]
    public void Double_clicks_lead_from_the_first_Play_to_the_words_and_from_them_to_the_last_look()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new() { DeckTutorial = true, GachaBattleConfirmationDialog = false });
        game.ComeBack(rank: 1);
        var play = ScriptTarget.Find("Home/Stage/PlayStage/Play")!.Value;
        game.DoubleClick(play);
        // The second click of the pair must not skip the words: had it closed them, the flag would
        // be true already.
        Assert.False(DataStore.Tutorial.GetTutorialData().GachaBattleConfirmationDialog);
        game.RunUntil(() => ScriptTarget.Find("LessonMessage/Anywhere") != null);
        game.DoubleClick(play);
        Assert.True(DataStore.Tutorial.GetTutorialData().GachaBattleConfirmationDialog);
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("Paper/EditBasket"));
    }

    [Fact]
    public void After_the_first_climb_the_way_to_the_heroes_is_shown_until_one_can_grow()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new() { DeckArrow = true, CharacterPowerUpMoveTutorial = false });
        // Each round goes one step further: read the message, open the details, raise the hero.
        // After the first two the guide must still be there on return, and only the third ends it.
        foreach (string[] way in new string[][] { ["LessonMessage/Anywhere"], ["Details"], ["Details", "LevelUp"] })
        {
            game.ComeBack(rank: 1);
            Assert.NotNull(Scene.Find<CharacterPowerUpMoveTutorial>());
            game.Follow(["Foot/Pages/Deck", "Left/Change", .. way]);
        }
        game.ComeBack(rank: 1);
        Assert.Null(Scene.Find<CharacterPowerUpMoveTutorial>());
    }

    /// <summary>From the page of the basket the sheet opens within the menu, which has notes of its own to save.</summary>
    [Fact]
    public void Whoever_has_raised_the_hero_before_the_first_climb_isnt_led_there_after_it()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new() { DeckTutorial = true, CharacterPowerUpMoveTutorial = false });
        game.ComeBack(rank: 1);
        game.Follow("Foot/Pages/Deck", "Climber/HeroButton", "LevelUp");
        // Saves tutorial data after the sheet has saved its own. If this wrote back notes from
        // before LevelUp, the guide would return and the last assertion would fail.
        Features.SaveDeckArrowTutorial();
        game.ComeBack(rank: 1);
        Assert.Null(Scene.Find<CharacterPowerUpMoveTutorial>());
    }

    /// <summary>Elsewhere Escape asks whether to quit.</summary>
    [Fact]
    public void The_way_home_shows_its_key_only_while_that_leads_there()
    {
        game.EnterMenu();
        foreach (bool isLed in new[] { true, false })
        {
            // All tutorials are done except, in the first round, the two about the hero. While
            // these lead the player, no key may be shown on the way home; in the second round it
            // is "Esc".
            DataStore.Tutorial.SetTutorialData(new(isDone: true) { CharacterPowerUpMoveTutorial = !isLed, CharacterDetailTutorial = !isLed });
            game.ComeBack(rank: 1);
            game.Follow("Foot/Pages/Deck");
            game.Press(Key.Down);
            game.Run();
            Assert.Equal(isLed ? null : "Esc", ScriptTarget.FindText("Foot/Pages/Home/KeyCap/Text"));
        }
        // Silences what still sounds, so that the single player found below belongs to this press
        // of Back. Only 3 frames pass, to look before the sound is over.
        Director.I.Sound.StopSe();
        game.PressBack();
        game.Run(3);
        Assert.Single(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.ButtonOK);
    }

    /// <summary>Nothing would bring it back below the veil.</summary>
    [Fact]
    public void Neither_wheel_nor_finger_takes_away_what_a_guide_points_at()
    {
        game.EnterMenu(isNewcomer: true);
        game.Follow("Foot/Pages/Shop");
        // The resting place of the button. It is compared exactly later on, so even a small scroll
        // fails the test.
        var place = Await("Banners/Shake");
        InputFeed.Point(place);
        InputFeed.Turn(-9);
        game.Run(60);
        Assert.Equal(place, ScriptTarget.Find("Banners/Shake"));

        DataStore.Tutorial.SetTutorialData(new() { DeckArrow = true, CharacterPowerUpMoveTutorial = false });
        game.ComeBack(rank: 1);
        game.Follow("Foot/Pages/Deck");
        place = Await("Left/Change");
        // The finger moves sideways at the same height and is let go at the end, which would carry
        // a page along if dragging were allowed.
        game.Canvas.Drag(place, place with { X = 600 });
        game.Canvas.Release(600, place.Y);
        game.Run(60);
        Assert.Equal(place, ScriptTarget.Find("Left/Change"));
    }

    Vector2 Await(string button)
    {
        // Being found isn't enough, since a button may still be sliding in. The place is read anew
        // after another 60 frames.
        game.RunUntil(() => ScriptTarget.Find(button) != null);
        game.Run(60);
        return ScriptTarget.Find(button)!.Value;
    }

    /// <summary>Notes a climb that reached its end.</summary>
    static void Clear(StageKind kind, int id) => DataStore.Stage.SaveStage(new() { Id = id, StageKind = kind, Difficulty = 1, ClearCount = 1 });

    /// <summary>Notes each title once, however long it is seen.</summary>
    void Listen()
    {
        string? title = ScriptTarget.FindText(Title);
        // A frame without a title sets seen to null, so the same title after a gap counts as a new
        // announcement.
        if (title != null && title != seen)
        {
            heard.Add(title);
            told[title] = ScriptTarget.FindText(Words);
        }
        seen = title;
    }

    /// <summary>Reads and closes one dialog after another.</summary>
    List<string> Announce()
    {
        heard.Clear();
        bool isDone = false;
        // The dialogs are shown only after the check has finished, and isDone turns true after the
        // last of them. With nothing to announce it must be called all the same, or the loop below
        // would never end.
        Features.CheckOpen(() => Features.ShowOpenDialog(() => isDone = true));
        while (!isDone)
        {
            game.Run();
            // Listening comes before the tap, which may close the dialog and take its title away.
            // The result of the tap is ignored, as there may be no dialog in this frame.
            Listen();
            game.Tap("UnLockDialog/Window/Anywhere");
        }
        // A copy, because the next call clears the list.
        return [.. heard];
    }

    /// <summary>
    /// The quest has a title of its own; the other features put their name into a common one.
    /// </summary>
    static string TitleOf(ShowDialog feature) => feature == ShowDialog.PunitiveForceQuest
        ? Texts.Find("Tutorial/Tutorial_PunitiveForceQuest_Title_1")!
        : string.Format(Texts.Find("Tutorial/Tutorial_Open_Title")!, Texts.Find($"Tutorial/Tutorial_{feature}_Name"));

    /// <param name="Lock">Says from which rank on it opens.</param>
    /// <param name="Marks">On the way there.</param>
    /// <param name="Scene">Where the way ends.</param>
    sealed record Door(ShowDialog Feature, int Rank, string? Lock, string[] Marks, string[] Way, SceneName Scene)
    {
        /// <summary>Of the menu, which the announcement names.</summary>
        public string Page => Way[0].Split('/') switch
        {
            ["Foot", _, var page] => page,
            ["Parties", _] => "Event",
            _ => "Home",
        };
    }
}
