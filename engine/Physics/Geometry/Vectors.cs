namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Products of vectors, written out: the vector type's own ones may give other bits on other processors.</summary>
static class Vectors
{
    public static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;

    /// <summary>Above 0 when b lies anti-clockwise of a.</summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    public static float Length(Vector2 vector) => MathF.Sqrt(vector.X * vector.X + vector.Y * vector.Y);

    /// <summary>Turned by a quarter, anti-clockwise: from a side's outward normal to the direction in which the side runs.</summary>
    public static Vector2 Along(Vector2 normal) => new(-normal.Y, normal.X);
}
