/*
 * Draws random points inside a rectangle and remembers the last one, so that the next keeps a
 * fifth of the longer side away from it.
 */
namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Chooses places for effects that follow each other, none close to the last one.</summary>
sealed class EffectPlaces
{
    const int MaxTries = 10;
    const float AreaPerEffect = 5, DistanceRate = 0.2f;

    Vector2 last;

    public static int CountFor(Vector2 size) => Math.Max((int)MathF.Ceiling(size.X * size.Y / AreaPerEffect), 1);

    public Vector2 Next(Vector2 min, Vector2 max, Func<Vector2, bool>? fits = null)
    {
        float distance = DistanceRate * Math.Max(max.X - min.X, max.Y - min.Y);
        Vector2 point;
        int tries = 0;
        // The tenth point is taken even when it is too close or doesn't fit: a tiny or thin area
        // can't hold the loop.
        do
            point = new(RandomGenerator.Global.Range(min.X, max.X), RandomGenerator.Global.Range(min.Y, max.Y));
        while ((Vector2.Distance(point, last) < distance || fits?.Invoke(point) == false) && ++tries < MaxTries);
        return last = point;
    }
}
