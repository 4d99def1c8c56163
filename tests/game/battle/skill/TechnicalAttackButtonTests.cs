/*
 * Plays a battle with two moves on the hero and checks their buttons: where they stand, what a
 * press, a key or a sliding finger does, and what is shown meanwhile. The constructor sets up the
 * moves and then initializes the buttons. Tests fill the gauge by setting the points, send input,
 * and let the battle run for some steps. One gauge is worth 50 points, so the first move costs 50
 * and the second 100.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class TechnicalAttackButtonTests : IDisposable
{
    readonly PlayedBattle battle = new();
    readonly BattleTechnicalAttackButtonManager buttons;

    public TechnicalAttackButtonTests()
    {
        // Marks the lesson as done before Initialize, as it would otherwise open its dialog over
        // the battle.
        DataStore.Battle.SaveTechnicalAttackTutorial(true);
        buttons = (BattleTechnicalAttackButtonManager)battle.Manager.inputManager.technicalAttackButtonManager;
        Moves.SetTechnicalAttack(
        [
            new() { TechnicalAttackType = TechnicalAttackType.Hyperdash, IsCharacter = true, UseGauge = 1, OperationTime = 1, WaitTime = 1 },
            new() { TechnicalAttackType = TechnicalAttackType.AttackRush, IsCharacter = true, UseGauge = 2, OperationTime = 1 },
        ]);
        buttons.Initialize(battle.Hero);
    }

    TechnicalAttackManager Moves => battle.Hero.TechnicalAttackManager;

    public void Dispose() => battle.Dispose();

    [Theory]
    [InlineData(TechnicalAttackButtonSettingType.Right, ControllerSettingType.PadLeft, "-175 65, -65 65, -315 35")]
    [InlineData(TechnicalAttackButtonSettingType.Left, ControllerSettingType.PadLeft, "150 125, 231 125, 337 67")]
    public void Buttons_and_gauges_stand_where_the_player_wants_them(TechnicalAttackButtonSettingType side, ControllerSettingType controller, string expected)
    {
        DataStore.Battle.SaveTechnicalAttackButtonSetting(side);
        DataStore.Battle.SaveControllerSetting(controller);
        // The settings were saved after the buttons had been initialized, so the new places must
        // be taken up over a stop and a restart of time.
        BattleUtility.I.Time.GameStop(buttons.Object);
        BattleUtility.I.Time.ResetTimeScale(buttons.Object);
        // The first two places are the buttons in the order of the moves, the last one is the
        // gauge.
        var places = Buttons().Select(button => button.RectTransform.Offset).Append(buttons.GaugeParent.Offset);
        Assert.Equal(expected, string.Join(", ", places.Select(place => $"{place.X} {place.Y}")));
    }

    [Fact]
    public void A_press_stops_the_battle_shows_the_hero_and_then_the_move_runs()
    {
        battle.Run(60);
        // There are too few points yet, so this press must do nothing.
        Press();
        Assert.False(Moves.TechnicalAttackOperationDataList[0].IsOperation);
        Moves.TechnicalAttackPoint = 75;
        Press();
        // 75 - 50 = 25 points are left, and time stands still while the hero is shown.
        Assert.Equal((true, 25, true), (Moves.TechnicalAttackOperationDataList[0].IsOperation, Moves.TechnicalAttackPoint, BattleUtility.I.Time.IsStop));
        battle.Run(30);
        // The stop lasts longer than 30 steps and is over after 40.
        Assert.True(BattleUtility.I.Time.IsStop);
        battle.Run(10);
        Assert.False(BattleUtility.I.Time.IsStop);
    }

    [Fact]
    public void It_gets_dark_around_a_move_and_light_again_without_a_flash()
    {
        battle.Run(60);
        Moves.TechnicalAttackPoint = 50;
        var dark = Scene.Find<TechnicalAttackCutIn>()!.Object.Find("Dark")!;
        Press();
        // Starts with the light before the press, so that a sudden jump to dark in the first step
        // is noticed too.
        List<float> shades = [0];
        for (int i = 0; i < 50; i++)
        {
            battle.Run();
            // A hidden cover counts as 0, and a visible one without a pose as fully dark.
            shades.Add(dark.IsActive ? dark.Place.Pose?.Color.A ?? 1 : 0);
        }
        Assert.Equal(1, shades.Max());
        // Neighbouring steps may differ by 0.7 at most, so a change from 0 to 1 in a single step
        // fails.
        Assert.All(shades.Zip(shades.Skip(1)), static pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, 0.7f));
    }

    /// <summary>On a slope he leans, and the light one would stand before a dark one.</summary>
    [Fact]
    public void The_hero_shines_exactly_where_and_as_he_is_seen()
    {
        battle.Run(60);
        // With the footing off, the turn and shift set by hand here are what the picture has to
        // copy.
        battle.Hero.footing!.Enabled = false;
        battle.Hero.SkeletonAnimation.MeshRenderer.Stance = new(Turn: 20, Slope: 0);
        battle.Hero.Object.Place.DrawnShift = new(0.1f, 0.05f);
        Moves.TechnicalAttackPoint = 50;
        Press();
        var cutIn = Scene.Find<TechnicalAttackCutIn>()!.Object;
        var shining = cutIn.Find("Hero")!;
        Assert.Equal(20, shining.Rotation, 0.01f);
        // Without the drawn shift the two would be about 0.11 apart, far beyond the tolerance of
        // 0.01.
        Assert.Equal(0, Vector2.Distance(shining.Position, battle.Hero.Position + new Vector2(0.1f, 0.05f)), 0.01f);
        Assert.Equal(0, Vector2.Distance(cutIn.Find("Burst")!.Position, battle.Hero.Center + new Vector2(0.1f, 0.05f)), 0.01f);
    }

    [Fact]
    public void A_pause_can_be_used_also_while_the_picture_of_a_move_flies_by()
    {
        // The pause needs a carried weapon, as its icon is tapped below.
        battle.Hero.PlayerWeaponManager.GettingWeapon(battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList[0]);
        battle.Run(60);
        Moves.TechnicalAttackPoint = 50;
        Press();
        // Ten steps after the press the move itself still holds the time, so the pause comes on
        // top of that stop. In the end both must have let go, or the last call never sees time
        // run.
        battle.Run(10);
        battle.PressBack();
        battle.Tap("Place/WeaponIcon");
        battle.Tap("WeaponDetails/Window/Close");
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => !BattleUtility.I.Time.IsStop);
    }

    [Fact]
    public void Once_their_lesson_is_over_the_buttons_keep_no_tap_from_a_panel_and_take_their_own()
    {
        // With the lesson open again, Initialize and EndLoadStage bring up its dialog, which is
        // closed by its own button.
        DataStore.Battle.SaveTechnicalAttackTutorial(false);
        buttons.Initialize(battle.Hero);
        buttons.EndLoadStage();
        battle.Tap("KnackLesson/Dialog/Window/Ok");
        battle.PressBack();
        battle.Tap("Pause/Foot/GoOn");
        battle.RunUntil(() => !BattleUtility.I.Time.IsStop);
        Moves.TechnicalAttackPoint = 50;
        Press();
        Assert.True(Moves.TechnicalAttackOperationDataList[0].IsOperation);
    }

    [Fact]
    public void Looking_at_a_fight_uses_up_none_of_what_it_shows()
    {
        int uses = 0, usesOfLookers = 0;
        battle.Hero.PlayerWeaponManager.GettingWeapon(battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList[0]);
        var carried = battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList.Select(entry => entry.Weapon!.AbilityManager);
        // Puts probes on each carried weapon, the hero and his own weapon. With 9999 uses and
        // seconds they don't run out during the test.
        foreach (var abilities in carried.Append(battle.Hero.AbilityManager).Append(battle.Hero.characterWeaponManager.AbilityManager))
            foreach (var type in (SpecialAttackType[])[SpecialAttackType.AttackDistanceUp, SpecialAttackType.MoveSpeedUp, SpecialAttackType.ShadowShift])
                abilities.SpecialAttackManager!.AddSpecialAttack(new CommonSpecialAttackData(0.1f, type, null, 9999, 9999, Count));
        battle.Run(60);
        // Shows that the probes are asked at all. Otherwise the zero below would prove nothing.
        Assert.True(uses > 0);
        Assert.Equal(0, usesOfLookers);

        // What the fight itself decides is decided in steps.
        void Count(SpecialAttackData used) => _ = Time.IsInStep ? uses++ : usesOfLookers++;
    }

    [Fact]
    public void Weapons_at_rest_use_up_nothing_that_shortens_their_rest()
    {
        // Raised by the callback of the attack each time it is used.
        int uses = 0;
        battle.Hero.PlayerWeaponManager.GettingWeapon(battle.Manager.PlayerWeaponDeckManager.PlayerWeaponDeckList[0]);
        var weapon = battle.Hero.PlayerWeaponManager.PlayerWeaponInformationList[0].Weapon!;
        weapon.AbilityManager.SpecialAttackManager!.AddSpecialAttack(new CommonSpecialAttackData(0.1f, SpecialAttackType.WaitShortening, null, 9999, 9999, _ => uses++));
        battle.Clear();
        battle.Run(60);
        Assert.Equal(0, uses);
    }

    [Theory]
    [InlineData(Key.One, 0, 100)]
    [InlineData(Key.Two, 1, 50)]
    public void A_key_strikes_the_move_whose_number_it_has(Key key, int expected, int left)
    {
        battle.Run(60);
        // Enough for either move: the first leaves 100 and the second 50, so the points show which
        // one was struck and that it was paid once.
        Moves.TechnicalAttackPoint = 150;
        InputFeed.Press(key, true);
        battle.Run(2);
        InputFeed.Press(key, false);
        battle.Run(2);
        Assert.Equal(expected, Moves.TechnicalAttackOperationDataList.ToList().FindIndex(move => move.IsOperation));
        Assert.Equal(left, Moves.TechnicalAttackPoint);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_finger_that_slides_off_a_button_steers_the_hero_and_the_next_one_presses_it(bool isHiddenMeanwhile)
    {
        battle.Run(60);
        // Enough for exactly one press, so a wrong one while sliding would leave nothing for the
        // last.
        Moves.TechnicalAttackPoint = 50;
        var stick = battle.Manager.inputManager.InputPlayerController;
        InputFeed.Touch(1, new(961, 65));
        battle.Run();
        foreach (int x in new[] { 940, 900, 860 })
        {
            InputFeed.MoveTouch(1, new(x, 65));
            battle.Run();
        }
        // The finger began on the button, but now it holds the stick fully to the left.
        Assert.Equal((true, -1), (stick.IsTouch, stick.GetControllVector().X));
        // The flag reads the parameter through the lambda, so setting it to false further down
        // shows the buttons again.
        buttons.IsButtonInactiveFlag.SetReference(() => isHiddenMeanwhile);
        battle.Run();
        InputFeed.EndTouch(1, new(860, 65));
        battle.Run(2);
        // Lifting the finger frees the stick and must not count as a press, even if the button is
        // hidden at that moment.
        Assert.Equal((false, 50), (stick.IsTouch, Moves.TechnicalAttackPoint));
        isHiddenMeanwhile = false;
        battle.Run();
        Press();
        Assert.Equal(0, Moves.TechnicalAttackPoint);
    }

    /// <summary>As when the last foe falls to a hero who stands in the gate.</summary>
    [Fact]
    public void A_button_that_was_hidden_while_its_glow_burst_out_glows_like_any_other()
    {
        battle.Run(60);
        Moves.TechnicalAttackPoint = 50;
        // Two steps are enough for the glow to begin, but not to finish, before the buttons are
        // hidden.
        battle.Run(2);
        buttons.IsButtonInactiveFlag.SetReference(static () => true);
        battle.Run(2);
        buttons.IsButtonInactiveFlag.SetReference(static () => false);
        battle.Run(20);
        var glow = Buttons()[0].Object.GetBelow<CanvasFigure>()!;
        // The glow must have reached its full size and opacity, not have stayed where the hiding
        // caught it.
        Assert.Equal((true, 4.05f, 1), (glow.Object.IsActive, glow.Object.LocalScale.X, glow.Color.A));
    }

    List<TechnicalAttackButton> Buttons()
    {
        var found = new List<TechnicalAttackButton>();
        buttons.Object.CollectBelow(found);
        // Buttons without a move are left out, so the index equals that of the move.
        return found.FindAll(button => button.TechnicalAttackOperationData != null);
    }

    /// <summary>The first of two stands here.</summary>
    void Press() => battle.Tap(961, 65);
}
