namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>Puts the letters of a label into its mesh: first the outlines of all, then the faces.</summary>
/// <param name="scale">How much the text shrinks.</param>
/// <param name="scroll">How far a line that is too long has moved to the left, in canvas units.</param>
/// <param name="excess">How far it can move; 0 when it fits.</param>
readonly ref struct LabelPainter(Label label, TypeStyle style, TextLayout layout, CanvasMesh mesh, float scale, float scroll, float excess)
{
    /// <summary>What scrolls fades over so many canvas units towards the edges behind which it goes on.</summary>
    const float FadeWidth = 12;

    /// <summary>The height of a capital letter, in sizes: what the eye takes for the height of a line.</summary>
    const float CapitalHeight = 0.7f;

    /// <summary>The display font is fattened by a stroke of its own colour, in shares of the size; dense scripts by less.</summary>
    const float LatinStroke = 1 / 18f, DenseStroke = 1 / 40f;

    static readonly List<LetterQuad> quads = [];

    readonly GlyphPainter glyphs = CanvasAtlas.Current.Glyphs;

    /// <summary>Pixels for each canvas unit of the text as it was laid out.</summary>
    readonly float pixels = mesh.PixelsPerUnit * scale;

    /// <summary>The room of the label in pixels.</summary>
    readonly Vector2 room = label.Rect.Size * mesh.PixelsPerUnit;

    readonly bool isFat = style.Font == TypeStyle.Display && label.OutlineColor.A > 0;

    public void Paint()
    {
        float outline = label.OutlineColor.A > 0 ? 2 * label.OutlineWidth * mesh.PixelsPerUnit : 0;
        if (outline > 0)
            AddLetters(outline, label.OutlineColor.WithAlpha(label.OutlineColor.A * label.Color.A), null, isFace: false);
        mesh.BeginFace();
        AddLetters(0, label.Color, label.LowerColor, isFace: true);
    }

    void AddLetters(float outline, Color color, Color? lowerColor, bool isFace)
    {
        quads.Clear();
        uint upper = SpriteBatch.Premultiply(color), lower = SpriteBatch.Premultiply(lowerColor ?? color);
        var share = label.Alignment.Shares();
        float height = layout.Size * style.LineHeight * pixels;
        float y = (room.Y - height) * share.Y + height;
        foreach (var line in layout.Lines)
        {
            float lineHeight = line.Size * style.LineHeight * pixels;
            float foot = MathF.Floor(y - (lineHeight + CapitalHeight * line.Size * pixels) / 2 + 0.5f);
            float x = MathF.Max(0, room.X - line.Width * pixels) * share.X - scroll * mesh.PixelsPerUnit;
            y -= lineHeight;
            foreach (ref readonly var letter in layout.Letters[line.Start..line.End])
            {
                if (letter.Glyph.Face != null)
                {
                    if (isFace && letter.Color is { } own)
                        AddLetter(letter, x, foot, outline, SpriteBatch.Premultiply(own.WithAlpha(own.A * color.A)), null);
                    else
                        AddLetter(letter, x, foot, outline, upper, lower);
                }
                x += letter.Advance * pixels;
            }
        }
        DrawQuads();
    }

    /// <summary>Page after page of the atlas: common letters lie on older ones than rare letters, and each change between them would cost a call.</summary>
    void DrawQuads()
    {
        while (quads.Count > 0)
        {
            var page = quads[0].Page;
            int others = 0;
            foreach (ref readonly var quad in CollectionsMarshal.AsSpan(quads))
            {
                if (quad.Page != page)
                {
                    quads[others++] = quad;
                    continue;
                }
                mesh.Use(page);
                mesh.AddQuad(quad.Shape, quad.Part, quad.Upper, quad.Lower);
                if (excess > 0)
                    mesh.FadeQuad(quad.LeftShare, quad.RightShare);
            }
            CollectionsMarshal.SetCount(quads, others);
        }
    }

    void AddLetter(in TextLetter letter, float x, float foot, float outline, uint upper, uint? lower)
    {
        float size = GlyphPainter.RoundSize(letter.Size * pixels);
        float stroke = outline + (isFat ? size * (letter.Glyph.IsLatin ? LatinStroke : DenseStroke) : 0);
        x += letter.Shift * pixels;
        if (glyphs.Find(letter.Glyph.Face!, letter.Glyph.Number, size, stroke, ref x) is not { IsEmpty: false } image)
            return;
        const int border = AtlasPart.Border;
        float left = x + image.Left - border, right = left + image.Part.Width + 2 * border, top = foot + image.Top + border;
        // What scrolls is cut at the edges of the label, round which its outline may go.
        float cutLeft = 0, cutRight = 0, edge = label.OutlineWidth * mesh.PixelsPerUnit;
        if (excess > 0)
            (cutLeft, cutRight) = (MathF.Max(0, -edge - left), MathF.Max(0, right - room.X - edge));
        if (right - left <= cutLeft + cutRight)
            return;
        var corner = label.Rect.Rect.Min;
        float unit = mesh.PixelsPerUnit;
        float height = image.Part.Height + 2 * border;
        var part = image.Part;
        quads.Add(new(
            part.Texture,
            new(corner.X + (left + cutLeft) / unit, corner.Y + (top - height) / unit, (right - left - cutLeft - cutRight) / unit, height / unit),
            new((part.X - border + cutLeft) / part.Texture.Width, (part.Y - border) / (float)part.Texture.Height,
                (right - left - cutLeft - cutRight) / part.Texture.Width, height / part.Texture.Height),
            upper, lower ?? upper,
            ShareAt(left + cutLeft), ShareAt(right - cutRight)));
    }

    /// <summary>How much is seen at this place, in pixels from the left edge.</summary>
    float ShareAt(float x)
    {
        float fade = FadeWidth * mesh.PixelsPerUnit;
        float left = MathF.Min(1, scroll / FadeWidth), right = MathF.Min(1, (excess - scroll) / FadeWidth);
        return Math.Clamp(1 - left + x / fade, 0, 1) * Math.Clamp(1 - right + (room.X - x) / fade, 0, 1);
    }

    /// <param name="LeftShare">How much is seen at its left edge of what scrolls.</param>
    readonly record struct LetterQuad(Texture Page, Rect Shape, Rect Part, uint Upper, uint Lower, float LeftShare, float RightShare);
}
