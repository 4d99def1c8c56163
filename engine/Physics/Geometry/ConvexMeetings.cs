/*
 * Tests pairs of convex pieces by looking for a side that keeps them apart. Touch only answers yes
 * or no, while Meet also gives the normal, the depth and two points of the contact; both choose
 * their way by which pieces are circles. A gap is the distance between surfaces, below 0 when they
 * overlap, and the depth is its negative. Gaps up to Reach still count as touching, so a depth may
 * be slightly below 0. Polygons need anti-clockwise corners and outward normals.
 */
namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Tells whether and where two convex pieces meet.</summary>
static class ConvexMeetings
{
    /// <summary>Surfaces closer than this touch.</summary>
    const float Reach = PhysicsWorld.ContactOffset;

    /// <summary>Of two sides that are equally deep, the second shape's one wins, so that the normal doesn't flicker.</summary>
    const float Preference = 1e-4f;

    public static bool Touch(in ConvexPiece a, in ConvexPiece b)
    {
        if (a.IsCircle)
            return b.IsCircle ? CirclesTouch(a, b) : MeetCircle(a, b, out _);
        if (b.IsCircle)
            return MeetCircle(b, a, out _);
        // The side that keeps two polygons apart may belong to either, so both have to be tried.
        return SidesReach(b, a, Reach) && SidesReach(a, b, Reach);
    }

    /// <summary>The normal leads from b to a.</summary>
    public static bool Meet(in ConvexPiece a, in ConvexPiece b, out Meeting meeting)
    {
        if (a.IsCircle)
            return b.IsCircle ? MeetCircles(a, b, out meeting) : MeetCircle(a, b, out meeting);
        if (!b.IsCircle)
            return MeetPolygons(a, b, out meeting);
        // MeetCircle gives a normal from the polygon to the circle. Here the circle is b, so the
        // meeting is reversed to lead from b to a.
        bool meets = MeetCircle(b, a, out meeting);
        meeting = meeting.Reversed;
        return meets;
    }

    /// <summary>The part of a side over which a polygon's nearest edge lies, as distances from the side's start.</summary>
    public static bool Cover(in ConvexPiece polygon, int lowest, Vector2 start, Vector2 normal, float length, float reach, out float first, out float last)
    {
        var along = Along(normal);
        float height = Dot(normal, polygon.Corners[lowest] - start);
        int next = polygon.Next(lowest), previous = polygon.Previous(lowest);
        float heightOfNext = Dot(normal, polygon.Corners[next] - start), heightOfPrevious = Dot(normal, polygon.Corners[previous] - start);
        // The nearest edge runs from the lowest corner to whichever neighbour is lower.
        int other = heightOfNext < heightOfPrevious ? next : previous;
        float otherHeight = MathF.Min(heightOfNext, heightOfPrevious);

        first = Dot(along, polygon.Corners[lowest] - start);
        last = Dot(along, polygon.Corners[other] - start);
        float rise = otherHeight - height, room = reach - height;
        // Cuts the edge where it rises above the reach. With the lowest corner at distance 1 and
        // height 0, the other at distance 3 and height 0.4, and a reach of 0.1, last becomes 1 + 2
        // * 0.25 = 1.5. The lowest corner must not lie above the reach itself, or room falls below
        // 0.
        if (rise > room)
            last = first + (last - first) * (room / rise);
        if (first > last)
            (first, last) = (last, first);
        if (last < 0 || first > length)
            return false;
        first = MathF.Max(first, 0);
        last = MathF.Min(last, length);
        return true;
    }

    static bool CirclesTouch(in ConvexPiece a, in ConvexPiece b)
    {
        var way = a.Corners[0] - b.Corners[0];
        float reach = a.Radius + b.Radius + Reach;
        return Dot(way, way) <= reach * reach;
    }

    /// <summary>Whether no side of a polygon keeps another one farther away than the reach.</summary>
    public static bool SidesReach(in ConvexPiece polygon, in ConvexPiece other, float reach)
    {
        for (int side = 0; side < polygon.Corners.Length; side++)
        {
            other.Lowest(polygon.Normals[side], out float height);
            if (height - Dot(polygon.Normals[side], polygon.Corners[side]) > reach)
                return false;
        }
        return true;
    }

    static bool MeetCircles(in ConvexPiece a, in ConvexPiece b, out Meeting meeting)
    {
        var way = a.Corners[0] - b.Corners[0];
        float distance = Length(way), gap = distance - a.Radius - b.Radius;
        // Circles with the same centre have no direction between them, so up is taken instead of
        // dividing by 0.
        var normal = distance > 1e-5f ? way / distance : Vector2.UnitY;
        var point = b.Corners[0] + normal * b.Radius;
        meeting = new(normal, -gap, point, point);
        return gap <= Reach;
    }

    static bool MeetCircle(in ConvexPiece circle, in ConvexPiece polygon, out Meeting meeting)
    {
        meeting = default;
        var center = circle.Corners[0];
        int nearest = 0;
        float height = float.MinValue;
        for (int side = 0; side < polygon.Corners.Length; side++)
        {
            float here = polygon.Height(center, side);
            if (here > circle.Radius + Reach)
                return false;
            // Keeps the side that the centre lies farthest outside of or, if it is inside, the one
            // it is closest to.
            if (here > height)
                (height, nearest) = (here, side);
        }
        var normal = polygon.Normals[nearest];
        // Past the end of a side the corner is what the circle meets, and the height over the side
        // is too short: a centre 3 and 4 away from the two sides at a square corner is 5 away from
        // the corner.
        if (height > 0 && BeyondSide(center, polygon, nearest, out var corner))
        {
            var way = center - corner;
            height = Length(way);
            if (height > circle.Radius + Reach)
                return false;
            // A centre almost on the corner gives no usable direction, so the side's normal stays.
            if (height > 1e-5f)
                normal = way / height;
        }
        // Lies on the polygon's surface. For a centre inside, the height is below 0 and the point
        // moves outwards: height -0.2 and radius 0.5 make a depth of 0.7.
        var point = center - normal * height;
        meeting = new(normal, circle.Radius - height, point, point);
        return true;
    }

    static bool BeyondSide(Vector2 point, in ConvexPiece polygon, int side, out Vector2 corner)
    {
        Vector2 start = polygon.Corners[side], end = polygon.Corners[polygon.Next(side)];
        corner = start;
        // The corner means something only when the result is true; otherwise it is left at the
        // side's end.
        if (Dot(point - start, end - start) < 0)
            return true;
        corner = end;
        return Dot(point - end, start - end) < 0;
    }

    static bool MeetPolygons(in ConvexPiece a, in ConvexPiece b, out Meeting meeting)
    {
        meeting = default;
        if (!ShallowestSide(b, a, out int sideOfB, out int cornerOfA, out float gap) ||
            !ShallowestSide(a, b, out int sideOfA, out int cornerOfB, out float otherGap))
            return false;
        // The larger gap is the shallower overlap and gives the shortest way out. With -0.1 for
        // b's side and -0.05 for a's, a's side is used, and its normal is turned round because it
        // leads from a to b.
        if (otherGap <= gap + Preference)
            meeting = OnSide(b, sideOfB, a, cornerOfA, gap);
        else
            meeting = OnSide(a, sideOfA, b, cornerOfB, otherGap).Reversed;
        return true;
    }

    /// <summary>The side that the other polygon passed least; false when one side keeps them apart.</summary>
    static bool ShallowestSide(in ConvexPiece polygon, in ConvexPiece other, out int shallowest, out int corner, out float gap)
    {
        (shallowest, corner, gap) = (0, 0, float.MinValue);
        for (int side = 0; side < polygon.Corners.Length; side++)
        {
            var normal = polygon.Normals[side];
            int lowest = other.Lowest(normal, out float height);
            float here = height - Dot(normal, polygon.Corners[side]);
            // One side with a gap beyond Reach proves that the polygons are apart, and the out
            // values are then of no use.
            if (here > Reach)
                return false;
            if (here > gap)
                (gap, shallowest, corner) = (here, side, lowest);
        }
        return true;
    }

    static Meeting OnSide(in ConvexPiece polygon, int side, in ConvexPiece other, int corner, float gap)
    {
        Vector2 start = polygon.Corners[side], normal = polygon.Normals[side], along = Along(normal);
        float length = Dot(along, polygon.Corners[polygon.Next(side)] - start);
        // When the nearest edge lies wholly beside this side, the corner is moved to the closest
        // place on the side and both points become the same.
        if (!Cover(other, corner, start, normal, length, Reach, out float first, out float last))
            first = last = Math.Clamp(Dot(along, other.Corners[corner] - start), 0, length);
        return new(normal, -gap, start + along * first, start + along * last);
    }
}
