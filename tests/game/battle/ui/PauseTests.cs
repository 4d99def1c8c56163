/*
 * Checks the pause panel in a battle that is being played: ordering weapons, reading boons,
 * leaving, the clock, and pauses caused by lost focus. Most tests call Open, act on the panel by
 * touch, key or tap, close it and wait for IsRunning before they look at the battle. That order
 * matters, since the panel closes over several frames. Carry and FindIcon do the dragging, and
 * they find an icon by its weapon and not by its place.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class PauseTests : IDisposable
{
    /// <summary>
    /// Frames for which a touch is held, both to lift a weapon and to let it settle over its new
    /// place.
    /// </summary>
    const int LongPress = 40;

    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    IReadOnlyList<PlayerWeaponInformation> Ring => battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList;

    bool IsClockSeen => battle.Manager.uIManager.playTimeObject.Object.IsActive;

    /// <summary>
    /// Stopped time is only one sign of a pause. The battle must also be in play, the back key
    /// enabled and the screen uncovered, or the next input could be lost.
    /// </summary>
    bool IsRunning => !BattleUtility.I.Time.IsStop && battle.Manager.IsPlayBattle && Director.I.BackKey.IsEnabled && !StartedGame.IsCovered;

    [Fact]
    public void The_ring_takes_the_order_of_the_row()
    {
        // Fills the ring by taking the first weapon of each drawn pair until the hero accepts no
        // more.
        while (battle.Manager.PlayerWeaponDeckManager.DrawPair([]) is var (next, _) && battle.Hero.PlayerWeaponManager.GettingWeapon(next)) { }
        // A copy, because Ring reads the hero's current list and would change along with the order
        // under test.
        PlayerWeaponInformation[] before = [.. Ring];
        Open();
        Carry(before[0], to: new(300, 0));
        // The battle goes on as soon as possible, while the weapon still finds its place.
        battle.PressBack();
        battle.RunUntil(() => IsRunning);
        Assert.Equal([before[1], before[2], before[0]], Ring);
        Open();
        Carry(before[0], to: new(-300, 0));
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => IsRunning);
        Assert.Equal(before, Ring);
        Open();
        // From 0 1 2 the first drag gives 1 2 0, the second brings weapon 2 to the front for 2 1
        // 0, and the step by key moves weapon 0 one place left for 2 0 1.
        Carry(before[0], to: new(300, 0));
        battle.Run(20);
        Carry(before[2], to: new(-300, 0));
        battle.Run(20);
        // All stand as far apart as before.
        Assert.Single(Ring.Select(weapon => FindIcon(weapon).Place.Get<CanvasRect>()!.Size.X).Distinct());
        // By keys.
        FindIcon(before[0]).Carry(new(-1, 0));
        battle.PressBack();
        battle.RunUntil(() => IsRunning);
        Assert.Equal([before[2], before[0], before[1]], Ring);
    }

    [Fact]
    public void A_tap_leads_from_one_boon_to_the_next()
    {
        var boons = battle.Manager.SpecialSkillManager;
        // The boons must be earned before the pause opens, so that there are two icons to tap.
        boons.TotalSpecialSkillDataList.Take(2).ToList().ForEach(boons.SetEarnedSkill);
        Open();
        var fruits = new List<PauseSpecialSkillIcon>();
        battle.Manager.uIManager.Pause.Object.CollectBelow(fruits);
        var words = battle.Manager.uIManager.Pause.Object.GetBelow<SkillDetailDisplay>()!;
        // A tap on another boon changes the words, and a second tap on the same one closes them,
        // which is why the last pair expects null.
        foreach (var (tapped, told) in new[] { (fruits[0], fruits[0]), (fruits[1], fruits[1]), (fruits[1], null) })
        {
            var place = tapped.Fruit.OnScreen.Center;
            InputFeed.Touch(0, place);
            battle.Run(3);
            InputFeed.EndTouch(0, place);
            battle.Run(30);
            Assert.Equal((told, told != null), (words.NowPauseLevelUpSkillDetail, words.Object.IsActive));
        }
    }

    [Fact]
    public void Nothing_of_the_display_shows_through_an_open_panel()
    {
        var display = Scene.Find<UIManager>()!.Object.Find("Live")!.Get<CanvasGroup>()!;
        Open();
        Assert.Equal(0, display.Alpha);
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => IsRunning);
        Assert.Equal(1, display.Alpha);
    }

    [Fact]
    public void Who_leaves_is_asked_and_keeps_what_was_found()
    {
        Open();
        battle.Tap("Pause/Foot/Leave");
        // Back answers only the question: the pause stays, and leaving has to be chosen again.
        battle.PressBack();
        battle.Run(30);
        Assert.True(battle.Manager.uIManager.IsPause);
        battle.Tap("Pause/Foot/Leave");
        battle.Tap("Buttons/Button");
        battle.RunUntil(() => battle.Manager.uIManager.IsResult);
        Assert.Equal(StageTransitionPhase.End, battle.Manager.StageTransitionPhase);
        // Once the result is there, a pause can't be started any more.
        battle.Manager.uIManager.Pause.PauseStart();
        Assert.False(battle.Manager.uIManager.IsPause);
    }

    /// <summary>Something else has taken the focus, and he still clicks as in the fight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_pause_that_nobody_asked_for_keeps_its_question_from_whoever_clicks_on(bool isAsked)
    {
        if (isAsked)
            Open();
        else
        {
            battle.Run(30);
            // Losing the focus pauses the battle by itself, and its return doesn't end the pause.
            InputFeed.Focus(false);
            battle.Run(60);
            InputFeed.Focus(true);
        }
        battle.Run(30);
        // The place is read once, while the button can be seen. The clicks begin there and move
        // 100 to the left each time, as someone would click in a fight.
        var leave = ScriptTarget.Find("Pause/Foot/Leave")!.Value;
        for (int click = 0; click < 6; click++)
        {
            battle.Tap(leave.X - 100 * click, leave.Y);
            battle.Run(15);
        }
        // After a pause that was asked for, the first click opens the question. After one that
        // wasn't, none of the six may.
        Assert.Equal(isAsked, ScriptTarget.Find("Buttons/Button") != null);
        battle.Tap("Buttons/Button");
    }

    [Fact]
    public void Nobody_is_timed_before_the_first_clear_or_against_his_will()
    {
        Assert.False(IsClockSeen);
        // One clear of the normal stage is what makes the clock appear, and the battle has to
        // begin anew for it to count.
        DataStore.Stage.SaveStage(new() { Id = 1, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1 });
        battle.Begin();
        Assert.True(IsClockSeen);
        Open();
        battle.Tap("Paper/Settings");
        // The switch is turned while paused and must hold when the same battle goes on.
        battle.Tap("Rows/PlayTime/Switch");
        battle.Tap("Options/Window/Ok");
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => IsRunning);
        Assert.False(IsClockSeen);
    }

    /// <summary>Frames after the hero has left a floor.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(10)]
    [InlineData(15)]
    [InlineData(20)]
    [InlineData(30)]
    [InlineData(45)]
    public void Whoever_looks_away_between_two_floors_finds_the_next_one_paused(int frames)
    {
        battle.Clear();
        // The focus is lost at a different moment of the way to the next floor in each case, from
        // its first frame to well after.
        battle.Manager.inputManager.InputPlayerController.GotoNextStage();
        battle.Run(frames);
        InputFeed.Focus(false);
        battle.Run(60);
        InputFeed.Focus(true);
        // The pause must be there to go on from, and the floor behind it must be the second one,
        // so the change of floors was neither lost nor done twice.
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => IsRunning);
        Assert.Equal(2, battle.Stage.StageId);
    }

    void Open()
    {
        // The floor still fades in.
        battle.Run(30);
        battle.PressBack();
        // The panel counts as open only when the back key works again, because the tests may press
        // it next.
        battle.RunUntil(() => battle.Manager.uIManager.IsPause && Director.I.BackKey.IsEnabled);
        Assert.True(BattleUtility.I.Time.IsStop);
    }

    /// <summary>Lifts a weapon by a long press and puts it down elsewhere.</summary>
    void Carry(PlayerWeaponInformation weapon, Vector2 to)
    {
        var start = FindIcon(weapon).Get<CanvasRect>()!.OnScreen.Center;
        // The touch stays down through both waits. The first lifts the weapon, the second lets the
        // row make room before it is let go.
        InputFeed.Touch(0, start);
        battle.Run(LongPress);
        InputFeed.MoveTouch(0, start + to);
        battle.Run(LongPress);
        InputFeed.EndTouch(0, start + to);
        battle.Run();
    }

    PauseWeaponIcon FindIcon(PlayerWeaponInformation weapon)
    {
        // Collected anew at each call, so the icon found belongs to the weapon as the row stands
        // now. The weapon must be in the ring, or the result is null.
        var icons = new List<PauseWeaponIcon>();
        battle.Manager.uIManager.Pause.Object.CollectBelow(icons);
        return icons.Find(icon => icon.PlayerWeaponInformation == weapon)!;
    }
}
