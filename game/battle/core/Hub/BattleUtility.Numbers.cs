namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

// Replays rest on the bits of these: single precision, in the written order.
public sealed partial class BattleUtility
{
    const float RadiansPerDegree = 0.017453292f, DegreesPerRadian = 57.29578f;

    /// <summary>What the camera shows, in world units.</summary>
    public Rect ScreenRectToWorldPosition => MainCamera.View;

    public float GetDistanceFromScreenCenter(Vector2 position) => Vector2.Distance(ScreenRectToWorldPosition.Center, position);

    /// <summary>Takes no draw where the answer is clear.</summary>
    /// <param name="battleRandom">The stream that belongs to nobody when null.</param>
    public static bool IsProbability(float probability, BattleRandom? battleRandom = null) =>
        probability > 0 && (probability >= 1 || (battleRandom ?? Random).GetValue() <= probability);

    /// <summary>Halves go away from zero.</summary>
    public static int Round(float value) => Rounding.HalfAwayFromZero(value);

    public static float Round(float value, int digits) => Rounding.HalfAwayFromZero(value, digits);

    /// <summary>A share of the way between two values. The system's own function gives other bits on some processors.</summary>
    public static Vector2 GetBetween(Vector2 start, Vector2 end, float share) => start + (end - start) * share;

    public static float GetBetween(float start, float end, float share) => start + (end - start) * share;

    public static float GetVectorDot(Vector2 target, Vector2 vector) => target.X * vector.X + target.Y * vector.Y;

    public static float GetVectorCross(Vector2 target, Vector2 vector) => target.X * vector.Y - target.Y * vector.X;

    /// <param name="rate">1 mirrors; 0 only takes away what goes into the surface.</param>
    public static Vector2 Reflection(Vector2 velocity, Vector2 normal, float rate)
    {
        var n = normal.Normalized();
        float d = -(velocity.Y * n.Y) - velocity.X * n.X;
        return new(velocity.X + (n.X * d + n.X * (d * rate)), velocity.Y + (n.Y * d + n.Y * (d * rate)));
    }

    /// <summary>The direction of an angle in degrees.</summary>
    public static Vector2 GetVector(float angle) => new(Trigonometry.Cos(angle * RadiansPerDegree), Trigonometry.Sin(angle * RadiansPerDegree));

    /// <summary>How far apart two angles lie, from 0 to 180 degrees.</summary>
    public static float GetAngleGap(float firstAngle, float secondAngle)
    {
        float gap = Math.Abs(InCircle(firstAngle) - InCircle(secondAngle));
        return gap > 180 ? 360 - gap : gap;
    }

    /// <summary>Where the target lies, seen from the position: from 0 up to 360 degrees, counter-clockwise from the right.</summary>
    public static float GetAngle(Vector2 target, Vector2 position = default)
    {
        float angle = Trigonometry.Atan2(target.Y - position.Y, target.X - position.X) * DegreesPerRadian;
        return angle < 0 ? angle + 360 : angle;
    }

    static float InCircle(float angle) => angle % 360 is var rest && rest < 0 ? rest + 360 : rest;
}
