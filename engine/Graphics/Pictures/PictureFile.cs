namespace Tessaron.Engine;

/// <summary>A picture decoded for the graphics device: drawings as finely as the window shows the world, others as they are.</summary>
sealed record PictureFile(Picture? Drawing, PixelImage Image, bool Wraps)
{
    /// <summary>Their pictures go on at their opposite edges.</summary>
    const string Backgrounds = "backgrounds";

    /// <summary>Other pictures are too small for it to matter.</summary>
    readonly Rect[]? art = Wraps ? Image.FindArt() : null;

    static readonly string[] endings = [".svg", ".png", ".jpg"];

    public static bool Knows(string path) => endings.Contains(Path.GetExtension(path));

    /// <summary>May run on any thread.</summary>
    /// <param name="pixelsPerUnit">Of the window, for each unit of the canvas.</param>
    /// <exception cref="FormatException">It is no picture, or one with faults.</exception>
    public static PictureFile Read(string path, float pixelsPerUnit)
    {
        bool wraps = Path.GetFileName(Path.GetDirectoryName(path)) == Backgrounds;
        if (Path.GetExtension(path) != ".svg")
            return new(null, PixelImage.Decode(File.ReadAllBytes(path)) ?? throw new FormatException($"{path} is no picture."), wraps);
        var drawing = Picture.Load(path);
        var size = drawing.View.Size * MathF.Max(1, pixelsPerUnit);
        size *= MathF.Min(1, GameLoop.LongestTextureSide / MathF.Max(size.X, size.Y));
        return new(drawing, drawing.Rasterise((int)MathF.Round(size.X), (int)MathF.Round(size.Y), border: 0), wraps);
    }

    public Texture CreateTexture()
    {
        var texture = GameLoop.Host.Graphics.CreateTexture(Image.Width, Image.Height, Image.Pixels, mipmaps: true, Wraps);
        (texture.Drawing, texture.Art) = (Drawing, art);
        return texture;
    }
}
