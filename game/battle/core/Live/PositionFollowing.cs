namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Keeps its object where a live value says.</summary>
public sealed class PositionFollowing : Component
{
    public new Reference<Vector2> Position { get; } = new();

    protected override void OnFrame() => Object.Position = Position;
}
