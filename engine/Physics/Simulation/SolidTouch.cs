namespace Tessaron.Engine;

/// <summary>Two solid colliders that meet; the ground is always the other one.</summary>
readonly record struct SolidTouch(ShapeCollider Collider, PhysicsCollider Other, Meeting Meeting);
