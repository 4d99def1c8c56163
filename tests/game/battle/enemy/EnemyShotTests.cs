/*
 * Flies single enemy bullets through a small stage and checks what they hit, what stops them and
 * what they turn into. Fire takes a bullet from the unit list of the field, places it and gives it
 * a status; a case may then add an explosion, gas, a following attack or a reflection before
 * field.Run moves time on. Steps last 0.02 seconds, so 50 of them make one second. Hits are
 * gathered by the hero and the dummies, which the cases read afterwards.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class EnemyShotTests : IDisposable
{
    /// <summary>Attack 7 fires three ways, starting from 10 degrees.</summary>
    const string Attacks = """[{"a":7,"b":2,"c":1,"d":[1,10,1,1,1,10,3,30,1,0,0,1,9,0,2,0,0,0,0],"e":0,"f":0,"g":""}]""";

    readonly ShotField field = new(("EnemyAttack.json", Attacks));
    readonly TargetDummy enemy;

    /// <summary>
    /// The dummy owns the bullets that Fire makes, and it is also the one a reflected bullet has to
    /// find.
    /// </summary>
    public EnemyShotTests() => enemy = field.Add(new(8, 1));

    public void Dispose() => field.Dispose();

    /// <summary>
    /// At 2 units a second, 40 steps cover 1.6 units. The rising ball goes from 3.6 to 5.2 and the
    /// falling one takes the same stretch downwards, so only the direction decides whether the
    /// platform stops it.
    /// </summary>
    [Theory]
    [InlineData(0, 2, false, true)]
    [InlineData(0, -2, false, false)]
    [InlineData(0, -2, true, true)]
    [InlineData(-10, 0, false, false)]
    [InlineData(-10, 0, true, true)]
    public void Walls_stop_bullets_and_platforms_those_that_fall(float x, float y, bool isWallIgnore, bool passes)
    {
        var start = new Vector2(8, y > 0 ? 3.6f : 5.2f);
        var ball = Fire(start, new(x, y), isWallIgnore: isWallIgnore);
        field.Run(40);
        Assert.Equal(passes, ball.IsUse);
    }

    [Fact]
    public void A_bullet_hits_once_and_bullets_far_outside_are_dropped()
    {
        // The ball needs a quarter of a second for this unit, and the remaining steps would show a
        // second hit.
        var ball = Fire(field.Hero.Center + new Vector2(1, 0), new(-4, 0));
        field.Run(20);
        Assert.False(ball.IsUse);
        // Damage 5 and force 2 are the values that Fire gives to each ball.
        Assert.Equal((5, 2), (Assert.Single(field.Hero.Hits).Damage, field.Hero.Hits[0].Force));
        // The stage is 10.24 wide.
        var (near, far) = (Fire(new(20, 2), default, isWallIgnore: true), Fire(new(21, 2), default, isWallIgnore: true));
        field.Run();
        Assert.Equal((true, false), (near.IsUse, far.IsUse));
    }

    /// <summary>
    /// Both balls end at the crate, but only the one with isDestroy hands its damage of 5 to
    /// ReceiveAttack.
    /// </summary>
    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 0)]
    public void Obstacles_stop_bullets_and_are_struck_down_by_some(bool isDestroy, float damage)
    {
        // The crate is assembled by hand with a collider, the ground layer and the Gimmick tag, as
        // no gimmick manager sets it up here.
        var place = new SceneObject("Crate") { Position = new(4, 2), Tag = "Gimmick", Layer = Layer.GetLayerID(Layer.Ground) };
        place.Add<BoxCollider>();
        var crate = place.Add<Crate>();
        var ball = Fire(new(6, 2), new(-4, 0), isDestroy: isDestroy);
        field.Run(30);
        Assert.Equal((false, damage), (ball.IsUse, crate.Damage));
    }

    [Fact]
    public void Everybody_in_a_blast_is_pushed_by_his_own_distance()
    {
        var (near, far) = (field.Add(new(4.5f, 2), AttackerType.Player), field.Add(new(5.5f, 2), AttackerType.Player));
        // The ball stands still and bursts when its 0.1 seconds are over, so the blast begins at
        // its own place, 0.5 and 1.5 units beside the two targets.
        var ball = Fire(new(4, 2), default, existenceTime: 0.1f);
        ball.SetExplosion(4, 30);
        // The limit cuts the blast from 30 to 20 for both of them.
        ball.SetDamageUpperLimit(20);
        field.Run(20);
        // The push shrinks with the distance: 2 less 0.5 leaves 1.5 here, and 2 less 1.5 leaves
        // 0.5 for the far one.
        Assert.Equal((20, 1.5f), (Assert.Single(near.Hits).Damage, near.Hits[0].Force));
        Assert.Equal((20, 0.5f), (Assert.Single(far.Hits).Damage, far.Hits[0].Force));
    }

    [Fact]
    public void An_exploding_bullet_hurts_only_by_its_blast()
    {
        var ball = Fire(field.Hero.Center + new Vector2(0.5f, 0), new(-4, 0));
        ball.SetExplosion(2, 30);
        field.Run(20);
        // A direct hit would add a second entry with the usual damage of 5.
        Assert.Equal(30, Assert.Single(field.Hero.Hits).Damage);
    }

    [Theory]
    [InlineData(0, ConditionType.None)]
    [InlineData(1, ConditionType.Poison)]
    public void Gas_poisons_by_chance_and_goes_away(float chance, ConditionType expected)
    {
        var ball = Fire(field.Hero.Center + new Vector2(0.8f, 0), default, existenceTime: 0.1f);
        ball.SetGas(2, new(ConditionType.Poison, 10, 0.1f), gasInfiltrationTime: 0, chance);
        field.Run(60);
        // Even when the chance fails, the hit carries one condition entry, whose type is then
        // None.
        Assert.Equal(expected, Assert.Single(Assert.Single(field.Hero.Hits).ConditionDataList).ConditionType);
        Assert.Empty(field.Units.BattleUnitList);
    }

    [Fact]
    public void A_bullet_can_go_on_as_another_attack()
    {
        var ball = Fire(new(3, 1.5f), new(2, 0), existenceTime: 0.1f);
        var status = new Attacker(field, new(8, 3)).Status;
        // The attack is looked up by its id when the ball's time ends. The ball flies at 0
        // degrees, so the fan keeps its angles: 10, then 30 more, then 30 less, which is -20 or
        // 340.
        ball.SetShot(7, isDependsAttackDirection: true, status);
        field.Run(10);
        Assert.Equal([10, 40, 340], field.Units.BattleUnitList.Cast<EnemyShotObject>().Select(shot => MathF.Round(shot.AttackAngle)));
        // The three shots must go first, or the list below could not show that the unknown attack
        // 99 adds nothing.
        field.Units.AllBattleUnitUseEnd();
        Fire(new(3, 1.5f), new(0, 2), existenceTime: 0.1f).SetShot(99, isDependsAttackDirection: true, status);
        field.Run(10);
        Assert.Empty(field.Units.BattleUnitList);
    }

    [Fact]
    public void What_the_hero_throws_back_fights_for_him()
    {
        var ball = Fire(new(7, 1), new(-2, 0));
        field.Run();
        Assert.True(ball.edge.Enabled);
        // The ball was flying left towards the hero. From here on he is its owner, so it has to
        // pass over him and strike the dummy with the new damage and attribute.
        ball.Reflection(field.Hero, Attribute.Water, 3);
        Assert.False(ball.edge.Enabled);
        field.Run(40);
        Assert.Empty(field.Hero.Hits);
        Assert.Equal((3, Attribute.Water, field.Hero), (Assert.Single(enemy.Hits).Damage, enemy.Hits[0].Attribute, enemy.Hits[0].SoldierUnit));
    }

    [Fact]
    public void A_bouncing_bullet_keeps_its_speed_until_its_time_is_over()
    {
        // The floor turns only the vertical part round, so (3, -3) becomes (3, 3). After 30 steps
        // the ball lives on, and after 51 its one second has passed.
        var ball = Fire(new(3, 1.5f), new(3, -3), isBounding: true, existenceTime: 1);
        field.Run(30);
        Assert.True(ball.AttackVelocity.IsNear(new(3, 3)), ball.AttackVelocity.ToString());
        field.Run(21);
        Assert.False(ball.IsUse);
    }

    [Fact]
    public void A_homing_bullet_turns_even_when_it_flies_straight_at_its_target()
    {
        var dart = field.Units.GetBattleUnit<EnemyPursuingShotObject>(enemy, AttackerType.Player)!;
        // The target at (9, 3) lies exactly to the right, so flying straight at it means an angle
        // of 0.
        dart.Position = new(2, 3);
        dart.SetStatus(new(-1, 0), 1, 1, 100, new(() => new(9, 3)), 0, true, false, 9, Attribute.None);
        // Nobody sees it look the other way before its first step.
        Assert.Equal(180, dart.Object.Rotation, 3);
        dart.SetStatus(new(1, 0), 1, 1, 100, new(() => new(9, 3)), 0, true, false, 9, Attribute.None);
        field.Run();
        // It turns by 100 degrees a second, which is 2 degrees in a step, even though it was
        // already on course. The next step brings it back to 0.
        Assert.Equal(2, dart.AttackAngle, 3);
        field.Run();
        Assert.Equal(0, dart.AttackAngle, 3);
    }

    EnemyShotObject Fire(
        Vector2 position, Vector2 velocity, bool isWallIgnore = false, bool isBounding = false, bool isDestroy = false, float existenceTime = 9)
    {
        // The second argument names whom the bullet may hurt, and the first one who fires it.
        var ball = field.Units.GetBattleUnit<EnemyShotObject>(enemy, AttackerType.Player)!;
        ball.Position = position;
        ball.SetStatus(velocity, 0, 1, 5, 2, isWallIgnore, isDestroy, isBounding, existenceTime, Attribute.None);
        return ball;
    }

    /// <summary>
    /// Adds up what it is struck with, so that a case can tell no attack from a weak one.
    /// </summary>
    sealed class Crate : GimmickObject
    {
        public float Damage { get; private set; }

        public override GimmickType GimmickType => default;
        public override bool IsObstacle => true;

        public override void ReceiveAttack(float damage) => Damage += damage;
    }
}
