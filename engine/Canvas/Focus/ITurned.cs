namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A component that uses arrow keys itself while it has the focus.</summary>
public interface ITurned
{
    /// <summary>Gives what has the focus from then on; null when the arrow shall move the focus as usual.</summary>
    SceneObject? Turn(Vector2 direction);

    /// <summary>What gets the focus in its place when that comes from elsewhere, such as the chosen one on a wheel; null for itself.</summary>
    SceneObject? Entry => null;
}
