namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>Draws letters for the atlas, each once for every size at which it is seen.</summary>
sealed class GlyphPainter(CanvasAtlas atlas)
{
    /// <summary>Small letters can begin at any quarter of a pixel, so that words are spaced evenly.</summary>
    const int Phases = 4;
    const float LargestWithPhases = 40;

    readonly Dictionary<(int Face, ushort Glyph, int Size, int Stroke, int Phase), GlyphImage> images = [];
    readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Type sizes for which letters are drawn: half pixels.</summary>
    public static float RoundSize(float pixels) => MathF.Max(1, MathF.Floor(pixels * 2 + 0.01f) / 2);

    /// <param name="size">Of the type, in pixels, as <see cref="RoundSize"/> gives it.</param>
    /// <param name="stroke">The width in pixels of a stroke round the letter that fattens it.</param>
    /// <param name="x">Where it begins, in pixels; replaced by the whole pixel from which to measure.</param>
    public GlyphImage Find(FontFace face, ushort glyph, float size, float stroke, ref float x)
    {
        int phases = size < LargestWithPhases ? Phases : 1;
        float place = MathF.Floor(x * phases + 0.5f) / phases;
        float whole = MathF.Floor(place);
        int phase = (int)((place - whole) * phases);
        x = whole;
        var key = (face.Number, glyph, (int)(size * 2), (int)MathF.Round(stroke * 4), phase);
        if (!images.TryGetValue(key, out var image))
            images[key] = image = Paint(face, glyph, size, key.Item4 / 4f, phase / (float)phases);
        return image;
    }

    GlyphImage Paint(FontFace face, ushort glyph, float size, float stroke, float shift)
    {
        using var font = face.MakeFont(size);
        using var path = font.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty)
            return default;
        var bounds = path.TightBounds;
        bounds.Inflate(stroke / 2, stroke / 2);
        int left = (int)MathF.Floor(bounds.Left + shift), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right + shift) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;
        const int border = AtlasPart.Border;
        var image = new PixelImage(width + 2 * border, height + 2 * border);
        paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.StrokeWidth = stroke;
        image.Draw(canvas =>
        {
            canvas.Translate(border - left + shift, border - top);
            canvas.DrawPath(path, paint);
        });
        return new(atlas.Add(image), left, -top);
    }
}
