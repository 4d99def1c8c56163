namespace Tessaron.MainMenu;

using System.Numerics;

/// <summary>The way of something that is thrown.</summary>
public sealed class Parabola(Vector2 start, Vector2 end, float height)
{
    const float Rate = 4;

    public Vector2 Start => start;
    public Vector2 End => end;

    /// <summary>Above the straight line, halfway.</summary>
    public float Height => height;

    /// <param name="t">0 at the start, 1 at the end; later it falls on.</param>
    public Vector2 GetPointAtTime(float t) => Vector2.Lerp(start, end, Math.Clamp(t, 0, 1)) + new Vector2(0, GetHeight(t));

    public float GetHeight(float t) => (height * t - height * t * t) * Rate;
}
