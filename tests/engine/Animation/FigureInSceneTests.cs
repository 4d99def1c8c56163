/*
 * Runs figures inside a headless game and checks what the scene adds to them: world units, the
 * clock that drives them, textures, drawing and followers. A test sets up a figure, lets game.Run
 * pass frames, and reads the player or a recording device. xUnit builds a new instance per test,
 * so each gets its own RunningGame. Time.Scale is static, which is why the class joins the
 * collection "game", whose classes do not run side by side.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class FigureInSceneTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The art has y downwards and 100 of its units make one world unit, so the hand at (30, -10)
    /// lies at (0.3, 0.1). The object's scale makes that (-0.6, 0.2) and its position (4.4, 5.2);
    /// the rotation of 90 does not enter.
    /// </summary>
    [Fact]
    public void Bones_and_polygons_follow_the_object_in_world_units()
    {
        var figure = new SceneObject { Position = new(5, 5), LocalScale = new(-2, 2), LocalRotation = 90 }.Add<Figure>();
        figure.Data = FigureFixture.Create("""{"Up": {"time": 1, "bones": {"Arm": {"turn": [[0, -90]]}}}}""", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -50 100 100">
            <g id="Arm"><circle id="Arm.pivot"/>
             <g id="Hand"><circle id="Hand.pivot" cx="30" cy="-10"/></g>
             <path id="Collision" d="M0 0 L30 0 L30 -10 Z" opacity="0"/>
            </g></svg>
            """);
        AssertNear(new(4.4f, 5.2f), figure.GetBonePosition("Hand"));
        Assert.Equal(Vector2.Zero, figure.GetBonePosition("Tail"));
        // Up turns the hand to (-10, -30) in the art; Data.Scale makes (-0.2, 0.6) of it and the
        // object's scale (0.4, 1.2).
        figure.Player.Set("Up", false);
        figure.Data.Scale = 2;
        AssertNear(new(5.4f, 6.2f), figure.GetBonePosition("Hand"));
        // Corners follow the motion and Data.Scale, but not the object's place or scale: (30, 0)
        // turns to (0, -30) and becomes (0, 0.6).
        var corners = figure.GetPolygon("Collision");
        Assert.Equal(3, corners.Length);
        AssertNear(new(0, 0.6f), corners[1]);
        AssertNear(new(-0.2f, 0.6f), corners[2]);
        Assert.True(figure.GetPolygon("Collision_Attack").IsEmpty);
    }

    /// <summary>
    /// EachStep counts whole steps of scaled time even with the unscaled clock: half of 0.04 s
    /// makes one step of 0.02 s, and at scale 0 none falls due.
    /// </summary>
    [Theory]
    [InlineData(AnimationPace.EachFrame, AnimationClock.Scaled, 0.02f, 0)]
    [InlineData(AnimationPace.EachFrame, AnimationClock.UnscaledWhileRunning, 0.04f, 0)]
    [InlineData(AnimationPace.EachFrame, AnimationClock.Unscaled, 0.04f, 0.04f)]
    [InlineData(AnimationPace.EachFrame, AnimationClock.Own, 0.5f, 0.5f)]
    [InlineData(AnimationPace.EachStep, AnimationClock.Unscaled, 0.02f, 0)]
    [InlineData(AnimationPace.ByHand, AnimationClock.Unscaled, 0, 0)]
    public void Time_passes_by_the_clock_it_was_given(AnimationPace pace, AnimationClock clock, float atHalfSpeed, float whileStanding)
    {
        game.Host.FrameSeconds = 0.04;
        var figure = new SceneObject().Add<Figure>();
        (figure.Pace, figure.Clock, figure.OwnDelta) = (pace, clock, () => 0.5f);
        figure.Data = FigureFixture.Create("""{"Run": {"time": 9, "bones": {}}}""");
        var run = figure.Player.Set("Run", false);
        Time.Scale = 0.5f;
        game.Run();
        Assert.Equal(atHalfSpeed, run.Time, 1e-6f);
        float before = run.Time;
        Time.Scale = 0;
        game.Run();
        Assert.Equal(whileStanding, run.Time - before, 1e-6f);
    }

    /// <summary>
    /// Two steps of 0.02 s bring the arm to 4, while the drawn pose is still at the step before, 2.
    /// The frame of 0.015 s is too short for a third step, but carries the drawn pose three
    /// quarters of the way from 2 to 4.
    /// </summary>
    [Fact]
    public void What_moves_in_steps_is_drawn_between_the_last_two()
    {
        var figure = new SceneObject().Add<Figure>();
        figure.Pace = AnimationPace.EachStep;
        figure.Data = FigureFixture.Create("""{"Slide": {"time": 1, "bones": {"Arm": {"move": [[0, 0, 0, "line"], [1, 100, 0]]}}}}""");
        figure.Player.Set("Slide", false);
        game.Run(2);
        Assert.Equal(4, figure.Player.Pose.Places[0].X, 1e-3f);
        Assert.Equal(2, figure.Player.DrawnPose.Places[0].X, 1e-3f);
        game.Host.FrameSeconds = 0.015;
        game.Run();
        Assert.Equal(4, figure.Player.Pose.Places[0].X, 1e-3f);
        Assert.Equal(3.5f, figure.Player.DrawnPose.Places[0].X, 1e-3f);
    }

    [Fact]
    public void Figures_of_one_kind_share_a_texture()
    {
        var data = FigureKit.Find("enemy-bilberry");
        Assert.Same(data, FigureKit.Find("enemy-bilberry"));
        Assert.NotNull(data.GetTexture());
        Assert.Same(data.GetTexture(), data.GetTexture());
        Assert.Null(data.Art);
    }

    /// <summary>
    /// At 400 pixels per unit the arm's 20 units alone would need 8000 pixels, so the image is
    /// capped, at 4096 even where the device takes 16384. Shape is measured in units of the art and
    /// keeps its width.
    /// </summary>
    [Theory]
    [InlineData(16384, 4096)]
    [InlineData(2048, 2048)]
    public void A_figure_for_a_huge_screen_is_drawn_coarser_but_as_large(int largestTexture, int widest)
    {
        ((HeadlessGraphics)game.Host.Graphics).LongestSide = largestTexture;
        var (usual, huge) = (FigureFixture.Create(), FigureFixture.Create(pixelsPerUnit: 400));
        Assert.InRange(huge.Art!.Width, widest * 3 / 4, widest);
        Assert.Equal(usual.Sprites[0].Shape.Width, huge.Sprites[0].Shape.Width, 1.5f);
    }

    /// <summary>
    /// At full alpha the three sprites are drawn directly. At half they go into one layer, which is
    /// laid down as a fourth quad, so that overlapping parts do not show through each other.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 3)]
    [InlineData(0.5f, 1, 4)]
    [InlineData(0, 0, 0)]
    public void A_figure_turns_transparent_as_one(float alpha, int layers, int quads)
    {
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        var figure = new SceneObject().Add<Figure>();
        figure.Data = FigureFixture.Create();
        figure.Object.Add(new FigureRenderer { Color = new(1, 1, 1, alpha) });
        figure.Object.Get<FigureRenderer>()!.Draw(batch);
        batch.Flush();
        Assert.Equal((layers, quads), (device.Layers, device.Quads));
    }

    [Fact]
    public void An_edge_lies_behind_all_of_the_figure_stands_out_on_each_side_and_breaks_no_batch()
    {
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        var figure = new SceneObject().Add<Figure>();
        figure.Data = FigureFixture.Create();
        figure.Object.Add(new FigureRenderer { EdgeColor = Color.White });
        figure.Object.Get<FigureRenderer>()!.Draw(batch);
        batch.Flush();
        Assert.Single(device.Calls);
        var corners = device.Triangles.SelectMany(triangle => triangle).ToList();
        // Edge corners carry Effects and body corners the default, so the first default corner
        // splits the list. An edge corner after it would be drawn over the body.
        int first = corners.FindIndex(corner => corner.Effects == default);
        Assert.All(corners[first..], corner => Assert.Equal(default, corner.Effects));
        var (edge, body) = (Bounds.Around([.. corners[..first].Select(corner => corner.Position)]), Bounds.Around([.. corners[first..].Select(corner => corner.Position)]));
        Assert.True(edge.Min.X < body.Min.X && edge.Min.Y < body.Min.Y && edge.Max.X > body.Max.X && edge.Max.Y > body.Max.Y);
    }

    [Fact]
    public void A_follower_stays_on_its_bone()
    {
        var figure = new SceneObject { Position = new(1, 1) }.Add<Figure>();
        figure.Data = FigureFixture.Create();
        var mark = new SceneObject().Add<BoneFollower>();
        (mark.Figure, mark.Bone) = (figure, "Hand");
        game.Run();
        AssertNear(new(1.2f, 1.1f), mark.Position);
        // With ByHand the running game no longer moves the follower; it stays behind until Follow
        // is called.
        figure.Pace = AnimationPace.ByHand;
        figure.Position = default;
        game.Run();
        AssertNear(new(1.2f, 1.1f), mark.Position);
        mark.Follow();
        AssertNear(new(0.2f, 0.1f), mark.Position);
    }

    static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 1e-3f, $"expected {expected}, but it was {actual}");
}
