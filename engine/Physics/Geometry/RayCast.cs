namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>A ray on its way, with the list that takes its hits.</summary>
readonly struct RayCast
{
    /// <summary>A start this close to a shape counts as one on its edge.</summary>
    public const float StartMargin = 1e-4f;

    /// <summary>Stands for "without end": far beyond any stage, but still a number to reckon with.</summary>
    const float Farthest = 1e5f;

    public readonly Vector2 Start, Direction;
    public readonly float Length;
    public readonly Bounds Bounds;
    readonly List<RayHit> hits;

    public RayCast(Vector2 start, Vector2 direction, float length, List<RayHit> hits)
    {
        float size = Length(direction);
        bool isPoint = size <= 1e-5f;
        Start = start;
        Direction = isPoint ? Vector2.UnitX : direction / size;
        Length = isPoint ? 0 : MathF.Min(length, Farthest);
        Bounds = Bounds.Around([start, At(Length)]).Grown(StartMargin);
        this.hits = hits;
    }

    public Vector2 At(float distance) => Start + Direction * distance;

    public void Hit(PhysicsCollider collider, float distance, Vector2 normal) =>
        hits.Add(new(collider, At(distance), normal, distance));

    public void HitAtStart(PhysicsCollider collider) => hits.Add(new(collider, Start, -Direction, 0));

    /// <summary>Where the ray enters the piece from outside.</summary>
    public bool Enters(in ConvexPiece piece, out float distance, out Vector2 normal) =>
        piece.IsCircle ? EntersCircle(piece, out distance, out normal) : EntersPolygon(piece, out distance, out normal);

    /// <summary>Whether it passes the side of some ground from outside. One that starts there has been inside already.</summary>
    public bool Enters(in GroundSide side, out float distance)
    {
        float approach = -Dot(side.Normal, Direction);
        distance = side.Height(Start) / approach;
        if (approach < 1e-6f || distance <= StartMargin || distance > Length)
            return false;
        float along = side.DistanceAlong(At(distance));
        return along >= -StartMargin && along <= side.Length + StartMargin;
    }

    /// <summary>The part of the way that lies between two heights.</summary>
    public bool Crosses(float lower, float upper, out float from, out float to)
    {
        (from, to) = (0, Length);
        if (MathF.Abs(Direction.Y) < 1e-6f)
            return true;
        float first = (lower - StartMargin - Start.Y) / Direction.Y, last = (upper + StartMargin - Start.Y) / Direction.Y;
        from = MathF.Max(from, MathF.Min(first, last));
        to = MathF.Min(to, MathF.Max(first, last));
        return from <= to;
    }

    bool EntersCircle(in ConvexPiece circle, out float distance, out Vector2 normal)
    {
        (distance, normal) = (0, default);
        var fromCenter = Start - circle.Corners[0];
        float approach = -Dot(fromCenter, Direction);
        float square = approach * approach - Dot(fromCenter, fromCenter) + circle.Radius * circle.Radius;
        if (approach < 0 || square < 0)
            return false;
        distance = approach - MathF.Sqrt(square);
        normal = (fromCenter + Direction * distance) / circle.Radius;
        return distance >= 0 && distance <= Length;
    }

    bool EntersPolygon(in ConvexPiece polygon, out float distance, out Vector2 normal)
    {
        (distance, normal) = (-1, default);
        float end = Length;
        for (int side = 0; side < polygon.Corners.Length; side++)
        {
            float height = polygon.Height(Start, side), approach = -Dot(polygon.Normals[side], Direction);
            if (approach == 0)
            {
                if (height > 0)
                    return false;
                continue;
            }
            float crossing = height / approach;
            if (approach < 0)
                end = MathF.Min(end, crossing);
            else if (crossing > distance)
                (distance, normal) = (crossing, polygon.Normals[side]);
        }
        return distance >= 0 && distance <= end;
    }
}
