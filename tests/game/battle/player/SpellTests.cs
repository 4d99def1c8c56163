/*
 * Checks the larger spells: meteor, thunder, frost, needle, boulder and dragon. Each test takes a
 * unit from the room, sets its status, runs steps of 0.02 seconds and looks at the hits the
 * dummies have gathered. Many go on running after the hit, to show that it isn't repeated and that
 * the unit ends by itself.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Gallery;

[Collection("game")]
public sealed class SpellTests : IDisposable
{
    readonly ShotField room = new();

    public void Dispose() => room.Dispose();

    /// <summary>
    /// A second hit would show as another number after a plus, so comparing the text checks the
    /// number of hits too.
    /// </summary>
    static string Damages(TargetDummy target) => string.Join('+', target.Hits.Select(hit => hit.Damage));

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_meteor_bursts_on_the_first_it_meets_and_hits_all_in_its_blast_once(bool isWallIgnore, int hits)
    {
        // It comes through the ceiling.
        var (aim, beside, away) = (room.Add(new(5, 1)), room.Add(new(5.8f, 1)), room.Add(new(8, 1)));
        var meteor = room.Take<MeteorObject>();
        meteor.SetStatus(aim.Position, 10, isWallIgnore, 2, Attribute.Fire, AbilityManager.NoneData, false);
        // It starts 6.5 to the left and above, at a height of 7.5, beyond the ceiling at 5.76.
        // Unless it ignores walls, it ends there and hits nobody.
        Assert.Equal(aim.Position + new Vector2(-6.5f, 6.5f), meteor.Position);
        room.Run(100);
        Assert.Equal((hits, hits, 0), (aim.Hits.Count, beside.Hits.Count, away.Hits.Count));
        Assert.False(meteor.IsRunning);
    }

    [Fact]
    public void Thunder_strikes_only_those_who_are_there_at_once()
    {
        var (there, late) = (room.Add(new(5, 1)), room.Add(new(8, 1)));
        var thunder = room.Take<ThunderObject>();
        thunder.SetStatus(there.Position, 10, 0.8f, Attribute.Light, AbilityManager.NoneData, true);
        room.Run(3);
        // Comes into the thunder while it is still to be seen, but after it has struck.
        late.Position = there.Position;
        room.Run(60);
        Assert.Equal((1, 0), (there.Hits.Count, late.Hits.Count));
        Assert.False(thunder.IsRunning);
    }

    [Fact]
    public void A_beam_of_frost_loses_a_share_with_each_it_passes_and_ends_only_once()
    {
        // Added out of order, so the damage must follow the way of the beam and not the order of
        // creation.
        var (second, first, third) = (room.Add(new(4.5f, 3)), room.Add(new(3.5f, 3)), room.Add(new(6, 3)));
        int ended = 0;
        var beam = room.Take<FreezeObject>();
        beam.Position = new(2, 3);
        beam.SetStatus(first.Position, 90, 0.4f, Attribute.Water, AbilityManager.NoneData, () => ended++, false);
        room.Run(70);
        // The damage is divided by the place in the row: 90 / 1, 90 / 2, 90 / 3.
        Assert.Equal("90, 45, 30", $"{Damages(first)}, {Damages(second)}, {Damages(third)}");
        Assert.Equal((1, false), (ended, beam.IsRunning));
        beam = room.Take<FreezeObject>();
        beam.SetStatus(first.Position, 90, 0.4f, Attribute.Water, AbilityManager.NoneData, () => ended++, false);
        // Ended from outside without the callback, so the count stays at 1, even after the time in
        // which the beam would have ended.
        beam.ForcedTermination(isCallback: false);
        room.Run(70);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_needle_waits_falls_and_shatters()
    {
        var target = room.Add(new(5, 1));
        var needle = room.Take<IceNeedleObject>();
        needle.SetStatus(10, 5, 0.5f);
        float top = needle.Position.Y;
        // 0.48 seconds, just short of the half second it hangs in the air.
        room.Run(24);
        Assert.Equal(top, needle.Position.Y);
        room.Run(60);
        Assert.Equal(Attribute.Water, Assert.Single(target.Hits).Attribute);
        float height = needle.Position.Y;
        room.Run(5);
        // After the hit the needle stays where it broke until it is gone.
        Assert.Equal(height, needle.Position.Y);
        room.Run(60);
        Assert.False(needle.IsRunning);
    }

    [Fact]
    public void A_boulder_rolls_over_enemies_and_breaks_at_the_wall()
    {
        var target = room.Add(new(5, 0.9f));
        var boulder = room.Take<MegalithObject>();
        boulder.SetStatus(new(2, 1.1f), 1, 10, 1);
        room.Run(100);
        // Its width of 1 keeps the middle 0.5 above the ground at 0.64.
        Assert.Equal(0.64f + 0.5f, boulder.Position.Y, 1);
        Assert.InRange(boulder.Position.X, 5.5f, 7.5f);
        // It has rolled past the target at 5, and touching it for several steps made only one hit.
        Assert.Equal((1, 10), (target.Hits.Count, target.Hits[0].Damage));
        room.Run(100);
        // The wall is at 9.6, so with half its width of 0.5 the boulder stops near 9.1.
        Assert.InRange(boulder.Position.X, 8.9f, 9.3f);
        room.Run(60);
        Assert.False(boulder.IsRunning);
    }

    [Fact]
    public void A_boulder_rolls_over_hostile_shots_and_breaks_on_another_boulder()
    {
        var enemy = room.Add(new(8, 5));
        var boulder = room.Take<MegalithObject>();
        boulder.SetStatus(new(2, 1.1f), 1, 10, 1);
        var shot = room.Units.GetBattleUnit<ShotObject>(enemy, AttackerType.Player)!;
        shot.SetStatus(1, boulder.Position, default);
        var beam = room.Units.GetBattleUnit<FreezeObject>(enemy, AttackerType.Player)!;
        beam.Position = boulder.Position;
        room.Run(2);
        // The boulder crushes the shot but lets the beam live. A boulder that breaks switches its
        // collider off at once, so an enabled one means it is whole.
        Assert.Equal((false, true, true), (shot.IsRunning, beam.IsRunning, boulder.Collider2D.Enabled));
        // A hostile boulder that rolls to the left, towards the first.
        room.Units.GetBattleUnit<MegalithObject>(enemy, AttackerType.Player)!.SetStatus(boulder.Position + new Vector2(1.5f, 0), -1, 10, 1);
        room.Run(3);
        Assert.False(boulder.Collider2D.Enabled);
    }

    /// <summary>Its stones fall down, however far it has rolled; its face would leap.</summary>
    [Fact]
    public void The_face_of_a_boulder_is_gone_as_soon_as_it_breaks()
    {
        var boulder = room.Take<MegalithObject>();
        boulder.SetStatus(new(2, 1.1f), 1, 10, 1);
        var face = boulder.skeletonAnimation.GetBone("Whole")!;
        float turn = 0;
        // Runs until the break, at most 6 seconds. Turn keeps the rotation from just before the
        // last step.
        for (int i = 0; i < 300 && boulder.Collider2D.Enabled; i++)
        {
            (turn, float seen) = (boulder.Object.Rotation, face.Color.A);
            Assert.Equal(1, seen);
            room.Run(1);
        }
        // Breaking sets another rotation in the same step. The face must be invisible by then, or
        // the leap would be seen.
        Assert.NotEqual(turn, boulder.Object.Rotation);
        Assert.Equal(0, face.Color.A);
    }

    [Fact]
    public void The_dragon_races_through_all_and_hits_again_after_a_second()
    {
        var target = room.Add(new(5, 3));
        var dragon = room.Take<DragonGod>();
        dragon.SetStatus(10, 3);
        // The room is 16 * 0.64 = 10.24 wide, so the dragon starts more than 2 units outside its
        // right edge.
        Assert.True(dragon.Position.X > 10.24f + 2);
        room.Run(72);
        Assert.Single(target.Hits);
        dragon.AddTimeScale(this, new(false, new(() => 0.1f), 0));
        // 500 steps are 10 seconds for the room but one for the dragon at a tenth of its speed.
        // The target stays on it throughout, so a single further hit shows that the pause between
        // hits runs by the dragon's own clock.
        for (int i = 0; i < 250; i++)
        {
            target.Position = dragon.Position;
            room.Run(2);
        }
        Assert.Equal(2, target.Hits.Count);
        dragon.RemoveTimeScale(this);
        room.Run(150);
        Assert.False(dragon.IsRunning);
    }
}
