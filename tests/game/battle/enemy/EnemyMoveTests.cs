/*
 * Tests the ways enemies move: running, jumping, dashing, flying, fleeing and warping. Each stage
 * test builds an EnemyInField from a move pattern, its row of numbers and a stage drawn as
 * strings, places Enemy and arena.Target, and then advances the arena step by step while it
 * watches position, direction, velocity or animation. The rows are listed from top to bottom, one
 * character to a cell, so the top of the lowest row lies at the height Cell. Time is counted in
 * steps, 50 to the second. The last test needs no stage and checks how moves read and write their
 * parameters.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyMoveTests : IDisposable
{
    const float Cell = BattleField.Cell;

    EnemyInField? arena;

    public void Dispose() => arena?.Dispose();

    /// <summary>
    /// Read through arena each time, so it is the new enemy as soon as a test replaces its arena.
    /// </summary>
    EnemyObject Enemy => arena!.Enemy;

    /// <summary>Runs right until something happens at a ledge or a wall.</summary>
    [Theory]
    [InlineData("0 0 1 0 1 0 1", "          ", "#####     ", "##########", true)]
    [InlineData("0 0 1 0 0 0 1", "          ", "#####     ", "##########", false)]
    [InlineData("0 0 1 1 0 1", "     #    ", "     #    ", "##########", true)]
    [InlineData("0 0 1 1 0 1", "          ", "     #    ", "##########", true)]
    [InlineData("0 0 1 1 0 1", "      /#  ", "     /##  ", "##########", false)]
    public void Runners_turn_back_at_ledges_and_walls_but_not_at_slopes(string items, string top, string middle, string bottom, bool turns)
    {
        arena = new(EnemyMovePattern.OneDirectionMove, Items(items), rows: [top, middle, bottom]);
        // In the ledge cases the enemy's starting place is filled with ground, so it is lifted
        // onto the upper floor.
        if (middle[0] == '#')
            Enemy.Position += new Vector2(0, Cell);
        float farthest = 0;
        for (int step = 0; step < 120; step++)
        {
            arena.Run();
            farthest = Math.Max(farthest, Enemy.Position.X);
        }
        // A turn shows as having come back more than 0.3 from the farthest point. The first two
        // cases differ in the fifth number alone, which decides whether it turns at the ledge or
        // runs over it.
        Assert.Equal(turns, Enemy.Position.X < farthest - 0.3f);
        // One that never set out wouldn't have turned either, so it must have covered some ground.
        Assert.True(farthest > 3 * Cell);
    }

    [Fact]
    public void Whoever_falls_out_of_the_stage_begins_again()
    {
        arena = new(EnemyMovePattern.NoneMove, [0, 0], rows: ["        ", "##   ###"]);
        var start = Enemy.Position;
        arena.Run(5);
        // Two cells to the right there is the gap in the floor.
        Enemy.Position += new Vector2(2 * Cell, 0);
        arena.RunUntil(() => Enemy.Position.Y < 0);
        // Below zero it has left the stage; it comes above zero again by being put back, since
        // nothing down there could lift it.
        arena.RunUntil(() => Enemy.Position.Y > 0);
        Assert.Equal(start.X, Enemy.Position.X, 0.1f);
    }

    [Theory]
    [InlineData(-3)]
    [InlineData(12)]
    public void Flyers_beside_the_stage_begin_again(int cells)
    {
        arena = new(EnemyMovePattern.NoneMove, [0, 0], weight: 0, rows: ["        ", "########"]);
        var start = Enemy.Position;
        arena.Run(5);
        // The stage is eight cells wide, so -3 and 12 lie to the left and to the right of it. A
        // flyer doesn't fall, so it has to be caught by its sideways position.
        Enemy.Position = start with { X = cells * Cell };
        arena.Run(2);
        Assert.Equal(start.X, Enemy.Position.X, 0.1f);
    }

    [Fact]
    public void Whoever_was_thrown_up_when_time_stopped_doesnt_turn_to_and_fro()
    {
        // These numbers make a runner turn at ledges, as in the first test of this class.
        arena = new(EnemyMovePattern.OneDirectionMove, Items("0 0 1 0 1 0 1"), rows: [new(' ', 20), new(' ', 20), new(' ', 20), new(' ', 20), new('#', 20)]);
        arena.Run(20);
        Enemy.AddTimeScale(this, new(true, new(static () => 0), 0));
        // Lifted by a cell, it has no ground before its feet. As its time stands still it can't
        // move on, and a ledge seen anew in each step would turn it each time.
        Enemy.Position += new Vector2(0, Cell);
        for (int step = 0; step < 10; step++)
        {
            arena.Run();
            Assert.Equal(1, Enemy.Direction);
        }
    }

    [Fact]
    public void Flyers_swoop_past_somebody_who_has_stepped_aside()
    {
        StartDetour();
        arena!.Run(10);
        arena.Target += new Vector2(0.45f, 0);
        float nearest = 9;
        for (int step = 0; step < 150; step++)
        {
            arena.Run();
            nearest = Math.Min(nearest, Vector2.Distance(Enemy.Center, arena.Target));
        }
        Assert.InRange(nearest, 0, 0.1f);
        // It came within 0.1 of the target's new place, and must be more than 1 away at the end:
        // it flew on instead of hovering there.
        Assert.True(Vector2.Distance(Enemy.Center, arena.Target) > 1);
    }

    [Fact]
    public void Flyers_that_have_reached_somebody_who_walks_dont_turn_to_and_fro()
    {
        StartDetour();
        int turns = 0;
        for (int step = 0; step < 200; step++)
        {
            float direction = Enemy.Direction;
            // Half a unit a second, so the target keeps slipping away from a flyer that has just
            // reached it.
            arena!.Target += new Vector2(0.01f, 0);
            arena.Run();
            turns += Enemy.Direction == direction ? 0 : 1;
        }
        Assert.InRange(turns, 0, 8);
    }

    [Fact]
    public void A_dash_builds_up_within_half_a_second()
    {
        arena = new(EnemyMovePattern.OneDirectionMove, Items("1 0.5 3 0 0 1 0 1"), rows: [new(' ', 40), new('#', 40)]);
        arena.RunUntil(() => Enemy.VelocityX > 2.01f);
        Assert.Equal("RunDash", Enemy.SkeletonAnimation.FirstItem!.Name);
        // 24 steps are 0.48 seconds, counted from just above 2 to just below 6.
        Assert.Equal(24, arena.RunUntil(() => Enemy.VelocityX > 5.99f));
    }

    [Theory]
    [InlineData(1, 0.9f)]
    [InlineData(2, 0.9f)]
    public void Those_who_run_at_their_target_stop_before_it(int term, float distance)
    {
        // The distance is given in tenths: 0.9 is passed as 9.
        arena = new(EnemyMovePattern.PlayerDirectionMove, [0, 1, 0, 1, 1, term, distance * 10], rows: [new(' ', 20), new('#', 20)]);
        arena.Target = new(6, 1);
        arena.Run(200);
        // It stops with the first step that brings it within the distance, so it may stand up to
        // 0.1 nearer but not farther away.
        Assert.InRange(6 - Enemy.Center.X, distance - 0.1f, distance);
    }

    /// <summary>Two-legged ones were seen running on the spot for two seconds before each of their shots, or while they shot on the way.</summary>
    [Theory]
    [InlineData("0 1 0 1 1 2 9")]
    [InlineData("0 1 1 0 9 1 1 2 9")]
    public void Whoever_stands_before_its_target_doesnt_run_on_the_spot(string items)
    {
        arena = new(EnemyMovePattern.PlayerDirectionMove, Items(items), rows: [new(' ', 20), new('#', 20)]);
        arena.Target = new(6, 1);
        arena.Run(200);
        Assert.Equal("Wait", Enemy.SkeletonAnimation.FirstItem!.Name);
        // The same move must start running again once the target is out of reach, so waiting can't
        // be a final state.
        arena.Target = new(8, 1);
        arena.Run(5);
        Assert.Equal("Run", Enemy.SkeletonAnimation.FirstItem!.Name);
    }

    /// <summary>The hero stands on the next bough, or behind a wall; or a wall ends the way that leads from him.</summary>
    [Theory]
    [InlineData(EnemyMovePattern.PlayerDirectionMove, "1 0.1 2 0 0 0 1 1 0", "#####     ")]
    [InlineData(EnemyMovePattern.ChargeDashMove, "1 5 5 1 1 0 0 0.6 0.4", "#####     ")]
    [InlineData(EnemyMovePattern.PlayerDirectionMove, "0 0 0 0 1 1 0", "     #    ")]
    [InlineData(EnemyMovePattern.ChargeDashMove, "1 5 5 1 1 1 0 0.6 0.4", "     #    ")]
    [InlineData(EnemyMovePattern.JumpMove, "1 1 1 0 0.6 12 26 1 0 0 0", "     #    ")]
    [InlineData(EnemyMovePattern.EscapeMove, "1 90 0 1 0", "#         ")]
    public void Whoever_cant_come_nearer_doesnt_run_on_the_spot(EnemyMovePattern move, string items, string middle)
    {
        arena = new(move, Items(items), rows: ["          ", middle, "##########"]);
        // Asks for the second cell, not the first: the wall in the last case fills the first cell
        // alone, and there the enemy starts on the lower floor.
        if (middle[1] == '#')
            Enemy.Position += new Vector2(0, Cell);
        arena.Target = new(9 * Cell, 3);
        arena.Run(200);
        // Each of the 20 steps is checked, since a change between running and waiting could be
        // missed by a single look.
        for (int step = 0; step < 20; step++)
        {
            arena.Run();
            Assert.Equal("Wait", Enemy.SkeletonAnimation.FirstItem!.Name);
        }
        // Now the target is on the other side, where the way is free, or for EscapeMove the way
        // that leads from it.
        arena.Target = new(-9 * Cell, 3);
        arena.Run(5);
        Assert.NotEqual("Wait", Enemy.SkeletonAnimation.FirstItem!.Name);
    }

    [Fact]
    public void A_hop_is_as_high_and_as_wide_as_its_numbers_and_may_pass_a_platform()
    {
        arena = new(EnemyMovePattern.JumpMove, Items("0 2 20 15 0 1 0"), rows: [new(' ', 20), new('=', 20), new(' ', 20), new('#', 20)]);
        arena.Target = new(9, 1);
        var start = Enemy.Position;
        float highest = 0;
        arena.RunUntil(() =>
        {
            highest = Math.Max(highest, Enemy.Position.Y - start.Y);
            // It stands on the ground before the hop too, so landing counts only after it has
            // risen by more than 0.5.
            return Enemy.IsGround && highest > 0.5f;
        });
        // The numbers are tenths: 15 is a height of 1.5 and 20 a width of 2.
        Assert.InRange(highest, 1.4f, 1.5f);
        Assert.InRange(Enemy.Position.X - start.X, 1.9f, 2.1f);
        // Back at its starting height, it has come down through the platform and not landed on it.
        Assert.Equal(start.Y, Enemy.Position.Y, 3);
    }

    /// <summary>It hears of the wall once for each contact, however often it has jumped before.</summary>
    [Fact]
    public void Each_wall_turns_a_hopper_once()
    {
        arena = new(EnemyMovePattern.JumpMove, Items("0 1 5 4 0 0 0"), rows: [new string(' ', 8) + "##", new string(' ', 8) + "##", new('#', 10)]);
        arena.RunUntil(() => Enemy.Velocity.X < 0);
        Assert.Equal(-1, Enemy.Direction);
        arena.Run(5);
        // Were the same contact heard twice, it would have turned back towards the wall by now.
        Assert.True(Enemy.Velocity.X < 0);
    }

    /// <summary>Great ones once hung in the air for half a minute, with a shoulder on one of their own small ones.</summary>
    [Fact]
    public void Whoever_is_held_up_in_a_jump_jumps_on()
    {
        arena = new(EnemyMovePattern.JumpMove, Items("0 2 20 15 0 0 0"), rows: [new(' ', 20), new(' ', 20), new(' ', 20), new('#', 20)]);
        arena.RunUntil(() => Enemy.Position.Y > 2 * Cell);
        var shoulder = Enemy.Position;
        arena.RunUntil(() =>
        {
            (Enemy.Position, Enemy.Velocity) = (shoulder, new(0, Math.Max(0, Enemy.VelocityY)));
            return Enemy.VelocityY > 3;
        }, most: 10);
    }

    /// <summary>At the top of a slow jump it hardly moves for a while.</summary>
    [Fact]
    public void Whoever_jumps_slowly_comes_down_before_the_next_jump()
    {
        arena = new(EnemyMovePattern.JumpMove, Items("0 2 0 15 0 0 0"), rows: [new(' ', 20), new(' ', 20), new(' ', 20), new('#', 20)]);
        // A quarter of the usual pace, so the 600 steps are three seconds of its own time, enough
        // for more than one jump.
        Enemy.AddTimeScale(this, new(false, new(() => 0.25f), 0));
        float highest = 0;
        for (int step = 0; step < 600; step++)
        {
            arena.Run();
            highest = Math.Max(highest, Enemy.Position.Y - Cell);
        }
        // One jump is 1.5 high. A second one begun near the top, where it hardly moves, would
        // carry it beyond 1.6; less than 1 would mean that it hadn't jumped properly.
        Assert.InRange(highest, 1, 1.6f);
    }

    /// <summary>As one who was hit on the way up to a hero on a ledge, or from farther away than it flees.</summary>
    [Theory]
    [InlineData(EnemyMovePattern.JumpMove, "1 1 0 0 0.6 12 26 1 0 1 0")]
    [InlineData(EnemyMovePattern.EscapeMove, "1 1 0 0 0")]
    public void Whoever_has_no_need_to_run_falls_like_any_other(EnemyMovePattern move, string items)
    {
        arena = new(move, Items(items), rows: [new(' ', 20), new(' ', 20), new(' ', 20), new(' ', 20), new('#', 20)]);
        Enemy.Position = new(3, 4 * Cell);
        // Almost right above, 0.05 to the side, so there is next to no way to run.
        arena.Target = new(3.05f, 5 * Cell);
        arena.Run(40);
        Assert.Equal(Cell, Enemy.Position.Y, 3);
    }

    [Fact]
    public void One_broken_off_in_the_air_finds_the_platforms_again()
    {
        arena = new(EnemyMovePattern.JumpMove, Items("0 2 0 30 0 1 0"), rows: ["   ", "===", "   ", "   ", "###"]);
        // The platform's top is at four cells, so here it has just jumped up through it.
        arena.RunUntil(() => Enemy.Position.Y > 4.2f * Cell);
        var rest = new EnemyActionPattern { WaitTime = 9 };
        rest.SetEnemyObject(Enemy);
        // Replaces the jump in mid-air by a mere wait of 9 seconds, which outlasts the 150 steps
        // below. So the jump never gets to its own landing.
        Enemy.SetActionPattern(rest, isPossibleChangeAction: false);
        arena.Run(150);
        // If the platform were still being passed, it would end on the ground at one cell.
        Assert.Equal(4 * Cell, Enemy.Position.Y, 3);
    }

    [Fact]
    public void Dashes_go_straight_on_for_whoever_steps_aside()
    {
        arena = new(EnemyMovePattern.ChargeDashMove, Items("1 30 5 2 3 1 0 0.6 0.4"), rows: [new(' ', 40), new('#', 40)]);
        arena.Target = new(8, 1);
        var move = (ChargeDashMove?)null;
        // Standing still beyond 2 means that it has run up and is now gathering for the dash; the
        // second condition leaves out the moment before it sets off. The move is kept in a
        // variable because its rates are read later.
        arena.RunUntil(() => (move = Enemy.ActionPattern.Move as ChargeDashMove) != null && Enemy.Velocity == Vector2.Zero && Enemy.Position.X > 2);
        float start = Enemy.Position.X;
        Assert.InRange(8 - Enemy.Center.X, 2.9f, 3);
        // The target goes behind it during the pause, yet the dash must still lead right.
        arena.Target = new(0, 1);
        Assert.Equal(1, move!.AttackRate);
        // The pause with the start of the dash takes about a second.
        Assert.InRange(arena.RunUntil(() => Enemy.VelocityX > 9), 48, 52);
        // The rates 2 and 3 from the numbers hold in the dash; before it AttackRate was 1.
        Assert.Equal((2, 3), (move.AttackRate, move.HitbackRate));
        arena.RunUntil(() => Enemy.VelocityX < 0);
        // The target had stood not quite 3 ahead, so the dash passes that place before it turns.
        Assert.InRange(Enemy.Position.X - start, 4, 6);
    }

    [Fact]
    public void Flyers_come_on_an_arc_and_flee_along_walls()
    {
        string[] box = ["##########", .. Enumerable.Repeat("#        #", 8), "##########"];
        arena = new(EnemyMovePattern.DetourMove, Items("10 1 1 0"), weight: 0, rows: box);
        (Enemy.Position, arena.Target) = (new(1, 3), new(5, 3));
        float lowest = 3;
        arena.RunUntil(() =>
        {
            lowest = Math.Min(lowest, Enemy.Center.Y);
            return Vector2.Distance(Enemy.Center, arena.Target) < 0.15f;
        });
        // Start and target are both at 3; a straight flight wouldn't go below that, so the dip
        // shows the arc.
        Assert.InRange(lowest, 1.2f, 2.6f);
        arena.Dispose();
        arena = new(EnemyMovePattern.EscapeMove, Items("1 90 0 1 0"), weight: 0, rows: box);
        (Enemy.Position, arena.Target) = (new(4.8f, 3), new(3, 2.9f));
        arena.Run(100);
        Assert.True(Enemy.Position.Y > 4);
    }

    [Fact]
    public void Flyers_thrown_off_their_arc_return_at_their_own_pace()
    {
        arena = new(EnemyMovePattern.DetourMove, Items("10 1 1 0"), weight: 0, rows: ["##########", .. Enumerable.Repeat("#        #", 8), "##########"]);
        (Enemy.Position, arena.Target) = (new(1, 3), new(5, 3));
        arena.Run(10);
        Enemy.Position += new Vector2(0, 1.5f);
        // Taken after the throw, so that the throw itself isn't counted as a step.
        var last = Enemy.Position;
        float farthest = 0;
        arena.RunUntil(() =>
        {
            farthest = Math.Max(farthest, Vector2.Distance(Enemy.Position, last));
            last = Enemy.Position;
            return Vector2.Distance(Enemy.Center, arena.Target) < 0.15f;
        });
        // No step may be longer than its speed allows, with a tenth to spare: it must fly back to
        // the arc, not jump there. The lower bound shows that it moved at all.
        Assert.InRange(farthest, 0.01f, Enemy.Speed * Time.StepLength * 1.1f);
    }

    [Fact]
    public void Flyers_on_an_arc_dont_turn_to_and_fro()
    {
        arena = new(EnemyMovePattern.DetourMove, Items("16"), weight: 0, rows: ["##########", .. Enumerable.Repeat("#        #", 8), "##########"]);
        Enemy.SetAnimationData(FigureKit.Find("enemy-samara"), isOverride: true);
        (Enemy.Position, arena.Target) = (new(3, 5), new(3, 2));
        int turns = 0;
        arena.RunUntil(() =>
        {
            float direction = Enemy.Direction;
            // Steps inside the condition, so that the direction can be compared right before and
            // after one step. RunUntil's own steps go unwatched.
            arena.Run();
            turns += Enemy.Direction == direction ? 0 : 1;
            return Vector2.Distance(Enemy.Center, arena.Target) < 0.15f;
        });
        Assert.InRange(turns, 0, 2);
    }

    [Fact]
    public void Flyers_that_turn_at_others_find_out_of_them()
    {
        arena = new(EnemyMovePattern.OneDirectionMove, Items("0 0 1"), weight: 0, rows: ["##########", .. Enumerable.Repeat("#        #", 8), "##########"]);
        AddOther(new(3, 3), size: 2);
        // The other reaches from 2 to 4 in both directions, so the flyer starts in the midst of
        // it. If each touch turned it round, it would never get out.
        Enemy.Position = new(2.8f, 2.8f);
        arena.RunUntil(() => MathF.Abs(Enemy.Position.X - 3) > 1.2f);
    }

    /// <summary>The middle of a lying one's body is far from the point about which it turns.</summary>
    [Theory]
    [InlineData(EnemyMovePattern.ChargeDashMove, "1 10 5 1 1 1 0 0.6 0.4")]
    [InlineData(EnemyMovePattern.PlayerDirectionMove, "0 1 0 1 1 0")]
    public void Whoever_runs_up_to_somebody_right_above_doesnt_turn_to_and_fro(EnemyMovePattern move, string items)
    {
        arena = new(move, Items(items), rows: [new(' ', 10), new('#', 10)]);
        Enemy.SetAnimationData(FigureKit.Find("enemy-dozer"), isOverride: true);
        arena.Target = new(Enemy.Position.X + 0.07f, 5);
        Assert.InRange(CountTurns(), 0, 2);
    }

    /// <summary>Between two others, and between a wall and one.</summary>
    [Theory]
    [InlineData(3, 2.35f, 3.65f)]
    [InlineData(5.6f, 4.95f)]
    public void Whoever_is_squeezed_doesnt_turn_to_and_fro(float start, params float[] others)
    {
        arena = new(EnemyMovePattern.OneDirectionMove, Items("0 0 1"), weight: 0, rows: ["##########", .. Enumerable.Repeat("#        #", 8), "##########"]);
        foreach (float place in others)
            AddOther(new(place, 3));
        // Boxes of size 1 at 2.35 and 3.65 leave a gap from 2.85 to 3.15 around the start at 3. At
        // least one turn is due, but not one in each step.
        Enemy.Position = new(start, 2.8f);
        Assert.InRange(CountTurns(), 1, 4);
    }

    [Fact]
    public void Warps_lead_onto_free_ground_and_begin_again_after_a_freeze()
    {
        arena = new(EnemyMovePattern.RandomWarp, [], time: 0.3f, rows: [.. Enumerable.Repeat("#                  #", 9), new('#', 20)]);
        arena.Target = new(6, 1.4f);
        arena.RunUntil(() => Enemy.IsHide);
        arena.Hit(1, condition: ConditionType.Freeze);
        arena.Run();
        // Whoever is frozen already can be frozen for longer.
        Enemy.ActionPattern.OnFreeze();
        // While it is hidden its collider has to be off, also after the second freeze.
        Assert.False(Enemy.IsHide && Enemy.PolygonCollider2D.Enabled);
        var start = Enemy.Position;
        arena.RunUntil(() => Enemy.IsHide);
        // Vanishing and coming back once more shows that the warp began again after the ice and
        // didn't stay broken off.
        arena.RunUntil(() => !Enemy.IsHide);
        Assert.NotEqual(start, Enemy.Position);
        Assert.Equal(Cell, Enemy.Position.Y, 3);
        Assert.InRange(Math.Abs(Enemy.Position.X - 6), 1, 6);
    }

    [Fact]
    public void Flyers_pass_platforms_also_after_they_have_vanished()
    {
        arena = new(EnemyMovePattern.PlayerDirectionMove, Items("0 1 0 1 1 0"), weight: 0, rows: ["   ", "===", "   ", "   ", "###"]);
        (Enemy.Position, arena.Target) = (new(1, 4 * Cell), new(1, 2 * Cell));
        // Hiding and showing must leave a flyer able to pass platforms. This one starts on top of
        // a platform with its target below, so otherwise it would stay up there.
        Enemy.Hide();
        arena.Run();
        Enemy.Show();
        arena.RunUntil(() => Enemy.Center.Y < 2.5f * Cell);
    }

    [Fact]
    public void Large_ones_come_out_on_the_ground_of_a_small_target()
    {
        arena = new(EnemyMovePattern.PlayerWarp, [], time: 0.3f, rows: [.. Enumerable.Repeat("#                  #", 9), new('#', 20)]);
        arena.Target = new(6, Cell + 0.3f);
        // Three times its size, its middle is much higher than that of the target. Matching the
        // two middles would put its feet into the ground, so the ground under the target has to
        // decide.
        Enemy.Object.LocalScale = new(3);
        arena.RunUntil(() => Enemy.IsHide);
        arena.RunUntil(() => !Enemy.IsHide);
        arena.Run(20);
        Assert.Equal(Cell, Enemy.Position.Y, 3);
        Assert.Equal(6, Enemy.Center.X, 3);
    }

    /// <summary>What a kind writes into a record it reads from there, whichever of its parameters there are.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Parameters_survive_their_record(int number)
    {
        var maker = new EnemyObject();
        foreach (var pattern in Enum.GetValues<EnemyMovePattern>().Where(pattern => pattern != EnemyMovePattern.PvpBossChangeAction))
        {
            // The same number 15 times over, so that switches and choices among the parameters
            // take the values 0, 1 and 2 in turn.
            var record = new EnemyMoveData(new Data.EnemyMoveData { MoveType = pattern, MoveTime = 2, CommonItems = [.. Enumerable.Repeat((float)number, 15)] });
            var (first, second) = (Write(maker.GetMatchEnemyMove(pattern)!, record), new EnemyMoveData());
            second = Write(maker.GetMatchEnemyMove(pattern)!, first);
            // The first writing may differ from the raw record, which can hold more numbers than
            // the kind uses. From then on, reading and writing must change nothing, and the count
            // must stay the same too.
            Assert.True(first.Equals(second) && first.CommonItems.Count == second.CommonItems.Count, pattern.ToString());
        }

        static EnemyMoveData Write(EnemyMove move, EnemyMoveData from)
        {
            // With isOutput false the move takes its values from the record, with true it fills
            // the record.
            move.SetStatus(from, isOutput: false);
            var written = new EnemyMoveData();
            move.SetStatus(written, isOutput: true);
            return written;
        }
    }

    void StartDetour()
    {
        arena = new(EnemyMovePattern.DetourMove, Items("16"), weight: 0, rows: ["##########", .. Enumerable.Repeat("#        #", 8), "##########"]);
        Enemy.Position = new(1, 2);
        arena.Target = new(3, 2.5f);
    }

    /// <summary>In two seconds.</summary>
    int CountTurns()
    {
        int turns = 0;
        for (int step = 0; step < 100; step++)
        {
            float direction = Enemy.Direction;
            arena!.Run();
            // Comparing with the direction right before the step counts each change, also one that
            // is undone in the next step.
            turns += Enemy.Direction == direction ? 0 : 1;
        }
        return turns;
    }

    void AddOther(Vector2 place, float size = 1)
    {
        // It bears the enemy's tag and layer, so it is met as another enemy, though it is a mere
        // box that never moves. The arena must exist already.
        var other = new SceneObject("Other") { Tag = Enemy.Object.Tag, Layer = Enemy.Object.Layer, Position = place };
        other.Add<BoxCollider>().Size = new(size);
    }

    /// <summary>
    /// Splits at single spaces. An empty string would give an empty part, which float.Parse
    /// refuses, so moves without numbers are given [] instead.
    /// </summary>
    static float[] Items(string items) => [.. items.Split(' ').Select(float.Parse)];
}
