namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>Draws letters for the atlas, each once for every size at which it is seen.</summary>
sealed class GlyphPainter(CanvasAtlas atlas)
{
    /// <summary>Small letters can begin at any quarter of a pixel, so that words are spaced evenly.</summary>
    const int Phases = 4;
    const float LargestWithPhases = 40;

    readonly Dictionary<(int Face, ushort Glyph, int Size, int Stroke, int Phase), GlyphImage?> images = [];

    /// <summary>Type sizes for which letters are drawn: half pixels.</summary>
    public static float RoundSize(float pixels) => MathF.Max(1, MathF.Floor(pixels * 2 + 0.01f) / 2);

    public void Clear() => images.Clear();

    /// <summary>Null when it is wanted for the first time, as <see cref="CanvasAtlas.Misses"/> says.</summary>
    /// <param name="size">Of the type, in pixels, as <see cref="RoundSize"/> gives it.</param>
    /// <param name="stroke">The width in pixels of a stroke round the letter that fattens it.</param>
    /// <param name="x">Where it begins, in pixels; replaced by the whole pixel from which to measure.</param>
    public GlyphImage? Find(FontFace face, ushort glyph, float size, float stroke, ref float x)
    {
        int phases = size < LargestWithPhases ? Phases : 1;
        float place = MathF.Floor(x * phases + 0.5f) / phases;
        x = MathF.Floor(place);
        var key = (face.Number, glyph, Size: (int)(size * 2), Stroke: (int)MathF.Round(stroke * 4), Phase: (int)((place - x) * phases));
        if (!images.TryGetValue(key, out var image))
            Want(face, key, key.Phase / (float)phases);
        if (image == null)
            atlas.Miss();
        return image;
    }

    void Want(FontFace face, (int Face, ushort Glyph, int Size, int Stroke, int Phase) key, float shift)
    {
        images[key] = null;
        var corner = default((int Left, int Top));
        atlas.Want(
            () => Paint(face, key.Glyph, key.Size / 2f, key.Stroke / 4f, shift, out corner),
            image => images[key] = image.Width == 0 ? default(GlyphImage) : new GlyphImage(atlas.Add(image), corner.Left, corner.Top));
    }

    /// <summary>Runs on any thread. A letter that isn't seen, such as a space, gives an image without pixels.</summary>
    PixelImage Paint(FontFace face, ushort glyph, float size, float stroke, float shift, out (int Left, int Top) corner)
    {
        corner = default;
        using var font = face.MakeFont(size);
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty)
            return new(0, 0);
        var bounds = path.TightBounds;
        bounds.Inflate(stroke / 2, stroke / 2);
        int left = (int)MathF.Floor(bounds.Left + shift), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right + shift) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;
        corner = (left, -top);
        const int border = AtlasPart.Border;
        var image = new PixelImage(width + 2 * border, height + 2 * border);
        if (atlas.IsSeen)
            image.Draw(canvas => DrawGlyph(canvas, border - left + shift, border - top));
        return image;

        void DrawGlyph(SKCanvas canvas, float x, float y)
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round, StrokeWidth = stroke };
            paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            canvas.Translate(x, y);
            canvas.DrawPath(path, paint);
        }
    }
}
