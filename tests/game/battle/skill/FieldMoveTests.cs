/*
 * Checks that time stops, slowdowns and warps undo what they did to enemies, sounds and hero,
 * whether they run out, are cleared, or the battle is left. The moves are added to the hero's
 * SpecialAttackManager in a PlayedBattle and given long times where something else than the clock
 * has to end them. Add builds the two moves that act on time.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Moves that change the field or take the hero away must give everything back, however they end.</summary>
[Collection("game")]
public sealed class FieldMoveTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// Looked up anew on each use, so after a new beginning it's the first enemy of the current
    /// list.
    /// </summary>
    EnemyObject Foe => battle.Manager.enemyManager.EnemyList[0];

    [Theory]
    [InlineData(SpecialAttackType.TimeStop, 0)]
    [InlineData(SpecialAttackType.Slow, 0.4f)]
    public void Time_goes_on_when_the_move_ends_or_its_owner_is_cleared(SpecialAttackType type, float expected)
    {
        // 0.1 seconds are five steps: the move still works after two and is over after eight.
        Add(type, 0.1f);
        battle.Run(2);
        Assert.Equal(expected, Foe.LocalTimeScale);
        Assert.Equal(1, battle.Hero.LocalTimeScale);
        battle.Run(6);
        Assert.Equal(1, Foe.LocalTimeScale);

        Add(type, 9);
        battle.Run(2);
        Assert.Equal(expected, Foe.LocalTimeScale);
        battle.Hero.SpecialAttackManager!.Clear();
        // No step runs after Clear, so clearing itself has to give the enemy its normal time back.
        Assert.Equal(1, Foe.LocalTimeScale);
    }

    [Theory]
    [InlineData(SpecialAttackType.TimeStop, SeDefine.TimeStop)]
    [InlineData(SpecialAttackType.Slow, SeDefine.TimeSlow)]
    public void A_move_that_ended_with_its_floor_isnt_heard_again_on_the_next(SpecialAttackType type, SeDefine sound)
    {
        Add(type, 99);
        battle.Run(2);
        Assert.True(BattleUtility.I.Sound.IsPlaySe(sound));
        // The sound is silenced by hand first. If it's heard again after the floor was left, a
        // move that still lives must have started it.
        BattleUtility.I.Sound.StopSe(sound);
        battle.Leave();
        battle.Run(5);
        Assert.False(BattleUtility.I.Sound.IsPlaySe(sound));
    }

    [Fact]
    public void A_warp_that_is_broken_off_leaves_the_hero_there()
    {
        var hero = battle.Hero;
        var warp = new WarpSpecialAttackData(null, 9);
        hero.SpecialAttackManager!.AddSpecialAttack(warp);
        battle.Run(2);
        Assert.Equal((true, false), (hero.IsHide, hero.PolygonCollider2D.Enabled));
        hero.PlayerReset();
        Assert.Equal((false, true, true), (hero.IsHide, hero.PolygonCollider2D.Enabled, hero.SkeletonAnimation.MeshRenderer.Enabled));
        // The warp had nearly all of its 9 seconds left, so these steps show that the reset ended
        // it for good.
        battle.Run(5);
        Assert.False(hero.AbilityManager.IsWarpMove());
    }

    [Fact]
    public void A_tap_ends_a_warp_but_not_inside_a_wall()
    {
        var hero = battle.Hero;
        var start = hero.Center;
        hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 9));
        battle.Run(2);
        // Half a unit below the centre of a hero on the ground there is no room for him, so he has
        // to stay hidden and the warp goes on.
        hero.AbilityManager.SetWarpPosition(start with { Y = start.Y - 0.5f });
        battle.Run(2);
        Assert.True(hero.IsHide);
        var wanted = start + new System.Numerics.Vector2(0, 0.5f);
        hero.AbilityManager.SetWarpPosition(wanted);
        battle.Run(1);
        Assert.False(hero.IsHide);
        Assert.Equal(wanted.X, hero.Center.X, 2);
        // These 60 steps are 1.2 seconds, far less than the 9 given, so it's the tap that ended
        // the warp.
        battle.Run(60);
        Assert.False(hero.AbilityManager.IsWarpMove());
    }

    [Fact]
    public void A_battle_can_be_left_while_moves_run()
    {
        // Some errors occur even without moves, so their usual number is taken first and compared
        // with the one while four moves run.
        int usual = Leave();
        Add(SpecialAttackType.TimeStop, 99);
        Add(SpecialAttackType.Slow, 99);
        battle.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 99));
        battle.Hero.SpecialAttackManager!.AddSpecialAttack(new ShadowShiftSpecialAttackData(null, 99));
        battle.Run(3);
        // Leave is evaluated before Foe, so the time scale belongs to an enemy after the new
        // beginning.
        Assert.Equal((usual, 1), (Leave(), Foe.LocalTimeScale));
    }

    /// <summary>Gives the number of errors; some sounds are missing here.</summary>
    int Leave()
    {
        Log.ResetErrors();
        battle.Begin();
        return Log.ErrorCount;
    }

    /// <summary>
    /// Any type other than TimeStop becomes a slowdown to 0.4, the value the first test expects.
    /// </summary>
    void Add(SpecialAttackType type, float time) => battle.Hero.SpecialAttackManager!.AddSpecialAttack(
        type == SpecialAttackType.TimeStop ? new TimeStopSpecialAttackData(null, time) : new SlowSpecialAttackData(null, 0.4f, time));
}
