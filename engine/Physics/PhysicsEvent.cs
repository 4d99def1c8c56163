namespace Tessaron.Engine;

public enum PhysicsEventKind
{
    Exit,
    /// <summary>The first step of a touch.</summary>
    Enter,
    /// <summary>Each further step, also at rest.</summary>
    Stay,
}

/// <summary>What a step did to the touch of two colliders. The ground is always the second one.</summary>
/// <param name="IsSolid">Neither of them is a trigger.</param>
public readonly record struct PhysicsEvent(PhysicsEventKind Kind, PhysicsCollider First, PhysicsCollider Second, bool IsSolid);
