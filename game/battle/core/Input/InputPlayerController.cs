namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Turns fingers and keys into a way to go: -1, 0 or 1 on both axes.</summary>
// To come: the stick, the jump button and the nine layouts.
public class InputPlayerController : Component
{
    /// <summary>A tap on the stage, in world units.</summary>
    public event Action<Vector2>? OnClick;

    /// <summary>Whether this touch has already moved the hero.</summary>
    public bool IsAlreadyMovement { get; protected set; }

    public virtual Vector2 GetControllVector() => Vector2.Zero;

    protected void RaiseClick(Vector2 position) => OnClick?.Invoke(position);
}
