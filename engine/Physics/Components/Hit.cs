namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Where a ray or a circle meets a collider.</summary>
/// <param name="Normal">Away from the collider. A ray that starts inside gets its own direction reversed.</param>
/// <param name="Distance">From the start of the ray; 0 when it starts in the collider or on its edge.</param>
public readonly record struct Hit(Collider Collider, Vector2 Point, Vector2 Normal, float Distance);
