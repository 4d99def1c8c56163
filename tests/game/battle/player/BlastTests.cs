/*
 * Sets off bombs, gas and shells near dummies that note their hits, and checks force, chances,
 * duration and what can cancel them. Blasts come from the pools of `room` by `Take`, are given
 * their values by `SetStatus`, and then act while `room.Run` steps the game. The constructor
 * places `target` at (5, 3) before each test, so it is the first of the targets, and further ones
 * follow in the order in which they are added.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Gallery;

[Collection("game")]
public sealed class BlastTests : IDisposable
{
    readonly ShotField room = new();
    readonly TargetDummy target;

    public BlastTests() => target = room.Add(new(5, 3));

    public void Dispose() => room.Dispose();

    [Fact]
    public void A_bomb_throws_back_the_harder_the_nearer()
    {
        var rim = room.Add(new(6.2f, 3));
        var blast = room.Take<BombExplosion>();
        blast.Position = target.Position;
        blast.SetStatus(10, 2, Attribute.Fire, AbilityManager.NoneData);
        room.Run(60);
        // At the centre the force is 1; at 1.2 from it nothing is left of it, yet the damage is
        // still the full 10.
        Assert.Equal((1, 0, 10), (target.Hits[0].Force, rim.Hits[0].Force, rim.Hits[0].Damage));
        Assert.Equal((1, false), (target.Hits.Count, blast.IsRunning));
    }

    [Fact]
    public void What_a_dead_enemy_leaves_waits_until_it_is_gone_and_its_place_decides_the_chances()
    {
        for (int i = 1; i < 4; i++)
            room.Add(new(5 + i * 0.3f, 3));
        var bomb = room.Take<DeathBomb>(BattleUnitType.PoisonDeathBomb);
        bomb.Position = target.Position;
        bomb.SetStatus(0, new(ConditionType.Poison, 1, 0.1f), 4, 0.5f);
        room.Run(20);
        Assert.False(bomb.IsRunning);
        // Until this call the bomb just lies there, however many steps go by.
        bomb.Explosion(target);
        room.Run(60);
        var chances = new BattleRandom(800);
        // One number is drawn for each target in the order of the list, and whoever gets 0.5 or
        // less is hit. The same seed yields the same row of numbers, so the test can foretell the
        // hits; moving the bomb or reordering the targets would break that.
        Assert.Equal(room.Targets.Select(_ => chances.GetValue() <= 0.5f ? 1 : 0), room.Targets.Select(hit => hit.Hits.Count));
        Assert.Equal(0, room.Units.GetUseCount(BattleUnitType.PoisonDeathBomb));
        // A bomb that has gone off and is back in its pool must ignore a second call.
        bomb.Explosion(target);
        Assert.False(bomb.IsRunning);
    }

    [Theory]
    [InlineData(CanceloutLevel.HoldBack, true)]
    [InlineData(CanceloutLevel.Almighty, false)]
    public void Blasts_withstand_all_but_the_strongest(CanceloutLevel level, bool withstands)
    {
        BaseAttackObject[] blasts = [room.Take<DeathBomb>(), room.Take<BombExplosion>(), room.Take<GasObject>(), room.Take<FreezeObject>(), room.Take<MegalithObject>()];
        // The tuple is evaluated from left to right, so `IsDestroy` is read after the attempt.
        // Both must agree: a blast that withstands reports false and lives on.
        Assert.All(blasts, blast => Assert.Equal((!withstands, !withstands), (blast.Cancelout(level), blast.IsDestroy)));
        Assert.True(room.Take<KunaiObject>().Cancelout(level));
    }

    [Fact]
    public void A_shell_passes_enemies_and_bursts_below_a_ceiling()
    {
        var above = room.Add(new(5, 5));
        var shell = room.Take<FireworksObject>();
        shell.SetStatus(new(5, 2), 10, 2.4f, 9);
        room.Run(20);
        // By now the shell is on its way up from (5, 2) past the target at (5, 3), which must not
        // set it off.
        Assert.Empty(target.Hits);
        room.Run(40);
        Assert.Equal(Attribute.Fire, Assert.Single(above.Hits).Attribute);
        // With a precision of 0 both sides are rounded to whole numbers, so any height that rounds
        // to 6 will do.
        Assert.Equal(5.6f, shell.Position.Y, 0);
        room.Run(60);
        Assert.False(shell.IsRunning);
    }

    [Fact]
    public void Gas_spreads_where_its_shot_ends_and_hurts_again_and_again()
    {
        var gas = room.Take<GasObject>();
        gas.SetStatus(new(4, 3), 0, 2, 10, 2, 5, 1.1f);
        room.Run(20);
        Assert.True(gas.SpriteRenderer.Enabled && target.Hits.Count == 0);
        // The target is moved into the flying shot, which ends it there: its picture vanishes and
        // the cloud takes over.
        target.Position = gas.Position;
        room.Run(2);
        Assert.False(gas.SpriteRenderer.Enabled);
        room.Run(60);
        Assert.Equal(3, target.Hits.Count);
        room.Run(60);
        Assert.False(gas.IsRunning);
        // The pool returns the same object, so it must have its picture back and its cloud
        // switched off before it flies again.
        var again = room.Take<GasObject>();
        again.SetStatus(new(8, 3), 0, 0, 10, 2, 5, 1);
        Assert.Same(gas, again);
        Assert.True(again.SpriteRenderer.Enabled && !again.gasCircleCollider2D.IsRunning);
    }
}
