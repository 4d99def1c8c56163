/*
 * Checks the triangles an Image produces: how much area a partial fill covers, how a cut piece
 * stretches and how a tiled texture repeats. The constructor puts one image of 200 by 80 on a test
 * canvas and each test alters it. Build then draws it into a RecordingDevice and wraps the
 * recorded corners in Triangle records, which work out boxes and areas to compare.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class ImageTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly Image image;

    public ImageTests() => image = canvas.AddBox("Image", 0, 0, 200, 80).Get<Image>()!;

    public void Dispose() => canvas.Dispose();

    [Theory]
    [InlineData(Fill.Right, 0.25f)]
    [InlineData(Fill.Up, 0.8f)]
    [InlineData(Fill.Clockwise, 0.25f)]
    [InlineData(Fill.Clockwise, 0.5f)]
    [InlineData(Fill.Anticlockwise, 0.75f)]
    [InlineData(Fill.Clockwise, 0)]
    [InlineData(Fill.Left, 7)]
    public void A_filled_picture_covers_its_share_of_the_rectangle(Fill fill, float amount)
    {
        (image.Fill, image.FillAmount) = (fill, amount);
        // The share is capped at 1, so 7 must give the full 16000, while 0.25 gives 4000 and 0
        // gives no area.
        Assert.Equal(200 * 80 * Math.Min(1, amount), Build().Sum(triangle => triangle.Area), 0.5f);
    }

    [Fact]
    public void A_stretched_piece_keeps_its_ends()
    {
        image.Piece = "panel";
        image.Rect.SizeDelta = new(500, 300);
        canvas.Run();
        var piece = PieceKit.Find("panel")!;
        var corners = Build().SelectMany(triangle => triangle.Corners).ToList();
        // Between the cuts a texture pixel covers more than one pixel, outside them exactly one.
        foreach (var triangle in Build().Where(triangle => triangle.Box.Max.X < piece.CutX))
            Assert.Equal(triangle.Box.Width, triangle.TextureBox.Width, 0.01f);
        Assert.Contains(Build(), triangle => triangle.Box.Width > 2 * triangle.TextureBox.Width);
        // The cover starts at -1 and is 2 larger than 500 by 300, so the outline reaches one pixel
        // beyond each side.
        Assert.Equal(new(-1, -1, 502, 302), Cover(corners.Select(corner => corner.Position)));
    }

    [Fact]
    public void A_pattern_goes_on_beyond_its_edges()
    {
        var texture = new Texture(1, 50, 40);
        image.Sprite = new(texture, default);
        (image.IsTiled, image.TextureRect) = (true, new(0.5f, -0.25f, 1, 1));
        var triangles = Build();
        Assert.Equal(200 * 80, triangles.Sum(triangle => triangle.Area), 0.5f);
        Assert.All(triangles, triangle => Assert.Equal(triangle.Box.Size, triangle.TextureBox.Size, (a, b) => Vector2.Distance(a, b) < 0.01f));
        // The texture of 50 by 40 would fit 4 by 2 times, but shifts of a half and a quarter cut
        // it at the edges, giving 5 columns and 3 rows of two triangles.
        Assert.Equal(5 * 3 * 2, triangles.Count);
    }

    List<Triangle> Build()
    {
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device);
        // The frame after Redraw takes in what the test has just set. Flush has to come before the
        // device's triangles are read.
        image.Redraw();
        canvas.Run();
        image.Mesh.Draw(batch, Affine.Identity, uint.MaxValue, default);
        batch.Flush();
        // The first call's texture goes to every triangle, so this holds only while the image
        // draws with a single texture.
        return [.. device.Triangles.Select(corners => new Triangle(corners, device.Calls[0].Texture))];
    }

    static Rect Cover(IEnumerable<Vector2> points)
    {
        var all = points.ToList();
        return Rect.FromCorners(all.Aggregate(Vector2.Min), all.Aggregate(Vector2.Max));
    }

    sealed record Triangle(Vertex[] Corners, Texture Texture)
    {
        public Rect Box => Cover(Corners.Select(corner => corner.Position));

        /// <summary>In pixels.</summary>
        public Rect TextureBox => Cover(Corners.Select(corner => corner.TexturePlace * new Vector2(Texture.Width, Texture.Height)));

        public float Area
        {
            get
            {
                // Half the cross product of two edges; the absolute value makes the winding
                // irrelevant.
                Vector2 a = Corners[1].Position - Corners[0].Position, b = Corners[2].Position - Corners[0].Position;
                return MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
            }
        }
    }
}
