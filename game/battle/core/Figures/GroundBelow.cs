namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The ground below somebody, from one side of his picture to the other, or to the wall or edge where it ends before that.</summary>
readonly record struct GroundBelow(Vector2 Left, Vector2 Middle, Vector2 Right)
{
    /// <summary>What rises more than this from a surface is another one; platforms are hardly thicker.</summary>
    const float Skin = 0.005f;

    /// <summary>Where rays start above the feet, which may have sunk in a little.</summary>
    const float Lift = 0.2f;

    /// <summary>The steeper ones are walls.</summary>
    const float SteepestNormal = 0.9f;

    public float Slope => Right.X > Left.X ? (Right.Y - Left.Y) / (Right.X - Left.X) : 0;

    /// <summary>Of the straight line between both ends, on which feet stand.</summary>
    public float StandingHeight(float x) => Left.Y + Slope * (x - Left.X);

    public float HeightAt(float x) => x < Middle.X ? Between(Left, Middle, x) : Between(Middle, Right, x);

    /// <param name="half">Half the width of the picture.</param>
    /// <param name="isStanding">Its body stands there, if need be on the last bit of an edge.</param>
    public static GroundBelow? Find(Vector2 feet, float half, float depth, bool isStanding)
    {
        bool isBelow = Look(feet + new Vector2(0, Lift), -Vector2.UnitY, Lift + depth, out var ground);
        if (isStanding && (!isBelow || feet.Y - ground.Point.Y > half + Lift))
            return FindBeside(feet, half, -1) ?? FindBeside(feet, half, 1);
        return isBelow ? new(EndOf(ground.Point, -half), ground.Point, EndOf(ground.Point, half)) : null;
    }

    /// <summary>The way to the next wall, if there is one so near.</summary>
    public static float WayToWall(Vector2 start, float side, float length) =>
        Look(start, new(side, 0), length, out var wall, Layer.GroundLayerMask) && wall.Distance > 0 && IsSteep(wall) ? wall.Distance : float.PositiveInfinity;

    static float Between(Vector2 from, Vector2 to, float x) => to.X > from.X ? from.Y + (to.Y - from.Y) * (x - from.X) / (to.X - from.X) : from.Y;

    static GroundBelow? FindBeside(Vector2 feet, float half, float side)
    {
        if (!Look(feet - new Vector2(0, Skin), new(side, 0), half, out var edge) || !IsSteep(edge))
            return null;
        var (near, far) = (feet with { X = edge.Point.X }, EndOf(feet with { X = edge.Point.X + side * Skin }, side * half));
        return side < 0 ? new(far, near, near) : new(near, near, far);
    }

    static Vector2 EndOf(Vector2 middle, float way)
    {
        float reach = Math.Abs(way) + Skin;
        bool isThere = Look(middle + new Vector2(way, reach), -Vector2.UnitY, 2 * reach, out var ground);
        float rise = isThere ? ground.Point.Y - middle.Y : -reach;
        if (Math.Abs(rise) < Skin)
            return ground.Point;
        var (start, side) = rise > 0 ? (middle + new Vector2(0, 2 * Skin), way) : (middle + new Vector2(way, -Skin), -way);
        if (!Look(start, new(side, 0), Math.Abs(way), out var between))
            return rise > 0 ? middle + new Vector2(way, 0) : middle;
        return IsSteep(between) ? middle with { X = between.Point.X } : isThere ? ground.Point : middle;
    }

    static bool IsSteep(in Hit hit) => Math.Abs(hit.Normal.X) > SteepestNormal;

    static bool Look(Vector2 start, Vector2 way, float length, out Hit hit) => Look(start, way, length, out hit, Layer.GroundPlatformLayerMask);

    static bool Look(Vector2 start, Vector2 way, float length, out Hit hit, int mask) => Physics.Look(start, way, length, mask, out hit);
}
