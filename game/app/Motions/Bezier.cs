namespace Tessaron.MainMenu;

using System.Numerics;

/// <summary>The way of something that flies in a bow.</summary>
public sealed class Bezier
{
    readonly Vector2 a, b, c;

    /// <param name="isMirror">Whether the bow goes out to the left, whatever the first bend says.</param>
    /// <param name="p1">The first bend, seen from the start.</param>
    /// <param name="p2">The second one, seen from the end.</param>
    public Bezier(bool isMirror, Vector2 start, Vector2 p1, Vector2 p2, Vector2 end)
    {
        (Start, P1, P2, End) = (start, p1, p2, end);
        c = 3 * (isMirror ? p1 with { X = -MathF.Abs(p1.X) } : p1);
        b = 3 * (end + p2 - start - p1) - c;
        a = end - start - c - b;
    }

    public Vector2 Start { get; }
    public Vector2 P1 { get; }
    public Vector2 P2 { get; }
    public Vector2 End { get; }

    /// <param name="t">0 at the start, 1 at the end.</param>
    public Vector2 GetPointAtTime(float t) => Start + t * (c + t * (b + t * a));
}
