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

    /// <summary>Whether two colours are so close that they count as equal.</summary>
    public static bool IsNear(this Color a, Color b)
    {
        float red = a.R - b.R, green = a.G - b.G, blue = a.B - b.B, alpha = a.A - b.A;
        return red * red + green * green + blue * blue + alpha * alpha < NearSquared;
    }

    /// <summary>The vector with length 1, or zero where it is too short to have a direction.</summary>
    public static Vector2 Normalized(this Vector2 vector)
    {
        float length = MathF.Sqrt(vector.X * vector.X + vector.Y * vector.Y);
        return length > ShortestLength ? vector / length : Vector2.Zero;
    }

    /// <summary>The smaller of the value and 1; also 1 for 0 / 0, which <see cref="MathF.Min"/> would pass on as no number.</summary>
    public static float AtMostOne(float value) => value < 1 ? value : 1;
}
