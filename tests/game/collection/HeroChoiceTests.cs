/*
 * Plays the scene in which a hero is chosen. Enter writes lesson flags and four fixed heroes into
 * the stores, leaves the scene of origin in TempData, loads the scene and lets it settle; it has
 * to come first, because Tap and the tests look for the manager of that scene. After that a test
 * presses buttons, lets frames run and compares what DataStore, the director or the scene tells.
 */
namespace Tessaron.Tests;

using Tessaron.AllianceBoost;
using Tessaron.Character;
using Tessaron.Character.CharacterDetail;
using Tessaron.Character.CharacterSelect;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Stores, director and scenes are reached through static members, and xunit runs the classes of
/// one collection one after the other, so their games don't meet.
/// </summary>
[Collection("game")]
public sealed class HeroChoiceTests : IDisposable
{
    const int Russet = 101, Fig = 201, Lampion = 501, Galia = 801;

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Where from, how it ends, and who is chosen then for climbs and for duels.</summary>
    [Theory]
    [InlineData(SceneName.MainMenu, "Choose", Galia, Russet)]
    [InlineData(SceneName.PvpTop, "Choose", Russet, Galia)]
    [InlineData(SceneName.MainMenu, "Back", Russet, Russet)]
    public void Only_a_choice_that_is_confirmed_counts(SceneName from, string button, int climber, int fighter)
    {
        DataStore.Weapon.SavePvpDeckIndex(1);
        Enter(from);
        Tap(Galia);
        game.Run(5);
        game.WaitAndTap(button);
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
        // Just one of the two heroes may change: from PvpTop, Choose leaves 101 for climbs and
        // stores 801 for duels, while Back leaves both at 101.
        Assert.Equal((climber, fighter), (DataStore.Character.GetSelectedCharacterId(), DataStore.Character.GetSelectedPvpCharacterId()));
        // Enter saves Lampion as new, so the mark has to be gone after Back as well as after
        // Choose.
        Assert.DoesNotContain(DataStore.Character.GetCharacterList(), user => user.IsNew);
    }

    /// <summary>Duels have a hero of their own, so it matters where the way began.</summary>
    [Fact]
    public void Whoever_goes_from_the_sheet_to_the_board_and_back_still_chooses_for_duels()
    {
        DataStore.Weapon.SavePvpDeckIndex(1);
        // Climbs keep Russet, so if the origin got lost on the round trip, the last line would
        // find 101 instead of 801.
        DataStore.Character.SaveSelectedPvpCharacterId(Galia);
        Enter(SceneName.PvpTop);
        game.Follow("Details");
        var buttons = new List<CommonButton>();
        CharacterDetailSingleManager.I.Object.CollectBelow(buttons);
        buttons.Find(static button => button.Object.Name == "AllianceButton")!.ClickCallback!();
        game.RunUntil(() => Scene.Find<AllianceBoostManager>() != null);
        Scene.Find<AllianceBoostManager>()!.OnClose();
        game.RunUntil(() => Scene.Find<CharacterSelectManager>() != null);
        Assert.Equal(Galia, Scene.Find<CharacterSelectManager>()!.GetCharacterId());
    }

    [Theory]
    [InlineData(0, false, Fig, Galia, Lampion, Russet)]
    [InlineData(0, true, Russet, Lampion, Galia, Fig)]
    [InlineData(1, false, Galia, Lampion, Russet, Fig)]
    [InlineData(2, false, Russet, Galia, Lampion, Fig)]
    [InlineData(4, false, Galia, Lampion, Fig, Russet)]
    [InlineData(8, false, Russet, Fig, Lampion, Galia)]
    [InlineData(99, false, Russet, Fig, Lampion, Galia)]
    public void Heroes_hang_in_the_order_that_was_chosen(int order, bool isTurned, params int[] expected)
    {
        Enter(SceneName.MainMenu);
        // Order 0 expects Fig first, whom Enter saves with level 4, then 801, 501, 101 by falling
        // id; turned, it is the exact reverse. Order 2 begins with Russet, who has the graft. The
        // number 99 gives the same rising ids as 8.
        var sorted = CharacterSortDialog.SortRefineList(CharacterBehaviourManager.I.GetAllUserChara(), order, isTurned);
        Assert.Equal(expected, sorted.Select(user => user.Id));
    }

    [Fact]
    public void The_back_key_leads_away_once_the_bough_was_explained()
    {
        Enter(SceneName.MainMenu, isExplained: false);
        game.RunUntil(() => game.Tap("LessonMessage/Anywhere"));
        game.Run(60);
        game.PressBack();
        game.RunUntil(() => Director.I.Scene.IsSceneChange);
    }

    /// <summary>The way leads on to the sheet of the first hero.</summary>
    [Fact]
    public void The_bough_is_explained_until_somebody_has_gone_that_way()
    {
        foreach (bool follows in new[] { false, true })
        {
            // The flag is read before Enter overwrites the lesson data, so the second round starts
            // from what the first one left: still false, as nobody went on to the details.
            Enter(SceneName.MainMenu, isExplained: DataStore.Tutorial.GetTutorialData().CharacterSelectTutorial, isGrown: false);
            game.Follow("LessonMessage/Anywhere", "LessonMessage/Anywhere");
            if (follows)
                game.Follow("Details");
            Assert.Equal(follows, DataStore.Tutorial.GetTutorialData().CharacterSelectTutorial);
        }
    }

    [Fact]
    public void A_double_click_takes_away_only_the_words_that_were_read()
    {
        Enter(SceneName.MainMenu, isExplained: false, isGrown: false);
        game.RunUntil(() => game.Tap("LessonMessage/Anywhere"));
        game.Run(14);
        // Fourteen frames after the first tap this one may hit or miss, so its result is ignored;
        // what counts is that a message is still there thirty frames later.
        game.Tap("LessonMessage/Anywhere");
        game.Run(30);
        Assert.True(game.Tap("LessonMessage/Anywhere"));
    }

    static void Tap(int hero)
    {
        var buttons = new List<CharacterButton>();
        Scene.Find<CharacterSelectManager>()!.Object.CollectBelow(buttons);
        buttons.Find(button => button.CharaData!.Id == hero)!.ClickAction();
    }

    void Enter(SceneName from, bool isExplained = true, bool isGrown = true)
    {
        // The initialiser runs after the constructor, so these three flags override what isDone
        // has set.
        DataStore.Tutorial.SetTutorialData(new(isDone: true)
        {
            CharacterSelectTutorial = isExplained, CharacterDetailTutorial = isGrown, CharacterLevelUpTutorial = isGrown,
        });
        DataStore.Character.SaveCharacterLists(
            [new() { Id = Russet, OverLimitCount = 1 }, new() { Id = Fig, Level = 4 }, new() { Id = Lampion, IsNew = true }, new() { Id = Galia }]);
        Director.I.TempData.Add(TempKey.ToCharaSelect, (from, 0));
        _ = Scene.Load(nameof(SceneName.CharacterSelect));
        game.RunUntil(() => Scene.Find<CharacterSelectManager>() != null);
        game.Run(30);
    }
}
