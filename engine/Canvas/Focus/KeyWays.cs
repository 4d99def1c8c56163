namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Says where arrows lead from here if what lies nearest isn't what anybody would mean. Each is a thing to press, or a part of the screen
/// in which the nearest one is meant; of several the first where something else can be pressed now. Where nothing can, the arrow goes its usual way.
/// </summary>
public sealed class KeyWays : Component, ITurned
{
    public List<SceneObject> Left = [], Right = [], Up = [], Down = [];

    public SceneObject? Turn(Vector2 direction) =>
        (direction.X < 0 ? Left : direction.X > 0 ? Right : direction.Y > 0 ? Up : Down).Select(KeyFocus.FindNearest).FirstOrDefault(target => target != null && target != Object);
}
