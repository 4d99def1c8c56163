namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>
/// One side of a piece of ground. Only outer ones are felt: a side that a neighbour covers never holds anybody up.
/// </summary>
/// <param name="NormalBefore">Of the outline's side that ends where this one starts.</param>
/// <param name="NormalAfter">Of the one that starts where this one ends.</param>
readonly record struct GroundSide(Vector2 Start, Vector2 Normal, float Length, bool IsOuter, Vector2 NormalBefore, Vector2 NormalAfter)
{
    /// <summary>The outline must turn outwards by this much to have a corner that can be touched.</summary>
    const float LeastTurn = 1e-3f;

    public Vector2 End => At(Length);

    public Vector2 At(float distance) => Start + Along(Normal) * distance;

    /// <summary>How far a point lies in front of the side.</summary>
    public float Height(Vector2 point) => Dot(Normal, point - Start);

    /// <summary>How far along the side a point lies from its start.</summary>
    public float DistanceAlong(Vector2 point) => Dot(Along(Normal), point - Start);

    public bool IsCornerAtStart(Vector2 direction) => IsBetween(NormalBefore, direction, Normal);
    public bool IsCornerAtEnd(Vector2 direction) => IsBetween(Normal, direction, NormalAfter);

    /// <summary>A corner may push only into directions between the normals of its two sides.</summary>
    static bool IsBetween(Vector2 from, Vector2 direction, Vector2 to) =>
        Cross(from, to) > LeastTurn && Cross(from, direction) >= 0 && Cross(direction, to) >= 0;
}
