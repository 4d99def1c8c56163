namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The physics of the current scene. Each scene begins with an empty world that simulates by itself.</summary>
public static class Physics
{
    /// <summary>Surfaces closer than this touch.</summary>
    public const float ContactOffset = PhysicsWorld.ContactOffset;

    public static PhysicsLayers Layers { get; } = new();

    /// <summary>Off, the steps of all components go on, but nothing is simulated until code calls <see cref="Simulate"/>.</summary>
    public static bool IsAutomatic { get => Current.IsAutomatic; set => Current.IsAutomatic = value; }

    static ScenePhysics Current => Scene.Current.Physics;

    /// <summary>Pushes solid things apart and tells everybody who touches whom. Not for hooks that are just being told.</summary>
    public static void Simulate(float seconds) => Current.Simulate(seconds);

    /// <summary>All colliders that a ray meets on the layers of the mask, nearest first; triggers, too. The length may be infinite.</summary>
    public static void Raycast(Vector2 start, Vector2 direction, float length, int mask, List<Hit> found) =>
        Current.Raycast(start, direction, length, mask, found);

    /// <summary>The nearest of all hits.</summary>
    public static bool Raycast(Vector2 start, Vector2 direction, float length, int mask, out Hit nearest) =>
        Current.Raycast(start, direction, length, mask, out nearest);

    /// <summary>The nearest of all hits, as everything stood after the last step. It touches nothing, so frames may ask, too.</summary>
    public static bool Look(Vector2 start, Vector2 direction, float length, int mask, out Hit nearest) =>
        Current.Look(start, direction, length, mask, out nearest);

    /// <summary>All colliders that overlap a circle, each with the normal of the surface in which the circle is deepest.</summary>
    public static void OverlapCircle(Vector2 center, float radius, int mask, List<Hit> found) =>
        Current.OverlapCircle(center, radius, mask, found);

    /// <summary>Whether anything on the layers of the mask stood in an area after the last step, as far as the boxes around it tell.</summary>
    public static bool IsOccupied(in Bounds area, int mask) => Current.World.FindNear(area, mask).Count > 0;
}
