/*
 * Checks the shots of the hero one kind at a time: when they hit, whom, how often and when they
 * end. Two enemies and a friend stand close together, and their callbacks append names to one
 * string, which shows both the order and the number of hits. Tests often move a dummy between two
 * runs to see whether a shot still hurts latecomers. A step lasts 0.02 seconds.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class ShotTests : IDisposable
{
    readonly ShotField room = new();
    readonly TargetDummy near, far, friend;
    string hits = "";

    public ShotTests()
    {
        (near, far, friend) = (room.Add(new(5, 3)), room.Add(new(6, 3)), room.Add(new(5.5f, 3.4f), AttackerType.Player));
        near.Received = _ => hits += "near ";
        far.Received = _ => hits += "far ";
        friend.Received = _ => hits += "friend ";
    }

    public void Dispose() => room.Dispose();

    [Fact]
    public void All_touched_in_a_step_are_hit_together_the_nearest_first_and_never_friends()
    {
        var shot = room.Take<ShotObject>();
        shot.SetStatus(10, new(4.4f, 3), default);
        // Large enough to touch the three dummies together. The friend stands between the two
        // enemies in distance, so its name would show up in the middle.
        shot.Object.LocalScale = new(12);
        // While time is stopped, steps pass but touching has no effect. The hits come only once it
        // runs again.
        room.Hub.Time.GameStop(room.Hero.Object);
        room.Run(3);
        Assert.Equal("", hits);
        room.Hub.Time.ResetTimeScale(room.Hero.Object);
        room.Run(3);
        Assert.Equal("near far ", hits);
        Assert.False(shot.IsRunning);
    }

    [Fact]
    public void A_sniper_hits_who_is_there_when_the_shot_falls_by_its_own_clock()
    {
        var shot = room.Take<SniperShot>();
        shot.SetStatus(10, near.Position, 1);
        // At half speed the fall of one second takes two, or 100 steps, so nothing may happen in
        // the first 99.
        shot.AddTimeScale(this, new(false, new(() => 0.5f), 0));
        room.Run(99);
        Assert.Equal("", hits);
        room.Run(2);
        // The shot has fallen by now, so whoever comes to its place later is spared.
        far.Position = near.Position;
        room.Run(300);
        Assert.Equal("near ", hits);
        Assert.Equal(0, room.Units.GetUseCount(BattleUnitType.SniperShot));
    }

    [Fact]
    public void A_sniper_whose_aim_is_wiped_out_takes_the_next_one()
    {
        var specials = new SpecialAttackManager();
        // The search is replaced by one that finds the near dummy every time.
        specials.Initialize(1, new(() => room.Hero.Center), room.Hero, SpecialAttackInvokeType.Character, (_, _, _, _) => near);
        var sniper = new SniperShotSpecialAttackData(1, 1, AttackerType.Enemy, null, attackCount: 3);
        specials.AddSpecialAttack(sniper);
        for (int shot = 2; shot >= 0; shot--)
        {
            // Updated by hand, as the manager is not part of the room and room.Run wouldn't reach
            // it.
            specials.Update(Time.StepLength);
            specials.Update(Time.StepLength);
            Assert.Equal(shot, sniper.AttackCount);
            // Wipes out the aim just taken. The next round must use up another of the three
            // attacks, so the count goes 2, 1, 0 instead of waiting for the lost one.
            room.Units.DestroyTermsObject(static _ => true, CanceloutLevel.HoldBack);
        }
    }

    [Fact]
    public void A_spark_leaps_to_all_but_those_it_knows()
    {
        var known = new List<ISoldierUnit> { near };
        room.Take<SparkShot>().SetStatus(known, 5, 4, near.Position);
        room.Run(5);
        Assert.Equal("far ", hits);
        Assert.False(far.Hits[0].IsEffect);
        // The spark writes whom it hits into the caller's own list, so whoever shares the list
        // knows them too.
        Assert.Equal([near, far], known);
    }

    [Fact]
    public void A_slash_hits_in_one_step_at_its_distance()
    {
        var slash = room.Take<SlashingObject>();
        slash.SetStatus(10, new(3, 3), 1.4f, 0, 1.2f);
        // 3 + 1.4 + half of 1.2 = 5: the slash begins at its distance and its middle lies half a
        // width further.
        Assert.Equal(5, slash.Position.X, 4);
        room.Run();
        // Until now it stood out of reach at 6. The slash is still seen but hurts nobody any more.
        far.Position = near.Position;
        room.Run(60);
        Assert.Equal("near ", hits);
    }

    [Fact]
    public void Balls_widen_as_they_fly_and_hit_again_after_half_a_second()
    {
        var balls = room.Take<DoubleBallObject>();
        // The near dummy's edge is 0.55 away, out of reach for balls 0.3 wide. Only their growth
        // to 3 brings them to it.
        balls.Position = near.Position - new Vector2(0.8f, 0);
        balls.SetStatus(default, 10, false, 3, Attribute.Dark, AbilityManager.NoneData, false);
        room.Run(10);
        Assert.Equal("", hits);
        Assert.Equal(0.3f, balls.boxCollider2D.Size.X, 4);
        room.Run(140);
        Assert.Equal(3, balls.boxCollider2D.Size.X, 4);
        Assert.InRange(near.Hits.Count, 3, 5);
    }

    [Fact]
    public void A_saw_bounces_off_walls_and_cuts_every_fifth_step()
    {
        var saw = room.Take<SawObject>();
        saw.SetStatus(near.Position, default, 10, 0.6f, 9);
        room.Run(51);
        // Cuts in steps 1, 6, 11 and so on to 51, which makes 11.
        Assert.Equal(11, near.Hits.Count);
        saw.SetStatus(new(8, 3), new(5, 5), 10, 0.6f, 2);
        room.Run(90);
        // In 1.8 seconds at 5 units a second it would go 9 units each way without the walls. The
        // limits lie a little inside of them.
        Assert.True(saw.Position.X is > 0.9f and < 9.4f && saw.Position.Y is > 0.9f and < 5.5f);
        // Now 2.2 seconds have passed, more than the 2 given.
        room.Run(20);
        Assert.False(saw.IsRunning);
    }

    [Fact]
    public void Missiles_turn_to_their_target_and_burst_once_on_all_they_touch()
    {
        far.Position = near.Position;
        // Starts towards 180 degrees, away from the dummies, so it has to turn round to hit.
        room.Take<MissileObject>().SetStatus(new(3.5f, 1.5f), 180, 2, 0, 10, 0, 5);
        room.Run(250);
        Assert.Equal("near far ", hits);
    }

    [Fact]
    public void A_wisp_winds_its_way_out_through_everything()
    {
        // The wisp gains 0.04 units and 4 degrees a step, so after 30 steps it is 1.2 away at 120
        // degrees, where this dummy waits.
        near.Position = new Vector2(4, 3) + 1.2f * BattleUtility.GetVector(120);
        var wisp = room.Take<OgreFireObject>();
        wisp.SetStatus(new(4, 3), 0, -1, 10);
        room.Run(10);
        Assert.Equal(new Vector2(4, 3) + 0.4f * BattleUtility.GetVector(40), wisp.Position, new Near());
        room.Run(320);
        Assert.False(wisp.IsRunning);
        Assert.Equal(Attribute.Fire, near.Hits[0].Attribute);
    }

    [Fact]
    public void A_spike_flies_lands_and_hurts_whoever_stands_on_it()
    {
        near.Position = new(4.6f, 0.8f);
        var spike = room.Take<CaltropObject>();
        spike.SetStatus(10, 4, new(3, 2), new(2, 1));
        room.Run(60);
        // The ground's top is at 0.64, and the spike rests 0.08 above it.
        Assert.Equal(0.64f + 0.08f, spike.Position.Y, 3);
        var landed = spike.Position;
        // Forgets hits from the flight, so that the four below come from standing on the spike.
        near.Hits.Clear();
        near.Position = landed;
        room.Run(101);
        Assert.Equal((landed, 4), (spike.Position, near.Hits.Count));
        room.Run(60);
        Assert.False(spike.IsRunning);
    }

    [Fact]
    public void A_thrown_spike_turns_in_each_picture()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var spike = room.Take<CaltropObject>();
        spike.SetStatus(10, 4, new(3, 2), new(2, 1));
        room.Run(9);
        for (int frame = 0; frame < 20; frame++)
        {
            // YX is the part of the drawn matrix that changes with the turn. It must differ in
            // each frame, also in those without a step.
            float last = spike.SpriteRenderer.Object.Place.Drawn.YX;
            room.Run();
            Assert.NotEqual(last, spike.SpriteRenderer.Object.Place.Drawn.YX, 1e-4f);
        }
    }

    sealed class Near : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 1e-4f;
        /// <summary>
        /// Vectors within the tolerance count as equal and must share a hash, so one value serves
        /// them all.
        /// </summary>
        public int GetHashCode(Vector2 vector) => 0;
    }
}
