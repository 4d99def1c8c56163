/*
 * Checks how the hero runs, jumps, drops, warps and gets out of walls, on a small map of its own
 * for each case. Place builds the field from rows of cells, the top row first, where # is solid
 * and = is a platform to drop through. Tests set the stick, run steps of 0.02 seconds and compare
 * places, mostly in cells times BattleField.Cell. A warp takes a fixed order: add the special
 * attack, run two steps until the hero is hidden, then set the target.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class HeroMovementTests : IDisposable
{
    HeroInField? field;

    public void Dispose() => field?.Dispose();

    /// <summary>
    /// Keeps the field for Dispose and returns it as well, so that tests have a local that is not
    /// null.
    /// </summary>
    HeroInField Place(params string[] rows) => field = new(rows);

    [Fact]
    public void Answers_the_stick_in_the_next_step_and_at_full_speed()
    {
        var field = Place("          ", "##########");
        float start = field.Hero.Position.X;
        field.Stick = new(0.1f, 0);
        field.Run();
        // 4 units a second * 0.02 seconds = 0.08. A stick pushed by only a tenth already gives
        // full speed.
        Assert.Equal(0.08f, field.Hero.Position.X - start, 5);
        Assert.Equal((true, "Run"), (field.Hero.IsMove, field.Hero.SkeletonAnimation.FirstItem!.Name));
        field.Stick = default;
        field.Run();
        Assert.Equal((false, "Wait"), (field.Hero.IsMove, field.Hero.SkeletonAnimation.FirstItem!.Name));
    }

    [Fact]
    public void Jumps_as_high_as_it_should_and_as_often_as_its_gauge_allows()
    {
        // A shaft ten cells high, so no ceiling cuts a jump short.
        var field = Place([.. Enumerable.Repeat("   #", 10), "####"]);
        string played = "";
        int jumps = 0;
        float highest = 0;
        field.Hero.OnJumpCallback += () =>
        {
            jumps++;
            // Read inside the callback, as the animation that belongs to the jump is already
            // playing by then.
            played += field.Hero.SkeletonAnimation.FirstItem!.Name + " ";
        };
        field.Stick = new(0, 1);
        field.Run(20);
        // The stick is held for 0.4 seconds, less than the half second between jumps, so one jump
        // is made. JumpCount tells how many are left, here 1 of 2.
        Assert.Equal((1, 1), (jumps, field.Hero.JumpCount));
        field.Stick = default;
        for (int step = 0; step < 60; step++)
        {
            field.Run();
            highest = Math.Max(highest, field.Hero.Position.Y);
        }
        // Position is at the feet, and the ground's top is one cell high, so the difference is the
        // pure height of the jump.
        Assert.InRange(highest - BattleField.Cell, 1.9f, 2.05f);
        Assert.Equal(2, field.Hero.JumpCount);
        field.Stick = new(0, 1);
        field.Run(70);
        // Held for 1.4 seconds, the stick gives two more jumps, the second from the air with a
        // picture of its own. The gauge has none left for another.
        Assert.Equal((3, "Jump Jump Jump2 "), (jumps, played));
    }

    [Fact]
    public void Its_shadow_never_trembles_while_it_jumps()
    {
        var field = Place([.. Enumerable.Repeat("   #", 10), "####"]);
        var shadow = field.Hero.Object.Find("Shadow")!.Place;
        field.Run(3);
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        field.Stick = new(0, 1);
        // At 144 frames a second many pictures fall between two steps of 0.02 seconds. The 50
        // frames last about 0.35 seconds, while the hero is in the air.
        for (int frame = 0; frame < 50; frame++)
        {
            float last = shadow.Drawn.Origin.Y;
            field.Run();
            Assert.Equal(last, shadow.Drawn.Origin.Y, 0.05f);
        }
    }

    [Fact]
    public void Drops_through_platforms_and_from_the_air_but_not_into_the_ground()
    {
        // The platform's top lies 5 cells high and the ground's 1 cell, so the drop is 4 cells
        // deep.
        var field = Place("   #", "   #", "   #", "===#", "   #", "   #", "   #", "####");
        int landings = 0;
        field.Hero.OnLandingHighSpeedDrop += () => landings++;
        // On solid ground the stick pulled down changes nothing.
        field.Stick = new(0, -1);
        field.Run(3);
        Assert.Equal((true, "Wait"), (field.Hero.IsGround, field.Hero.SkeletonAnimation.FirstItem!.Name));
        field.Stick = default;
        field.Hero.SetStartPoint(new Vector2(1.5f, 5) * BattleField.Cell);
        field.Run(10);
        Assert.Equal(5 * BattleField.Cell, field.Hero.Position.Y, 4);
        field.Stick = new(1, -1);
        field.Run(8);
        // The stick also points to the right, but a drop goes straight down.
        Assert.Equal((false, "Fall", 0), (field.Hero.IsGround, field.Hero.SkeletonAnimation.FirstItem!.Name, field.Hero.VelocityX));
        field.Stick = default;
        field.Run(5);
        // The drop goes on after the stick is let go. Only this landing counts as one at high
        // speed, not the hero's being set on the platform.
        Assert.Equal((true, "Land", 1), (field.Hero.IsGround, field.Hero.SkeletonAnimation.FirstItem!.Name, landings));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Comes_back_when_it_leaves_the_stage(bool isLikeAStone)
    {
        // Without walls at the sides, walking left leads over the edge.
        var field = Place("   ", "###");
        var start = field.Hero.Position;
        int returns = 0;
        field.Hero.SetStartPositionCallback += () => returns++;
        for (int step = 0; step < 200 && returns == 0; step++)
        {
            // Like a stone, it also pulls down as soon as it has left the ground, which makes the
            // fall faster.
            field.Stick = new(-1, isLikeAStone && !field.Hero.IsGround ? -1 : 0);
            field.Run();
        }
        field.Stick = default;
        field.Run(10);
        Assert.Equal((1, start.Y, true), (returns, field.Hero.Position.Y, field.Hero.IsGround));
        // The stick may still point left for one step after the return, which moves the hero by
        // 0.08.
        Assert.InRange(start.X - field.Hero.Position.X, 0, 0.09f);
    }

    [Fact]
    public void Nobody_stays_in_the_ground()
    {
        var field = Place("   ####", "   ####", "   ####", "#######");
        var start = field.Hero.Position;
        // Deep inside the solid block, which begins 3 cells from the left.
        field.Hero.Position = new Vector2(5, 1.3f) * BattleField.Cell;
        field.Run(40);
        Assert.Equal(0, Vector2.Distance(start, field.Hero.Position), 0.01f);
    }

    [Fact]
    public void No_warp_leads_into_a_closed_hollow()
    {
        var field = Place("############", "#    #     #", "#    #     #", "#    #     #", "############");
        // The left edge of the wall between the two rooms. The target at 8 cells lies in the right
        // one, which has no way in.
        float wall = 5 * BattleField.Cell;
        for (int warp = 0; warp < 9; warp++)
        {
            field.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 0.1f));
            field.Run(2);
            field.Hero.AbilityManager.SetWarpPosition(new Vector2(8, 2.5f) * BattleField.Cell);
            // Long enough for the warp of 0.1 seconds to end by itself, wherever the hero then
            // appears.
            field.Run(60);
            Assert.InRange(field.Hero.Center.X, 0, wall);
        }
        field.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 9));
        field.Run(2);
        // A free place in the same room ends the warp at once, though it could last 9 seconds.
        field.Hero.AbilityManager.SetWarpPosition(new Vector2(3.5f, 2.5f) * BattleField.Cell);
        field.Run();
        Assert.Equal((3.5f * BattleField.Cell, false), (field.Hero.Center.X, field.Hero.IsHide));
    }

    [Theory]
    [InlineData(1.05f, true)]
    [InlineData(2, true)]
    [InlineData(2.95f, true)]
    [InlineData(0.9f, false)]
    [InlineData(3.1f, false)]
    public void A_warp_ends_where_a_tap_touches_the_hero(float height, bool isThere)
    {
        // The free space reaches from 1 to 3 cells high, so taps at 0.9 and 3.1 lie in the ground
        // and the ceiling.
        var field = Place("##########", "#        #", "#        #", "##########");
        field.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 9));
        field.Run(2);
        field.Hero.AbilityManager.SetWarpPosition(new Vector2(7, height) * BattleField.Cell);
        field.Run();
        Assert.Equal(!isThere, field.Hero.IsHide);
        Assert.Equal(isThere, MathF.Abs(field.Hero.Center.X - 7 * BattleField.Cell) < 0.01f);
        // The hero is a cell high, so its feet must stay between 1 and 2 cells. A tap at 2.95
        // therefore can't become its centre; the place is moved down to fit.
        Assert.InRange(field.Hero.Position.Y, BattleField.Cell, 2 * BattleField.Cell);
    }

    [Fact]
    public void A_warp_goes_as_far_to_a_side_as_the_wall_allows()
    {
        var field = Place("########", "#    # #", "#    # #", "########");
        field.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 9));
        field.Run(2);
        // The wall begins at 5 cells. The hollow behind it, from 6 to 7, is empty but must not be
        // chosen.
        Assert.InRange(field.Hero.AbilityManager.FindWarpPlace(Vector2.UnitX)!.Value.X, 4 * BattleField.Cell, 5 * BattleField.Cell);
    }

    [Fact]
    public void Whoever_grows_again_below_a_low_ceiling_walks_out_of_there()
    {
        // The ceiling spans 3 to 11 cells and leaves a passage one cell high, exactly the hero's
        // full height.
        var field = Place("               ", "   ########    ", "   ########    ", "               ", "###############");
        field.Hero.TechnicalAttackManager.StartTechnicalAttack(new(new() { TechnicalAttackType = TechnicalAttackType.SmallWorld, OperationTime = 3, Common1 = 30, IsCharacter = true }));
        field.Stick = new(1, 0);
        field.Run(60);
        field.Stick = default;
        // 3.6 seconds, more than the 3 the shrinking lasts, so the hero grows while still under
        // the ceiling.
        field.Run(180);
        Assert.Equal(1, field.Hero.BodyScale);
        Assert.InRange(field.Hero.Position.X / BattleField.Cell, 4, 10);
        field.Stick = new(1, 0);
        field.Run(40);
        // 40 steps of 0.08 are 3.2 units or 5 cells, enough to come out past the ceiling's end at
        // 11.
        Assert.InRange(field.Hero.Position.X / BattleField.Cell, 11.2f, 15);
    }

    [Fact]
    public void A_freeze_holds_it_but_wears_off()
    {
        var field = Place("          ", "##########");
        field.Stick = new(1, 0);
        field.Hero.ConditionManager.Set(new(ConditionType.Freeze, 1, 0), field.Hero.Object, null);
        float start = field.Hero.Position.X;
        // 0.98 seconds, just short of the freeze's one second. The five steps after it pass the
        // end, and the stick, held all along, works again.
        field.Run(49);
        Assert.Equal((start, 0), (field.Hero.Position.X, field.Hero.LocalTimeScale));
        field.Run(5);
        Assert.True(field.Hero.Position.X > start);
    }
}
