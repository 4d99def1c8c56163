namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A point in which two solid colliders touch. A side that lies flat on another one gives its two ends.</summary>
/// <param name="Collider">The one that was asked.</param>
/// <param name="Point">On the surface of the other one.</param>
/// <param name="Normal">Away from the other one: up on a floor.</param>
public readonly record struct ContactPoint(Collider Collider, Collider Other, Vector2 Point, Vector2 Normal);
