namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Engine;

/// <summary>How much room an attack takes in the world, also a mirrored one.</summary>
static class DangerSize
{
    /// <summary>The diameter of a circle, the longer side of a box.</summary>
    public static float Width(this Collider collider) => ScaleOf(collider).X * collider switch
    {
        CircleCollider circle => 2 * circle.Radius,
        BoxCollider box => Math.Max(box.Size.X, box.Size.Y),
        _ => 0,
    };

    /// <summary>How thick a line is that lies along its box.</summary>
    public static float Height(this BoxCollider box) => ScaleOf(box).Y * box.Size.Y;

    static Vector2 ScaleOf(Collider collider) => Vector2.Abs(collider.Object.Place.Scale);
}
