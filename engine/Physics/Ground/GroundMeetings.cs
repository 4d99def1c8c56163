namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>
/// Finds the surfaces of the ground that hold up a solid collider. Only the outline counts, so nobody stumbles over
/// the seams of tiles; and a surface presses only on what stands, or stood after the last step, before it, so nobody
/// is thrown around a corner.
/// </summary>
readonly ref struct GroundMeetings
{
    /// <summary>Surfaces this near are found, too: others may push the collider there in the same step.</summary>
    const float Foresight = 0.2f;

    const float ContactOffset = PhysicsWorld.ContactOffset;

    /// <summary>A collider's own side must be this much shallower than the ground's to decide the normal.</summary>
    const float Preference = 1e-4f;

    /// <summary>Steeper surfaces of one-way ground carry nobody.</summary>
    const float LeastCarryingSlope = 0.3f;

    readonly GroundShape ground;
    readonly ConvexPieces collider;
    readonly Bounds area;
    readonly Vector2 middle, lastMiddle;
    readonly MeetingList found;

    /// <param name="motion">The way of the collider since the last step.</param>
    public GroundMeetings(GroundShape ground, PlacedShape shape, Vector2 motion, MeetingList found)
    {
        this.ground = ground;
        this.found = found;
        collider = shape.Pieces;
        area = shape.Bounds.Grown(Foresight);
        middle = shape.IsCircle ? collider.Corners[0] : shape.Bounds.Center;
        lastMiddle = middle - motion;
    }

    /// <summary>Fills the list; true when the two touch, even if no surface is near enough to press.</summary>
    public bool Find(bool isOneWay)
    {
        if (isOneWay)
            return FindCarrying();
        return collider[0].IsCircle ? FindForCircle() : FindForPolygon();
    }

    bool FindForCircle()
    {
        if (ground.Contains(middle))
        {
            FindWayOut();
            return true;
        }
        foreach (int piece in ground.PiecesIn(area))
            foreach (ref readonly var side in ground.SidesOf(piece))
                if (side.IsOuter)
                    MeetCircle(side);
        return HasTouch();
    }

    void MeetCircle(in GroundSide side)
    {
        float height = side.Height(middle), along = side.DistanceAlong(middle);
        if (height < 0 || height > collider.Radius + Foresight)
            return;
        if (along >= 0 && along <= side.Length)
        {
            Add(side.Normal, middle - side.Normal * height, collider.Radius - height);
            return;
        }
        var corner = along < 0 ? side.Start : side.End;
        var way = middle - corner;
        bool isCorner = along < 0 ? side.IsCornerAtStart(way) : side.IsCornerAtEnd(way);
        float distance = Length(way);
        if (isCorner && distance <= collider.Radius + Foresight && distance > 1e-5f)
            Add(way / distance, corner, collider.Radius - distance);
    }

    /// <summary>For a circle whose middle is in the ground: through the nearest surface, if possible one that it came through.</summary>
    void FindWayOut()
    {
        Meeting nearest = default, nearestPassed = default;
        foreach (int piece in ground.PiecesIn(area))
            foreach (ref readonly var side in ground.SidesOf(piece))
            {
                float height = side.Height(middle), along = side.DistanceAlong(middle);
                if (!side.IsOuter || height > 0 || along < 0 || along > side.Length)
                    continue;
                var point = middle - side.Normal * height;
                var meeting = new Meeting(side.Normal, collider.Radius - height, point, point);
                if (nearest.Depth == 0 || meeting.Depth < nearest.Depth)
                    nearest = meeting;
                if (side.Height(lastMiddle) > 0 && (nearestPassed.Depth == 0 || meeting.Depth < nearestPassed.Depth))
                    nearestPassed = meeting;
            }
        if (nearestPassed.Depth > 0)
            found.Add(nearestPassed);
        else if (nearest.Depth > 0)
            found.Add(nearest);
    }

    bool FindForPolygon()
    {
        bool touches = false;
        Meeting shallowest = default;
        foreach (int piece in ground.PiecesIn(area))
            for (int i = 0; i < collider.Count; i++)
            {
                var groundPiece = ground.Pieces[piece];
                if (!ConvexMeetings.SidesReach(groundPiece, collider[i], Foresight) || !ConvexMeetings.SidesReach(collider[i], groundPiece, Foresight))
                    continue;
                touches |= ConvexMeetings.Touch(collider[i], groundPiece);
                if (FindSurface(collider[i], piece, isAnySide: false, out var meeting))
                    found.Add(meeting);
                else if (found.Count == 0 && FindSurface(collider[i], piece, isAnySide: true, out meeting) &&
                    (shallowest == default || meeting.Depth < shallowest.Depth))
                    shallowest = meeting;
            }
        // It was set into the ground: out by the shortest way.
        if (found.Count == 0 && shallowest != default)
            found.Add(shallowest);
        return touches;
    }

    /// <summary>The surface of one piece of ground that a polygon passed least.</summary>
    bool FindSurface(in ConvexPiece polygon, int piece, bool isAnySide, out Meeting meeting)
    {
        meeting = default;
        float gap = float.MinValue;
        foreach (ref readonly var side in ground.SidesOf(piece))
        {
            if (!side.IsOuter || !isAnySide && !IsBefore(side.Normal, side.Start))
                continue;
            int lowest = polygon.Lowest(side.Normal, out float height);
            height -= Dot(side.Normal, side.Start);
            if (height <= gap || !ConvexMeetings.Cover(polygon, lowest, side.Start, side.Normal, side.Length, Foresight, out float first, out float last))
                continue;
            gap = height;
            meeting = new(side.Normal, -gap, side.At(first), side.At(last));
        }
        FindCorner(polygon, piece, isAnySide, ref gap, ref meeting);
        return gap > float.MinValue;
    }

    /// <summary>A corner of the ground may also press against a side of the polygon.</summary>
    void FindCorner(in ConvexPiece polygon, int piece, bool isAnySide, ref float gap, ref Meeting meeting)
    {
        var groundPiece = ground.Pieces[piece];
        var sides = ground.SidesOf(piece);
        for (int i = 0; i < polygon.Corners.Length; i++)
        {
            var normal = -polygon.Normals[i];
            int corner = groundPiece.Lowest(polygon.Normals[i], out float height);
            height -= Dot(polygon.Normals[i], polygon.Corners[i]);
            var point = groundPiece.Corners[corner];
            if (height <= gap + Preference || !sides[corner].IsOuter || !sides[corner].IsCornerAtStart(normal) ||
                !polygon.IsOver(point, i) || !isAnySide && !IsBefore(normal, point))
                continue;
            gap = height;
            meeting = new(normal, -gap, point, point);
        }
    }

    /// <summary>One-way ground carries what was above it after the last step.</summary>
    bool FindCarrying()
    {
        foreach (int piece in ground.PiecesIn(area))
            foreach (ref readonly var side in ground.SidesOf(piece))
                if (side.IsOuter && side.Normal.Y >= LeastCarryingSlope)
                    for (int i = 0; i < collider.Count; i++)
                        Carry(collider[i], side);
        return found.Count > 0;
    }

    void Carry(in ConvexPiece piece, in GroundSide side)
    {
        int lowest = piece.Lowest(side.Normal, out float height);
        height -= Dot(side.Normal, side.Start) + piece.Radius;
        float lastHeight = height - Dot(side.Normal, middle - lastMiddle);
        if (height > ContactOffset || lastHeight < -ContactOffset)
            return;
        float first, last;
        if (piece.IsCircle)
        {
            first = last = side.DistanceAlong(piece.Corners[0]);
            if (first < 0 || first > side.Length)
                return;
        }
        else if (!ConvexMeetings.Cover(piece, lowest, side.Start, side.Normal, side.Length, ContactOffset, out first, out last))
            return;
        found.Add(new(side.Normal, -height, side.At(first), side.At(last)));
    }

    bool HasTouch()
    {
        for (int i = 0; i < found.Count; i++)
            if (found[i].IsTouch)
                return true;
        return false;
    }

    bool IsBefore(Vector2 normal, Vector2 point) => Dot(normal, middle - point) > 0 || Dot(normal, lastMiddle - point) > 0;

    void Add(Vector2 normal, Vector2 point, float depth) => found.Add(new(normal, depth, point, point));
}
