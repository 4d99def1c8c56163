namespace Tessaron.Engine;

/// <summary>Two solid colliders that meet. The ground is always the other one and has no body.</summary>
readonly record struct SolidTouch(ShapeCollider Collider, PhysicsBody Body, PhysicsCollider Other, PhysicsBody? OtherBody, Meeting Meeting);
