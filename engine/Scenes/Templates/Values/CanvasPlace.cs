namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Where a rectangle stands in its parent's, as templates write it. Like the drawings of our screens, they count from the top.</summary>
/// <remarks>
/// <code>
/// fill                       as large as the parent
/// fill 16 | 16 8 | 1 2 3 4   with margins: all round; at the sides, above and below; left, top, right, bottom
/// fill 16 0 16 14%           a margin can be a share of the parent's size
/// top 600x48                 hangs on the middle of the upper edge; also center, left, bottom-right and so on
/// top-right 80x40 16 8       16 from the right edge, 8 from the upper one; from the middle to the right and down
/// bottom *x84 16 0           as wide as the parent but for 16 at both sides
/// 12 2 272 72                left, top, width and height in the drawing
/// right 944 84 180 464       the same, but it keeps its distance to the right edge when the parent gets wider
/// </code>
/// </remarks>
sealed record CanvasPlace(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 SizeDelta, Vector2 Offset, Vector2 Pivot)
{
    /// <param name="pivot">Shares from the lower left corner.</param>
    /// <param name="parent">The size that the parent has in the drawing.</param>
    /// <exception cref="FormatException">It is none of the forms.</exception>
    public static CanvasPlace Read(string text, Vector2 pivot, Vector2 parent)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words is ["fill", .. var margins])
            return Fill(Array.ConvertAll(margins, Margin.Read), pivot);
        var alignment = Alignment.TopLeft;
        if (words.Length > 0 && ValueReader.TryReadName(words[0], out alignment))
            words = words[1..];
        return words switch
        {
            [_, _, _, _] => Hang(alignment.Shares(), Numbers(words), pivot, parent),
            [var size] => Align(alignment.Shares(), size, default, pivot),
            [var size, var x, var y] => Align(alignment.Shares(), size, new(ValueReader.Number(x), ValueReader.Number(y)), pivot),
            _ => throw new FormatException($"\"{text}\" is no place on a canvas."),
        };
    }

    /// <summary>The size in a parent of this size.</summary>
    public Vector2 SizeIn(Vector2 parent) => (AnchorMax - AnchorMin) * parent + SizeDelta;

    public void Apply(CanvasRect rect) =>
        (rect.AnchorMin, rect.AnchorMax, rect.SizeDelta, rect.Offset, rect.Pivot) = (AnchorMin, AnchorMax, SizeDelta, Offset, Pivot);

    static CanvasPlace Fill(Margin[] margins, Vector2 pivot)
    {
        var (left, top, right, bottom) = margins switch
        {
            [] => default((Margin, Margin, Margin, Margin)),
            [var all] => (all, all, all, all),
            [var sides, var ends] => (sides, ends, sides, ends),
            [var l, var t, var r, var b] => (l, t, r, b),
            _ => throw new FormatException("A rectangle that fills its parent has one, two or four margins."),
        };
        var size = new Vector2(-left.Units - right.Units, -top.Units - bottom.Units);
        return new(new(left.Share, bottom.Share), new(1 - right.Share, 1 - top.Share), size, new Vector2(left.Units, bottom.Units) + pivot * size, pivot);
    }

    /// <param name="shares">Where in the parent it hangs, and with which of its own points.</param>
    static CanvasPlace Align(Vector2 shares, string size, Vector2 margin, Vector2 pivot)
    {
        string[] sides = size.Split('x');
        if (sides.Length != 2)
            throw new FormatException($"\"{size}\" is no size such as 600x48 or *x48.");
        var x = Axis(shares.X, sides[0], margin.X, pivot.X, isInwards: shares.X < 1);
        var y = Axis(shares.Y, sides[1], margin.Y, pivot.Y, isInwards: shares.Y == 0);
        return new(new(x.Min, y.Min), new(x.Max, y.Max), new(x.Size, y.Size), new(x.Offset, y.Offset), pivot);
    }

    static (float Min, float Max, float Size, float Offset) Axis(float share, string length, float margin, float pivot, bool isInwards)
    {
        if (length == "*")
            return (0, 1, -2 * margin, margin - 2 * margin * pivot);
        float size = ValueReader.Number(length);
        return (share, share, size, (pivot - share) * size + (isInwards ? margin : -margin));
    }

    static CanvasPlace Hang(Vector2 shares, float[] frame, Vector2 pivot, Vector2 parent)
    {
        var size = new Vector2(frame[2], frame[3]);
        var corner = new Vector2(frame[0], parent.Y - frame[1] - size.Y);
        return new(shares, shares, size, corner - shares * parent + pivot * size, pivot);
    }

    static float[] Numbers(string[] words) => Array.ConvertAll(words, ValueReader.Number);

    readonly record struct Margin(float Units, float Share)
    {
        public static Margin Read(string text) =>
            text.EndsWith('%') ? new(0, ValueReader.Number(text[..^1]) / 100) : new(ValueReader.Number(text), 0);
    }
}
