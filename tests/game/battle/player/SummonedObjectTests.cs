/*
 * Drives a time bomb, a wave, a water god and a scarecrow through a ShotField and checks where
 * they go, whom they hit and when they end. Each test takes an object from the field, starts it
 * with SetStatus, advances the field with Run and then reads the object and the hits its targets
 * recorded. The step counts belong to the expectations, so a change in timing shows up here.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class SummonedObjectTests : IDisposable
{
    readonly ShotField field = new();

    public void Dispose() => field.Dispose();

    [Fact]
    public void A_time_bomb_bounces_lands_and_explodes_when_its_fuse_is_over()
    {
        var (near, far) = (field.Add(new(2.4f, 1.2f)), field.Add(new(3.2f, 1.2f)));
        var bomb = field.Take<TimeBombObject>();
        // Off the left wall and down to the floor.
        bomb.SetStatus(20, new(1.2f, 1.5f), new(-3, 0), 4, 1.5f);
        field.Run(60);
        var place = bomb.Position;
        Assert.InRange(place.X, 1.2f, 2.6f);
        Assert.InRange(place.Y, 0.64f + 0.15f, 0.64f + 0.21f);
        // A fuse of 1.5 seconds is 75 steps at 50 a second. After 60 + 14 = 74 steps the bomb
        // still lies where it landed and has hurt nobody; the next two steps take in the
        // explosion.
        field.Run(14);
        Assert.Equal((place, 0), (bomb.Position, near.Hits.Count));
        field.Run(2);
        // The force falls with the distance from the bomb: a target half a unit away gets 1.5.
        Assert.Equal(2 - Vector2.Distance(near.Center, place), Assert.Single(near.Hits).Force, 4);
        Assert.True(Assert.Single(far.Hits).Force < near.Hits[0].Force);
        field.Run(50);
        Assert.Equal((false, 1), (bomb.IsUse, near.Hits.Count));
    }

    [Fact]
    public void A_wave_pushes_enemies_away_and_wipes_out_what_flies_at_the_hero()
    {
        var enemy = field.Add(new(3, 2));
        var (near, far, own) = (Fly(new(3, 2.5f), AttackerType.Player), Fly(new(6, 2.5f), AttackerType.Player), Fly(new(2, 3), AttackerType.Enemy));
        field.Run();
        field.Take<WaveMotion>().SetStatus(7, field.Hero.Center, 4);
        // No step is run after SetStatus, so the wave has to destroy the near shot at once. The
        // far one is out of reach, and the third is spared because it's aimed at enemies.
        Assert.Equal((true, false, false), (near.IsDestroy, far.IsDestroy, own.IsDestroy));
        field.Run(5);
        Assert.Equal((7, 4 * 2 / 3f - 1), (Assert.Single(enemy.Hits).Damage, enemy.Hits[0].Force));
    }

    [Fact]
    public void A_water_god_strikes_once_after_it_has_waited()
    {
        var enemy = field.Add(new(5, 1.5f));
        field.Take<WaterGod>().SetStatus(7, new(5, 0.64f), 0);
        field.Run(110);
        Assert.Empty(enemy.Hits);
        field.Run(80);
        Assert.Equal(Attribute.Water, Assert.Single(enemy.Hits).Attribute);
        Assert.Empty(field.Units.BattleUnitList);
        var god = field.Take<WaterGod>();
        // HoldBack is refused and Almighty accepted, here by a god that was taken but not started.
        Assert.False(god.Cancelout(CanceloutLevel.HoldBack));
        Assert.True(god.Cancelout(CanceloutLevel.Almighty));
    }

    [Fact]
    public void A_scarecrow_falls_onto_a_platform_and_fades()
    {
        var scarecrow = field.Take<ScarecrowObject>();
        scarecrow.SetStatus(1, new(8, 5.4f));
        field.Run(35);
        Assert.Equal(4.48f, scarecrow.Position.Y, 2);
        Assert.Equal(0.6f, scarecrow.SpriteRenderer.Color.A, 2);
        field.Run(16);
        Assert.False(scarecrow.IsUse);
    }

    EnemyShotObject Fly(Vector2 position, AttackerType target)
    {
        var ball = field.Units.GetBattleUnit<EnemyShotObject>(field.Hero, target)!;
        ball.Position = position;
        ball.SetStatus(default, 0, 1, 1, 0, true, false, false, 9, Attribute.None);
        return ball;
    }
}
