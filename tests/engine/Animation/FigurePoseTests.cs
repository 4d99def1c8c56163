/*
 * Checks where bones stand and what colour they have when motions, mixes, overlays and values set
 * by code act together. Most tests play motions on the arm of FigureFixture and read the hand,
 * whose pivot lies at (20, -10), 20 to the right of the arm's at (0, -10). GetBone and Pose give
 * the pose of the main motion, DrawnPose the one for the eye, which includes overlays. Positions
 * are in units of the art, with y downwards.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public class FigurePoseTests
{
    /// <summary>
    /// A turn of 90 takes the hand's offset (20, 0) to (0, 20), hence (0, 10). Scale acts before
    /// turn: (40, 0) becomes (0, 40). The hand's own turn leaves its pivot in place, its move
    /// counts along the turned arm, and a bone the figure lacks is ignored.
    /// </summary>
    [Theory]
    [InlineData("""{"Arm": {"turn": [[0, 90]]}}""", 0, 10)]
    [InlineData("""{"Arm": {"move": [[0, 3, 4]]}}""", 23, -6)]
    [InlineData("""{"Arm": {"scale": [[0, 2, 1]], "turn": [[0, 90]]}, "Hand": {"turn": [[0, 45]]}}""", 0, 30)]
    [InlineData("""{"Arm": {"turn": [[0, 90]]}, "Hand": {"move": [[0, 5, 0]]}, "Tail": {"turn": [[0, 9]]}}""", 0, 15)]
    public void A_hand_follows_its_arm(string bones, float x, float y)
    {
        var player = FigureFixture.Play($$"""{"Wave": {"time": 1, "bones": {{bones}} } }""");
        player.Set("Wave", false);
        AssertNear(new(x, y), player.GetBone("Hand")!.Position);
    }

    /// <summary>
    /// The ease of a key rules the stretch after it. At 0.25 the default ease is 0.375 along and
    /// gives 10 + 30 * 0.3164; at 0.65 Out is 0.75 along and gives 40 - 10 * (1 - 0.25²) = 30.625.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(0.1f, 10)]
    [InlineData(0.25f, 19.4921875f)]
    [InlineData(0.5f, 40)]
    [InlineData(0.65f, 30.625f)]
    [InlineData(0.9f, 0)]
    [InlineData(5, 0)]
    public void Values_go_from_key_to_key_and_stand_still_outside(float time, float expected)
    {
        var track = new MotionTrack("Arm", MotionChannel.Move, [new(0.1f, 10), new(0.5f, 40, Ease: Ease.Out), new(0.7f, 30, Ease: Ease.Hold), new(0.9f, 0)]);
        Assert.Equal(expected, track.At(time).X, 1e-3f);
    }

    /// <summary>
    /// The motion keys only the arm, so the hand keeps its 0.5 from the art, and the arm's 0.5
    /// multiplies it to 0.25. Tint multiplies on top, channel by channel.
    /// </summary>
    [Fact]
    public void Alpha_at_rest_counts_until_a_motion_changes_it()
    {
        var player = FigureFixture.Play("""{"Hide": {"time": 1, "bones": {"Arm": {"alpha": [[0, 0.5]], "color": [[0, 1, 0, 1]]}}}}""");
        var hand = player.GetBone("Hand")!;
        Assert.Equal(new Color(1, 1, 1, 0.5f), hand.Color);
        player.Set("Hide", false);
        Assert.Equal(new Color(1, 0, 1, 0.25f), hand.Color);
        hand.Tint = new(1, 1, 0.5f, 0);
        Assert.Equal(new Color(1, 0, 0.5f, 0), hand.Color);
    }

    /// <summary>The hand lies 20 to the right of its arm.</summary>
    [Fact]
    public void A_short_motion_lies_over_another_for_the_eye_alone()
    {
        var player = FigureFixture.Play("""
            {"Run": {"time": 1, "loop": true, "bones": {"Arm": {"move": [[0, 0, 5]]}}},
             "Hurt": {"time": 0.5, "bones": {"Arm": {"turn": [[0, 90]]}}}}
            """);
        player.Set("Run", true);
        // The figure has no motion "Sing"; playing it over must change nothing.
        player.PlayOver("Sing");
        player.PlayOver("Hurt");
        player.Advance(0.2f);
        AssertNear(new(0, 15), DrawnHand());
        AssertNear(new(20, -5), player.GetBone("Hand")!.Position);
        // Half of the last three tenths has passed.
        player.Advance(0.225f);
        // Three tenths of Hurt's 0.5 s are 0.15 s, so it fades from 0.35 to 0.5. At 0.2 + 0.225 =
        // 0.425 half of its 90 degrees is left, and the arm stands at 45.
        AssertNear(new Vector2(0, -5) + 20 * new Vector2(MathF.Sqrt(0.5f)), DrawnHand());
        player.Advance(0.1f);
        AssertNear(new(20, -5), DrawnHand());

        // A bone's place maps points of the art at rest to the pose, so the hand's resting pivot
        // goes in.
        Vector2 DrawnHand() => player.DrawnPose.Places[player.Data.Skeleton.Find("Hand")].Apply(new(20, -10));
    }

    /// <summary>
    /// The scale set by code outlasts the change of motion and acts before its turn: the offset
    /// (40, 0) becomes (0, 40), hence (0, 30).
    /// </summary>
    [Fact]
    public void What_code_sets_comes_on_top_of_every_motion()
    {
        var player = FigureFixture.Play("""{"Turn": {"time": 1, "bones": {"Arm": {"turn": [[0, 90]]}}}}""");
        player.GetBone("Arm")!.Scale = new(2, 1);
        AssertNear(new(40, -10), player.GetBone("Hand")!.Position);
        player.Set("Turn", false);
        AssertNear(new(0, 30), player.GetBone("Hand")!.Position);
    }

    /// <summary>
    /// From 350 to 70 the short way is 80 degrees, so half of the mix shows 390, which is 30; the
    /// long way would show 210. Going back to Right in mid-mix begins at that 30, not at 70. The
    /// pair Down to Left has a mix of 0 and so cuts to 170 at once, even while another mix is under
    /// way.
    /// </summary>
    [Fact]
    public void A_mix_begins_in_the_pose_last_shown_and_turns_the_short_way()
    {
        var player = FigureFixture.Play("""
            {"Right": {"time": 1, "bones": {"Arm": {"turn": [[0, 350]]}}},
             "Left": {"time": 1, "bones": {"Arm": {"turn": [[0, 170]], "move": [[0, 0, 8]]}}},
             "Down": {"time": 1, "bones": {"Arm": {"turn": [[0, 70]]}}}}
            """);
        player.Data.DefaultMix = 0.5f;
        player.Data.SetMix("Down", "Left", 0);
        player.Set("Right", true);
        player.Set("Down", true);
        player.Advance(0.25f);
        AssertNear(TurnedHand(30), player.GetBone("Hand")!.Position);
        player.Set("Right", true);
        player.Advance(0);
        AssertNear(TurnedHand(30), player.GetBone("Hand")!.Position);
        player.Advance(0.5f);
        AssertNear(TurnedHand(350), player.GetBone("Hand")!.Position);
        player.Set("Down", true);
        player.Set("Left", true);
        AssertNear(TurnedHand(170) + new Vector2(0, 8), player.GetBone("Hand")!.Position);
    }

    /// <summary>
    /// Alpha does not blend as turns do: a quarter into the mix the hand already has Sad's 0.
    /// </summary>
    [Fact]
    public void A_mix_never_shows_two_faces_at_once()
    {
        var player = FigureFixture.Play("""
            {"Glad": {"time": 1, "bones": {"Hand": {"alpha": [[0, 1]]}}}, "Sad": {"time": 1, "bones": {"Hand": {"alpha": [[0, 0]]}}}}
            """);
        player.Data.DefaultMix = 0.4f;
        player.Set("Glad", true);
        player.Set("Sad", true);
        player.Advance(0.1f);
        Assert.Equal(0, player.Pose.Colors[1].A);
    }

    /// <summary>
    /// Each motion is broken off 0.1 s into a mix of 0.4 s, so the next mix must begin in a
    /// half-mixed pose. That start may not depend on whether Pose was read in between.
    /// </summary>
    [Fact]
    public void The_pose_is_the_same_whether_somebody_looks_or_not()
    {
        var positions = new List<Vector2>();
        foreach (bool looks in new[] { true, false })
        {
            var player = FigureFixture.Play("""
                {"Up": {"time": 1, "bones": {"Arm": {"turn": [[0, -90]]}}}, "Down": {"time": 1, "bones": {"Arm": {"turn": [[0, 90]]}}}}
                """);
            player.Data.DefaultMix = 0.4f;
            foreach (string motion in new[] { "Up", "Down", "Up" })
            {
                player.Set(motion, true);
                player.Advance(0.1f);
                if (looks)
                    _ = player.Pose;
            }
            positions.Add(player.GetBone("Hand")!.Position);
        }
        AssertNear(positions[0], positions[1]);
    }

    [Fact]
    public void Art_before_and_behind_a_bone_becomes_sprites_of_one_image()
    {
        var data = FigureFixture.Create();
        var art = data.Art!.Unpack();
        // The hand splits the arm's art into a sprite before it and one after it, which keeps the
        // drawing order; the pivot circles give none.
        Assert.Equal([0, 1, 0], data.Sprites.Select(sprite => sprite.Bone));
        foreach (var sprite in data.Sprites)
        {
            // The image has 2 pixels per unit. The hand's centre is opaque although its group has
            // opacity .5, as that belongs to the bone's colour. The clear corner shows a
            // transparent margin, even around the arm's rectangle.
            Assert.Equal(sprite.Shape.Size * 2, sprite.Part.Size);
            Assert.Equal(255, AlphaAt(art, sprite.Part.Center));
            Assert.Equal(0, AlphaAt(art, sprite.Part.Min));
        }
    }

    [Theory]
    [InlineData("""<path d="M0 0"/>""", "art stands outside all bones")]
    [InlineData("""<g id="A"><circle id="A.pivot"/><g><g id="B"><circle id="B.pivot"/></g></g></g>""", "the bone \"B\" stands in a group that is none")]
    [InlineData("""<g id="A"><circle id="A.pivot"/><path id="Collision" d="M0 0 L9 0 C9 9 9 9 0 9 Z"/></g>""", "\"Collision\" must be one polygon of straight lines")]
    public void Pictures_that_are_no_figures_are_refused(string art, string fault) =>
        Assert.Equal($"arm.svg(2): {fault}", Assert.Throws<PictureException>(() => FigureFixture.Create(art: $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1">
            {art}</svg>
            """)).Message);

    static Vector2 TurnedHand(float degrees) =>
        new(20 * MathF.Cos(degrees * MathF.PI / 180), -10 + 20 * MathF.Sin(degrees * MathF.PI / 180));

    /// <summary>
    /// Pixels lie row by row, four bytes each with alpha last; the casts cut the place down to a
    /// whole pixel.
    /// </summary>
    static int AlphaAt(PixelImage image, Vector2 place) => image.Pixels[((int)place.Y * image.Width + (int)place.X) * 4 + 3];

    static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 1e-3f, $"expected {expected}, but it was {actual}");
}
