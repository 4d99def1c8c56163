namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A drawing read from an SVG file. It can be turned into pixels at any scale, on any thread.</summary>
public sealed class Picture
{
    internal Picture(string name, string? id, Rect view, PictureNode root) => (Name, Id, View, Root) = (name, id, view, root);

    /// <summary>The file that it came from.</summary>
    public string Name { get; }

    /// <summary>The id of the whole drawing; figures name their body plan by it.</summary>
    public string? Id { get; }

    /// <summary>What is shown of the drawing's plane, y downwards.</summary>
    public Rect View { get; }

    internal PictureNode Root { get; }

    /// <param name="lineWidth">The factor for all outlines.</param>
    /// <param name="dye">Other colours for it.</param>
    /// <exception cref="PictureException">It holds what our art may not use.</exception>
    public static Picture Load(string path, float lineWidth = 1, Dye? dye = null)
    {
        using var file = File.OpenRead(path);
        return Read(file, path, lineWidth, dye);
    }

    /// <param name="name">For error messages.</param>
    public static Picture Read(Stream file, string name, float lineWidth = 1, Dye? dye = null) => PictureReader.Read(file, name, lineWidth, dye);

    /// <summary>The view at so many pixels a unit, with clear pixels all round so that its edges stay smooth when it is drawn turned.</summary>
    public PixelImage Rasterise(float scale, int border = 1) =>
        Rasterise(PixelsFor(View.Width * scale), PixelsFor(View.Height * scale), new(scale), border);

    /// <summary>The view stretched to a whole number of pixels, with clear ones all round.</summary>
    public PixelImage Rasterise(int width, int height, int border = 1) =>
        Rasterise(width, height, new(width / View.Width, height / View.Height), border);

    PixelImage Rasterise(int width, int height, Vector2 scale, int border)
    {
        var image = new PixelImage(width + 2 * border, height + 2 * border);
        image.Draw(canvas =>
        {
            canvas.ClipRect(new(border, border, image.Width - border, image.Height - border));
            canvas.Translate(border, border);
            canvas.Scale(scale.X, scale.Y);
            canvas.Translate(-View.X, -View.Y);
            using var painter = new PicturePainter(canvas);
            painter.Draw(Root);
        });
        return image;
    }

    /// <summary>Whole pixels that hold a length; rounding errors need none of their own.</summary>
    internal static int PixelsFor(float length) => Math.Max(1, (int)MathF.Ceiling(length - 0.001f));
}
