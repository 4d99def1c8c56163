/*
 * Builds Skia paths from the measures of rectangles and ellipses, and matrices from transform
 * texts. Transform cuts its text into calls, has Numbers read what stands in the brackets and
 * Single choose the matrix. Numbers and Number also serve PictureReader; text that can't be read
 * ends in a FormatException.
 */
namespace Tessaron.Engine;

using System.Globalization;
using SkiaSharp;

/// <summary>Turns the measures of SVG elements into paths and matrices.</summary>
static class PictureShapes
{
    public static SKPath Rectangle(SKRect box, float? radiusX, float? radiusY)
    {
        // A missing radius takes the other one, and each is held to half its side: a box of 10 by
        // 4 with only a radiusX of 3 gets 3 and 2.
        float x = Math.Min(radiusX ?? radiusY ?? 0, box.Width / 2);
        float y = Math.Min(radiusY ?? radiusX ?? 0, box.Height / 2);
        using var path = new SKPathBuilder();
        if (x > 0 && y > 0)
            path.AddRoundRect(new SKRoundRect(box, x, y));
        else
            path.AddRect(box);
        return path.Detach();
    }

    public static SKPath Ellipse(float centerX, float centerY, float radiusX, float radiusY)
    {
        using var path = new SKPathBuilder();
        path.AddOval(new(centerX - radiusX, centerY - radiusY, centerX + radiusX, centerY + radiusY));
        return path.Detach();
    }

    /// <summary>Reads such as "translate(4 4) rotate(30)".</summary>
    public static SKMatrix Transform(ReadOnlySpan<char> text)
    {
        var matrix = SKMatrix.Identity;
        while (!(text = text.TrimStart(" ,")).IsEmpty)
        {
            int open = text.IndexOf('('), close = text.IndexOf(')');
            if (open < 0 || close < open)
                throw new FormatException("a transform lacks its brackets");
            // The last transform in the text meets a point first: translate(10 0) scale(2) takes x
            // = 1 to 2 and then to 12.
            matrix = matrix.PreConcat(Single(text[..open].Trim().ToString(), Numbers(text[(open + 1)..close])));
            text = text[(close + 1)..];
        }
        return matrix;
    }

    public static float[] Numbers(ReadOnlySpan<char> text)
    {
        var numbers = new List<float>(6);
        foreach (var part in text.SplitAny(' ', ','))
            if (!text[part].IsEmpty)
                numbers.Add(Number(text[part]));
        return [.. numbers];
    }

    /// <summary>
    /// A number too large for a float becomes infinite and is refused, as is one with a unit.
    /// </summary>
    public static float Number(ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"\"{text}\" is no number");

    /// <summary>
    /// SVG lists a matrix by columns, SKMatrix takes it by rows: matrix(1 0 0 1 5 7) moves by 5 and
    /// 7.
    /// </summary>
    static SKMatrix Single(string kind, float[] values) => (kind, values) switch
    {
        ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
        ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
        ("scale", [var both]) => SKMatrix.CreateScale(both, both),
        ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
        ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
        ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
        ("matrix", [var a, var b, var c, var d, var e, var f]) => new(a, c, e, b, d, f, 0, 0, 1),
        _ => throw new FormatException($"the transform \"{kind}\" isn't supported in this form"),
    };
}
