namespace Tessaron.Battle.Effect;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The scale at which an effect covers a body. Such effects mark their edges by the bones Left, Right, Top and Bottom.</summary>
static class EffectFit
{
    /// <param name="smallest">What counts for small bodies.</param>
    public static float Of(PolygonCollider collider, Figure effect, float smallest = 0, float largest = float.MaxValue)
    {
        var body = Bounds.Around(collider.Points).Size * Vector2.Abs(collider.Object.Place.Scale);
        var size = new Vector2(Way("Left", "Right").X, Way("Bottom", "Top").Y) / effect.Object.Place.Scale;
        float width = Math.Clamp(body.X, smallest, largest) / size.X, height = Math.Clamp(body.Y, smallest, largest) / size.Y;
        return size.X > 0 && size.Y > 0 ? Math.Min(width, height) : 1;

        Vector2 Way(string from, string to) => effect.GetBonePosition(to) - effect.GetBonePosition(from);
    }
}
