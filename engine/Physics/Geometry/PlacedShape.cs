namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>A circle, a box or a polygon, and the pieces of it as they stand in the world.</summary>
sealed class PlacedShape
{
    const float SmallestArea = 1e-7f;

    static readonly int[] onlyCorner = [0, 1], boxCorners = [0, 4];

    readonly ConvexPieces pieces = new();
    ConvexSplit? split;
    Vector2[] corners = [];
    float radius;

    // Kept beside the places in the world, so that these are always reckoned anew and never drift.
    Vector2[] turned = [];
    Bounds turnedBounds;

    public ConvexPieces Pieces => pieces;
    public Bounds Bounds { get; private set; }
    public bool HasArea { get; private set; }
    public bool IsCircle => radius > 0;

    public void SetCircle(Vector2 center, float newRadius)
    {
        Divide(onlyCorner);
        corners[0] = center;
        radius = newRadius;
    }

    public void SetBox(Vector2 center, Vector2 size)
    {
        Divide(boxCorners);
        var half = size * 0.5f;
        corners[0] = center - half;
        corners[1] = new(center.X + half.X, center.Y - half.Y);
        corners[2] = center + half;
        corners[3] = new(center.X - half.X, center.Y + half.Y);
    }

    /// <summary>Any simple polygon, in either order. One that is bent a little each step keeps its cuts.</summary>
    public void SetPolygon(ReadOnlySpan<Vector2> outline)
    {
        split ??= new();
        if (split.PointCount != outline.Length || !split.Fits(outline))
            split.Split(outline);
        Divide(split.Starts);
        for (int i = 0; i < split.Corners.Count; i++)
            corners[i] = outline[split.Corners[i]];
    }

    /// <summary>Turns and scales it around the body.</summary>
    public void Turn(in Affine placement)
    {
        bool isMirrored = placement.XX * placement.YY < placement.XY * placement.YX;
        int count = pieces.Corners.Length;
        for (int i = 0; i < count; i++)
            turned[i] = placement.Apply(corners[i]);
        if (isMirrored)
            for (int piece = 0; piece < pieces.Count; piece++)
                Array.Reverse(turned, pieces.StartOf(piece), pieces.StartOf(piece + 1) - pieces.StartOf(piece));
        turned.AsSpan(0, count).CopyTo(pieces.Corners);
        pieces.RenewNormals();
        pieces.Radius = radius * MathF.Max(Length(new(placement.XX, placement.XY)), Length(new(placement.YX, placement.YY)));
        turnedBounds = Bounds.Around(pieces.Corners).Grown(pieces.Radius);
        HasArea = pieces.Radius > 0 || pieces.Area > SmallestArea;
    }

    public void MoveTo(Vector2 position)
    {
        var placed = pieces.Corners;
        for (int i = 0; i < placed.Length; i++)
            placed[i] = turned[i] + position;
        Bounds = turnedBounds.Moved(position);
    }

    public bool Overlaps(PlacedShape other)
    {
        for (int i = 0; i < pieces.Count; i++)
            for (int j = 0; j < other.pieces.Count; j++)
                if (ConvexMeetings.Touch(pieces[i], other.pieces[j]))
                    return true;
        return false;
    }

    /// <summary>At the deepest place, since the pieces of one polygon are no bodies of their own. The normal leads away from the other one.</summary>
    public bool Meets(PlacedShape other, out Meeting deepest)
    {
        bool found = false;
        deepest = default;
        for (int i = 0; i < pieces.Count; i++)
            for (int j = 0; j < other.pieces.Count; j++)
                if (ConvexMeetings.Meet(pieces[i], other.pieces[j], out var meeting) && (!found || meeting.Depth > deepest.Depth))
                    (deepest, found) = (meeting, true);
        return found;
    }

    void Divide(IReadOnlyList<int> starts)
    {
        pieces.Divide(starts);
        radius = 0;
        int count = pieces.Corners.Length;
        if (corners.Length >= count)
            return;
        corners = new Vector2[count];
        turned = new Vector2[count];
    }
}
