namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Keeps a widget at a thing in the world, such as a gauge over a head, exactly where the thing is drawn.</summary>
public sealed class WorldFollower : Component
{
    public SceneObject? Target;

    /// <summary>From the target, in world units.</summary>
    public Vector2 Offset;

    protected internal override void OnAfterFrame()
    {
        if (Target.IsAlive())
            Position = Target.Place.SeenPosition + Offset;
    }

    /// <summary>Where the followed thing is drawn, in canvas units from the window's lower left corner; null without a target.</summary>
    internal Vector2? DrawnOn(Vector2 canvasSize) => Target.IsAlive() && Camera.Main is { } camera
        ? (camera.Matrix.Apply(Target.Place.Drawn.Origin + Offset) + Vector2.One) / 2 * canvasSize
        : null;
}
