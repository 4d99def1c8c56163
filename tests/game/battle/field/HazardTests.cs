/*
 * Puts one hazard or obstacle at a time near the hero and checks how it hurts, throws or blocks
 * him. Place builds the gimmick through the manager, as a floor would, from a kind, an offset from
 * the hero's feet and up to three numbers whose meaning depends on the kind. Enemies are cleared
 * beforehand, so that lost hit points and sudden movement come from the gimmick alone.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class HazardTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public HazardTests() => battle.Clear();

    public void Dispose() => battle.Dispose();

    int Damage => battle.Hero.MaxHitPoint - battle.Hero.NowHitPoint;

    [Fact]
    public void Thorns_hurt_by_the_strength_of_the_floor()
    {
        // Place has set the rate to 1. Raising it to 1.5 makes 15 of the damage of 10.
        Place(GimmickType.Needle, Vector2.Zero, 10).RateAttack = 1.5f;
        battle.Run(2);
        Assert.Equal(15, Damage);
    }

    [Fact]
    public void A_log_turns_and_hurts_once_a_touch_and_waits_while_nobody_may_play()
    {
        // The first number is the turn in degrees a second and the second the damage. In 50 frames
        // the log gets through about 90 degrees, and staying in touch with it doesn't hurt again.
        var rod = Place(GimmickType.RollingRod, new(0, 0.5f), 90, 12);
        battle.Run(50);
        Assert.Equal(90, rod.Object.Rotation, 3f);
        Assert.Equal(12, Damage);
        // From here the angle has to stay exactly the same, not just nearly.
        battle.Manager.gimmickManager.SetGimmickAction(false);
        float before = rod.Object.Rotation;
        battle.Run(20);
        Assert.Equal(before, rod.Object.Rotation);
    }

    /// <summary>He stands two units beside its middle: the usual one has ended by then.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 12)]
    public void Some_logs_are_longer(float times, int damage)
    {
        Place(GimmickType.RollingRod, new(2, 0.5f), 0, 12, times);
        battle.Run(2);
        Assert.Equal(damage, Damage);
    }

    [Fact]
    public void A_ball_hits_from_the_end_of_its_arm_and_throws_the_hero_away()
    {
        // The middle stands 1.1 units to the left of the hero, and only the ball at the end of the
        // arm reaches him. The first frame brings it to his place and the second one hits.
        var ball = (RollingIronBall)Place(GimmickType.RollingIronBall, new(-1.1f, 0.4f), 0, 12, 10);
        battle.Run(1);
        Assert.Equal(battle.Hero.Position.X, ball.AttackPosition.X, 0.2f);
        battle.Run(1);
        Assert.Equal(12, Damage);
        Assert.True(battle.Hero.IsHitback);
    }

    /// <summary>
    /// Turns run anticlockwise, so a mushroom that looks up at 0 looks left at 90.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(90, -1, 0)]
    public void A_mushroom_throws_the_hero_where_it_looks(float turn, float x, float y)
    {
        Place(GimmickType.JumpPad, Vector2.Zero, 30).Object.Rotation = turn;
        battle.Run(1);
        // Only the direction counts here, so the strength of the throw is taken out.
        var way = Vector2.Normalize(battle.Hero.Hitback);
        Assert.Equal(x, way.X, 0.05f);
        Assert.Equal(y, way.Y, 0.05f);
    }

    [Fact]
    public void A_stone_blocks_the_way_until_it_is_broken()
    {
        var stone = (Stone)Place(GimmickType.Stone, new(0.7f, 0), 10);
        battle.Press(Engine.Key.Right, true);
        battle.Run(100);
        Assert.True(battle.Hero.Position.X < stone.Position.X, "He walked through it.");
        // 9.9 of 10 must not break the stone: what is left counts as 1, and one more point is
        // needed.
        stone.ReceiveAttack(9.9f);
        Assert.Equal(1, stone.hitPoint);
        stone.ReceiveAttack(1);
        // A bud waits a little further on.
        battle.Run(8);
        battle.Press(Engine.Key.Right, false);
        battle.Run(90);
        Assert.True(battle.Hero.Position.X > stone.Position.X, "It still blocks.");
        Assert.DoesNotContain(stone, battle.Manager.gimmickManager.GimmickObjectList);
    }

    /// <param name="way">From the hero's feet.</param>
    GimmickObject Place(GimmickType type, Vector2 way, params ReadOnlySpan<float> values)
    {
        // The first number is read without a check, so callers have to give at least one; the
        // other two count as 0 when they are left out.
        var place = battle.Hero.Position + way;
        var manager = battle.Manager.gimmickManager;
        var gimmick = manager.GimmickSetting(
            new() { Type = (int)type, PosX = place.X, PosY = place.Y, CommonOne = values[0], CommonTwo = values.Length > 1 ? values[1] : 0, CommonThree = values.Length > 2 ? values[2] : 0 },
            battle.Stage.FloorData)!;
        // The tables of this world say nothing.
        gimmick.RateAttack = 1;
        manager.AddGimmickObject(gimmick);
        return gimmick;
    }
}
