/*
 * Checks what a sprite batch hands to the graphics device. The tests draw sprites, call Flush to
 * send what is still gathered, and then read the calls, triangles and quads that the recording
 * device has kept. Without the Flush the last sprites would be missing from the record.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

public sealed class SpriteBatchTests
{
    readonly RecordingDevice device = new();
    readonly SpriteBatch batch;

    /// <summary>
    /// The view halves all places, so the world is in sight from -2 to 2 both ways.
    /// </summary>
    public SpriteBatchTests() => batch = new(device) { View = new(0.5f, 0, 0, 0.5f, 0, 0) };

    [Fact]
    public void Neighbours_with_one_texture_share_a_call_and_what_is_out_of_sight_costs_nothing()
    {
        Texture one = new(1, 8, 8), other = new(2, 8, 8);
        // The shape is 1 wide: at 1.9 its left edge is still in sight, while at 2.1 and at -3.1,
        // where it ends at -2.1, nothing is. The last sprite can't join the first call, for the
        // other texture has to be drawn between them.
        foreach (var (texture, x) in new[] { (one, 0f), (one, 1.9f), (one, 2.1f), (one, -3.1f), (other, 0), (one, 0) })
            batch.Draw(texture, new(0, 0, 8, 8), new(0, 0, 1, 1), Affine.Shift(new(x, 0)), Color.White);
        batch.Flush();
        Assert.Equal([(one, 12), (other, 6), (one, 6)], device.Calls.Select(call => (call.Texture, call.IndexCount)));
    }

    [Fact]
    public void A_clip_inside_another_leaves_only_what_both_show()
    {
        var both = Clip.None.To(new Rect(0, 0, 1, 1), batch.View).To(new Rect(0.5f, -1, 9, 1.5f), batch.View);
        // Areas are kept after the view: the first spans 0 to 0.5 both ways, the second starts at
        // x 0.25 and ends at y 0.25.
        Assert.Equal(new(0.25f, 0, 0.25f, 0.25f), both.Area);
        // The first shape ends at 0.2 after the view, left of the clip's 0.25. The second is huge,
        // but its clip is empty. Only the third reaches the device.
        foreach (var (clip, shape) in new[] { (both, new Rect(0, 0, 0.4f, 0.4f)), (both.To(new Rect(5, 5, 1, 1), batch.View), new(-9, -9, 99, 99)), (Clip.None, new(0, 0, 1, 1)) })
        {
            batch.Clip = clip;
            batch.Draw(new(1, 8, 8), new(0, 0, 8, 8), shape, Affine.Identity, Color.White);
        }
        batch.Flush();
        Assert.Equal([Clip.None], device.Calls.Select(call => call.Clip));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.75f)]
    public void Of_a_picture_that_is_mostly_clear_only_the_rest_is_drawn_and_in_its_place(float shift)
    {
        var image = new PixelImage(256, 128);
        // The one pixel that isn't clear is at 40, 70. The expected part runs from 32 to 64 across
        // and from 64 to 96 down, the square of 32 pixels around it.
        image.Pixels[(70 * 256 + 40) * 4 + 3] = 1;
        var texture = new Texture(1, 256, 128) { Art = image.FindArt() };
        batch.Draw(texture, new(shift * 256, 0, 256, 128), new(-1, -1, 2, 2), Affine.Identity, Color.White);
        batch.Flush();
        var corners = device.Triangles.SelectMany(triangle => triangle).ToList();
        // With a shift of 0.75 the source runs over the texture's right edge, and the part is
        // found at 1.125 to 1.25; the remainder brings it back to 0.125 to 0.25.
        Assert.Equal((1, 32 / 256f, 64 / 256f), (device.Quads, corners.Min(corner => corner.TexturePlace.X) % 1, corners.Max(corner => corner.TexturePlace.X) % 1));
        Assert.Equal((0.5f, 0.75f), (corners.Min(corner => corner.TexturePlace.Y), corners.Max(corner => corner.TexturePlace.Y)));
        // As if the whole picture had been stretched over the shape.
        Assert.All(corners, corner => Assert.Equal(corner.TexturePlace, new((corner.Position.X + 1) / 2 + shift, (1 - corner.Position.Y) / 2), (a, b) => Vector2.Distance(a, b) < 0.0001f));
    }

    [Fact]
    public void More_corners_than_one_buffer_holds_go_in_several()
    {
        var texture = new Texture(1, 8, 8);
        for (int i = 0; i < 20000; i++)
            batch.Draw(texture, new(0, 0, 8, 8), new(0, 0, 1, 1), Affine.Identity, Color.White);
        batch.Flush();
        Assert.Equal(20000 * 6, device.Calls.Sum(call => call.IndexCount));
        // 20,000 quads of four corners make 80,000, which have to be split without losing an
        // index.
        Assert.Equal(2, device.Calls.Count);
    }
}
