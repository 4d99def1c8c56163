namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Comparisons with the tolerance that game rules count on.</summary>
public static class Numbers
{
    const float NearSquared = 1e-10f, ShortestLength = 0.00001f;

    /// <summary>Whether two points are so close that they count as equal.</summary>
    public static bool IsNear(this Vector2 a, Vector2 b)
    {
        float x = a.X - b.X, y = a.Y - b.Y;
        return x * x + y * y < NearSquared;
    }

    /// <summary>The vector with length 1, or zero where it is too short to have a direction.</summary>
    public static Vector2 Normalized(this Vector2 vector)
    {
        float length = MathF.Sqrt(vector.X * vector.X + vector.Y * vector.Y);
        return length > ShortestLength ? vector / length : Vector2.Zero;
    }
}
