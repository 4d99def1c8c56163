namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Says where arrows lead from here if what lies nearest isn't what anybody would mean. Each is a thing to press, or a part of the screen
/// in which the nearest one is meant. While nothing can be pressed there, the arrow goes its usual way.
/// </summary>
public sealed class KeyWays : Component, ITurned
{
    public SceneObject? Left, Right, Up, Down;

    public SceneObject? Turn(Vector2 direction) =>
        (direction.X < 0 ? Left : direction.X > 0 ? Right : direction.Y > 0 ? Up : Down) is { } part ? KeyFocus.FindNearest(part) : null;
}
