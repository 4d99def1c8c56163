/*
 * Draws a test canvas into a device that only records, then checks the triangles, colours,
 * textures and clips it was given, and what `Canvas.FindAt` finds at a place. `Draw` runs the
 * canvas first and then draws one `Canvas` through a `SpriteBatch`, into a new device at each
 * call, so results don't add up. `Failing` and `TwoColors` are a widget and an effect made for
 * these tests.
 */
namespace Tessaron.Tests;

using System.Numerics;
using System.Runtime.CompilerServices;
using Tessaron.Engine;

/// <summary>
/// Tests of one collection don't run side by side, which matters here because they share static
/// state such as `Log.ErrorCount` and what `Canvas.FindAt` searches.
/// </summary>
[Collection("game")]
public sealed class CanvasDrawingTests : IDisposable
{
    readonly TestCanvas canvas = new();

    public void Dispose() => canvas.Dispose();

    [Fact]
    public void Groups_fade_and_block_all_below_but_for_what_ignores_them()
    {
        var screen = canvas.AddBox("Screen", 0, 0, 300, 100);
        var button = canvas.AddBox("Button", 0, 0, 100, 100, screen);
        var free = canvas.AddBox("Free", 100, 0, 100, 100, screen);
        var dialog = canvas.AddBox("Dialog", 0, 0, 300, 300, button);
        free.Add<CanvasGroup>().IgnoresParents = true;
        (screen.Add<CanvasGroup>().Alpha, screen.Get<CanvasGroup>()!.TakesTaps) = (0.5f, false);
        // Alphas multiply on the way down: the dialog gets 0.5 × 0.5 of 255, about 64, while
        // `Free` ignores its parents and keeps 255.
        dialog.Add<CanvasGroup>().Alpha = 0.5f;
        // Screen, button, dialog, free.
        Assert.Equal([128, 128, 64, 255], Draw(canvas.Root).Triangles.Chunk(2).Select(quad => quad[0][0].Color >> 24));
        Assert.Equal((null, free), (Canvas.FindAt(new(50, 50))?.Object, Canvas.FindAt(new(150, 50))?.Object));
    }

    [Fact]
    public void A_mask_cuts_what_is_seen_and_tapped_below_it()
    {
        var window = canvas.AddBox("Window", 100, 100, 200, 100);
        window.Add<Mask>();
        canvas.AddBox("Inside", 10, 10, 20, 20, window);
        var half = canvas.AddBox("Half", 150, 0, 100, 50, window);
        canvas.AddBox("Outside", 210, 0, 100, 50, window);
        // Lies at 350 to 360, outside the window's 100 to 300, but its own canvas with its own
        // order escapes the mask and is drawn by itself.
        var lifted = canvas.AddBox("Lifted", 250, 0, 10, 10, window);
        lifted.Add<Canvas>().OverridesOrder = true;

        var drawn = Draw(canvas.Root);
        // Window, `Inside` and `Half` are left with two triangles each: `Outside` begins at 310
        // and is dropped whole.
        Assert.Equal(3 * 2, drawn.Triangles.Count);
        Assert.Equal([Clip.None, drawn.Calls[^1].Clip], drawn.Calls.Select(call => call.Clip));
        Assert.Equal(new Rect(100, 100, 200, 100), Pixels(drawn.Calls[^1].Clip.Area));
        Assert.Equal((half, null, lifted), (Canvas.FindAt(new(290, 120))?.Object, Canvas.FindAt(new(310, 120))?.Object, Canvas.FindAt(new(355, 105))?.Object));
        Assert.Equal(Clip.None, Draw(lifted).Calls.Single().Clip);
    }

    [Fact]
    public void A_picture_gives_its_shape_to_what_stands_elsewhere()
    {
        var shape = canvas.AddBox("Shape", 20, 20, 64, 64);
        shape.Get<Image>()!.Piece = "icon-gem";
        shape.LocalScale = new(2);
        var group = canvas.AddBox("Group", 500, 500, 10, 10);
        (group.Add<Mask>().Shape, group.Get<Mask>()!.ShowsShape) = (shape.Get<CanvasRect>(), false);
        // Lands at 20, 20 on the screen and covers the whole shape, which is 128 wide after
        // scaling.
        canvas.AddBox("Figure", -480, -480, 400, 400, group);
        var clip = Draw(canvas.Root).Calls[^1].Clip;
        Assert.Equal(new Rect(20, 20, 128, 128), Pixels(clip.Area));
        Assert.NotNull(clip.Mask);
        Assert.Equal(new Vector2(0.5f), clip.ToMask.Apply(clip.Area.Center), (a, b) => Vector2.Distance(a, b) < 0.001f);
    }

    [Theory]
    [InlineData(0, 1136, 1, 200)]
    [InlineData(0, 1136, 0.9f, 0)]
    [InlineData(1, 1136, 1, 0)]
    [InlineData(0, 1135, 1, 0)]
    public void Under_opaque_ground_nothing_is_drawn_if_it_fills_the_foot_of_the_window(float left, float width, float alpha, float hidden)
    {
        canvas.AddBox("Sky", 0, 0, 1136, 640);
        var ground = canvas.AddBox("Ground", left, -50, width, 250).Get<Image>()!;
        (ground.IsOpaque, ground.Color) = (true, Color.White.WithAlpha(alpha));
        var calls = Draw(canvas.Root).Calls;
        // The ground reaches from -50 to 200, so the sky is cut to the 440 above it. The other
        // cases each miss one condition: alpha below 1, a left edge at 1, or a width one short.
        Assert.Equal(new Rect(0, hidden, 1136, 640 - hidden), Pixels(calls[0].Clip.Area));
        Assert.Equal(Clip.None, calls[^1].Clip);
    }

    [Fact]
    public void Effects_get_the_corners_of_letters_without_their_outlines()
    {
        var label = canvas.AddBox("Label", 0, 0, 300, 40);
        label.Get<Image>()!.Destroy();
        var text = label.Add<Label>();
        (text.Text, text.Style, text.OutlineColor) = ("ab", "title", Color.Black);
        var effect = label.Add<TwoColors>();
        var drawn = Draw(canvas.Root).Triangles;
        // The effect sees six corners for each of the two letters; the outline doubles the
        // triangles to 8 without reaching the effect.
        Assert.Equal((2 * 6, 2 * 2 * 2), (effect.Corners, drawn.Count));
        // Faces come after outlines, so this is the first triangle of the last letter's face. Its
        // colours hold alpha in the top byte and red in the lowest.
        var face = drawn[^2];
        Assert.True(face[0].Position.X < face[1].Position.X && face[0].Position.Y == face[1].Position.Y && face[2].Position.Y < face[1].Position.Y);
        Assert.Equal([0xFF0000FF, 0xFF0000FF, 0xFFFF0000], face.Select(corner => corner.Color));

        effect.Enabled = false;
        Assert.Equal(uint.MaxValue, Draw(canvas.Root).Triangles[^1][0].Color);
    }

    [Fact]
    public void A_very_long_text_is_drawn_whole_and_a_failing_widget_spoils_nothing()
    {
        canvas.Root.Add<Failing>();
        var text = new SceneObject("Licences", canvas.Root).Add<Label>();
        (text.Rect.SizeDelta, text.Text) = (new(600, 0), string.Concat(Enumerable.Repeat("words ", 8000)));
        text.Object.Add<TwoColors>();
        // Spaces make no triangles, so only the five letters of each word count. The triangle that
        // `Failing` added before it threw must not show up.
        Assert.Equal(5 * 8000 * 2, Draw(canvas.Root).Triangles.Count);
        Assert.Equal(1, Log.ErrorCount);
    }

    [Fact]
    public void Pictures_of_a_window_that_is_dragged_wider_go_when_others_came()
    {
        var background = canvas.AddBox("Background", 0, 0, 1136, 640);
        background.Get<Image>()!.Piece = "icon-gem";
        // Weak references, so that the list itself doesn't keep the textures alive.
        var shown = new List<WeakReference>();
        for (int i = 0; i < 100; i++)
        {
            background.Get<CanvasRect>()!.SizeDelta = new(1136 + i, 640);
            Remember();
        }
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.InRange(shown.Count(texture => texture.IsAlive), 1, 20);

        // Kept out of line so that no local of the test still holds a texture when the collector
        // runs.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void Remember() => shown.Add(new(Draw(background.Parent!).Calls[^1].Texture));
    }

    [Fact]
    public void Letters_that_lie_on_two_pages_of_the_atlas_take_two_calls()
    {
        var text = new SceneObject("Text", canvas.Root).Add<Label>();
        (text.Text, text.Size, text.Rect.SizeDelta) = ("ace", 60, new(600, 100));
        // Puts a, c and e into the atlas first. The fillers then take up room, so that b, d and f
        // have to go to another page.
        Draw(canvas.Root);
        for (int side = 490; side < 510; side++)
            canvas.AddBox("Filler", 0, 0, side, side).Get<Image>()!.Piece = "icon-gem";
        Draw(canvas.Root);
        foreach (var filler in canvas.Root.Children.Where(child => child.Name == "Filler").ToArray())
            filler.Destroy();
        text.Text = "abcdef";
        var drawn = Draw(canvas.Root);
        Assert.Equal((6 * 2, 2), (drawn.Triangles.Count, drawn.Calls.Count));
    }

    RecordingDevice Draw(SceneObject from)
    {
        canvas.Run();
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        from.Get<Canvas>()!.Draw(batch);
        // Hands over what the batch still holds; without it the last triangles could be missing
        // from the device.
        batch.Flush();
        return device;
    }

    /// <summary>
    /// Turns the device's -1 to 1 into pixels of a 1136 × 640 window: an x of 0 gives 568. Rounding
    /// removes float errors.
    /// </summary>
    static Rect Pixels(Rect area) =>
        new(MathF.Round((area.X + 1) * 568), MathF.Round((area.Y + 1) * 320), MathF.Round(area.Width * 568), MathF.Round(area.Height * 320));

    sealed class Failing : Widget
    {
        protected internal override void BuildMesh(CanvasMesh mesh)
        {
            mesh.Use(null);
            mesh.AddTriangle(0, 1, 2);
            throw new InvalidOperationException();
        }
    }

    sealed class TwoColors : MeshEffect
    {
        public int Corners { get; private set; }

        protected internal override void Change(Span<MeshCorner> corners)
        {
            Corners = corners.Length;
            // Six corners make one letter out of two triangles, and 0, 1 and 5 are the upper ones.
            for (int i = 0; i < corners.Length; i++)
                corners[i].Color = i % 6 is 0 or 1 or 5 ? new Color(1, 0, 0) : new Color(0, 0, 1);
        }
    }
}
