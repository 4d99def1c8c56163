/*
 * Lays out rectangles on a canvas in a running game and checks their sizes and places in canvas,
 * world and drawn coordinates. The constructor makes a camera and a canvas for each test, and
 * `AddRect` hangs rectangles on them. Tests change sizes, parents or the window, let `game.Run` go
 * through frames and compare; the last two set the frame length to catch things between two steps.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class CanvasRectTests : IDisposable
{
    readonly RunningGame game = new();
    readonly SceneObject canvas;

    public CanvasRectTests()
    {
        new SceneObject("Camera").Add<Camera>();
        canvas = new("Canvas");
        canvas.Add<Canvas>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// At 1704 × 960 the window is 1.5 times the measure, so the canvas stays 1136 × 640; a longer
    /// or taller window adds canvas units instead.
    /// </summary>
    [Theory]
    [InlineData(1136, 640, 1136, 640)]
    [InlineData(1704, 960, 1136, 640)]
    [InlineData(1388, 640, 1388, 640)]
    [InlineData(1136, 852, 1136, 852)]
    public void The_canvas_keeps_its_measure_and_shows_more_in_longer_windows(int windowX, int windowY, float x, float y)
    {
        var corner = AddRect(canvas, Vector2.One, new(-10, -20));
        var filling = AddRect(canvas, default, default);
        (filling.AnchorMin, filling.AnchorMax, filling.SizeDelta) = (new(0, 0.5f), Vector2.One, new(-40, 0));
        game.Host.WindowSize = new(windowX, windowY);
        game.Run();
        // The anchors span the full width and the upper half, and `SizeDelta` takes 40 off the
        // width. Local positions count from the parent's middle, hence x / 2 below.
        Assert.Equal(new Vector2(x - 40, y / 2), filling.Size);
        Assert.Equal(new Vector2(x / 2 - 10, y / 2 - 20), corner.Object.LocalPosition);
    }

    [Fact]
    public void It_fills_the_view_of_a_camera_that_travels_and_zooms()
    {
        (Camera.Main!.Position, Camera.Main.Size) = (new(7, -3), 3.2f);
        var rect = AddRect(canvas, default, new(100, 50));
        game.Run();
        // A size of 3.2 is half the height, so half the width is 3.2 × 1136 / 640 = 5.68, and 100
        // canvas units make one world unit.
        Assert.Equal(new Vector2(7 - 5.68f + 1, -3 - 3.2f + 0.5f), rect.Object.Position, Near);
        Assert.Equal(new Vector2(0, 10), rect.FromScreen(new(100, 60)), Near);
        var corners = canvas.Get<CanvasRect>()!.GetWorldCorners();
        Assert.Equal(Camera.Main.View.Min, corners[0], Near);
        Assert.Equal(Camera.Main.View.Max, corners[2], Near);
    }

    [Fact]
    public void Another_parent_keeps_the_place_on_the_screen_or_the_place_among_the_anchors()
    {
        var (left, right) = (AddRect(canvas, default, new(100, 100)), AddRect(canvas, Vector2.One, new(-100, -100)));
        var (seen, hung) = (AddRect(left.Object, Vector2.One, new(5, 5)), AddRect(left.Object, Vector2.One, new(5, 5)));
        right.SizeDelta = new(300, 200);
        game.Run();
        var before = seen.Object.Position;
        seen.Object.SetParent(right.Object);
        hung.Object.SetParent(right.Object, keepWorldPlace: false);
        Assert.Equal(before, seen.Object.Position, Near);
        Assert.Equal(new Vector2(5, 5), hung.Offset);
        // From the middle of the 300 × 200 parent to its anchored corner it is 150 and 100, and
        // the offset adds 5 to both.
        Assert.Equal(new Vector2(155, 105), hung.Object.LocalPosition);
    }

    [Fact]
    public void Plain_objects_between_rectangles_are_as_large_as_their_parent()
    {
        var group = new SceneObject("Group", canvas) { IsActiveSelf = false, LocalPosition = new(10, 0) };
        var corner = AddRect(new SceneObject("Inner", group), Vector2.One, default);
        corner.Object.Add<Image>();
        // The group has no rectangle of its own, yet the anchor lies half a canvas from its
        // middle, even while it is inactive and no frame has run.
        Assert.Equal(new Vector2(568 + 10, 320), corner.Object.LocalPosition + group.LocalPosition);
        game.Run();
        Assert.Null(Canvas.FindAt(new(1130, 630)));
        group.IsActiveSelf = true;
        Assert.Equal(corner.Object, Canvas.FindAt(new(1130, 630))?.Object);
    }

    [Fact]
    public void A_widget_follows_a_thing_to_where_it_is_drawn_between_two_steps()
    {
        var thing = new SceneObject("Unit");
        thing.Place.MovesInSteps = true;
        thing.Add<Runner>();
        var gauge = AddRect(canvas, default, default);
        (gauge.Object.Add<WorldFollower>().Target, game.Host.FrameSeconds) = (thing, Time.FullStep / 4);
        // Six frames of a quarter step make 1.5 steps. Drawing moves from the place before the
        // last step to the one after it, so it shows 0.5.
        game.Run(6);
        // Half a step after the step that led to 1.
        var expected = (Camera.Main!.Matrix.Apply(new(0.5f, 0)) + Vector2.One) / 2 * Canvas.Size;
        Assert.Equal(expected, gauge.Get<WorldFollower>()!.DrawnOn(Canvas.Size)!.Value, Near);
    }

    [Fact]
    public void A_press_doesnt_hold_back_what_the_steps_of_its_frame_move_on()
    {
        var thing = new SceneObject("Unit");
        thing.Place.MovesInSteps = true;
        thing.Add<Runner>();
        (AddRect(canvas, default, default).Object.Add<WorldFollower>().Target, game.Host.FrameSeconds) = (thing, Time.FullStep * 1.25);
        game.Run();
        // The press asks where everything is, since something is new.
        AddRect(canvas, default, default);
        InputFeed.Touch(0, new(5, 5));
        game.Run();
        // Two frames of 1.25 steps make 2.5: two steps led to 2, and half of the way there from 1
        // is drawn.
        Assert.Equal(1.5f, thing.Place.Drawn.Origin.X, 0.001f);
    }

    static CanvasRect AddRect(SceneObject parent, Vector2 anchor, Vector2 offset)
    {
        var rect = new SceneObject("", parent).Add<CanvasRect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Offset) = (anchor, anchor, offset);
        return rect;
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.001f;

    sealed class Runner : Component
    {
        protected internal override void OnStep() => Position += Vector2.UnitX;
    }
}
