namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>A convex polygon with its corners anti-clockwise, or a circle: one corner with a radius.</summary>
/// <param name="normals">Of the side that runs from each corner to the next, outwards.</param>
readonly ref struct ConvexPiece(ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> normals, float radius = 0)
{
    public readonly ReadOnlySpan<Vector2> Corners = corners;
    public readonly ReadOnlySpan<Vector2> Normals = normals;
    public readonly float Radius = radius;

    public bool IsCircle => Corners.Length == 1;

    /// <summary>How far the point lies outside of a side; below 0 inside.</summary>
    public float Height(Vector2 point, int side) => Dot(Normals[side], point - Corners[side]);

    /// <summary>Whether the point lies between the two ends of a side, however far from it.</summary>
    public bool IsOver(Vector2 point, int side)
    {
        Vector2 start = Corners[side], end = Corners[Next(side)], along = end - start;
        return Dot(point - start, along) >= 0 && Dot(point - end, along) <= 0;
    }

    public bool Contains(Vector2 point, float margin = 0)
    {
        if (IsCircle)
            return Length(point - Corners[0]) <= Radius + margin;
        for (int side = 0; side < Corners.Length; side++)
            if (Height(point, side) > margin)
                return false;
        return true;
    }

    /// <summary>The corner that lies farthest against the direction.</summary>
    public int Lowest(Vector2 direction, out float height)
    {
        int lowest = 0;
        height = Dot(direction, Corners[0]);
        for (int corner = 1; corner < Corners.Length; corner++)
        {
            float here = Dot(direction, Corners[corner]);
            if (here < height)
                (height, lowest) = (here, corner);
        }
        return lowest;
    }

    public Vector2 ClosestPoint(Vector2 point)
    {
        if (Contains(point))
            return point;
        if (IsCircle)
            return Corners[0] + (point - Corners[0]) * (Radius / Length(point - Corners[0]));
        var closest = Corners[0];
        float shortest = float.MaxValue;
        for (int side = 0; side < Corners.Length; side++)
        {
            var candidate = ClosestOnLine(point, Corners[side], Corners[Next(side)]);
            var way = point - candidate;
            float distance = Dot(way, way);
            if (distance < shortest)
                (shortest, closest) = (distance, candidate);
        }
        return closest;
    }

    public int Next(int corner) => corner + 1 == Corners.Length ? 0 : corner + 1;
    public int Previous(int corner) => corner == 0 ? Corners.Length - 1 : corner - 1;

    static Vector2 ClosestOnLine(Vector2 point, Vector2 start, Vector2 end)
    {
        var line = end - start;
        float square = Dot(line, line);
        return square == 0 ? start : start + line * Math.Clamp(Dot(point - start, line) / square, 0, 1);
    }
}
