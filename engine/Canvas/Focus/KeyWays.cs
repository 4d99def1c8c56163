namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Says where arrows lead from here if what lies nearest isn't what anybody would mean: to a thing to press, or to the nearest one in a part
/// of the screen. While nothing can be pressed there, they go on from it in its own way; where it has none, they go as usual.
/// </summary>
public sealed class KeyWays : Component, ITurned
{
    public SceneObject? Left, Right, Up, Down;

    public SceneObject? Turn(Vector2 direction) =>
        (direction.X < 0 ? Left : direction.X > 0 ? Right : direction.Y > 0 ? Up : Down) is { } part
            ? KeyFocus.FindNearest(part) ?? part.Get<KeyWays>()?.Turn(direction)
            : null;
}
