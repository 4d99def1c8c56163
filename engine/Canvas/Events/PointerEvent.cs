namespace Tessaron.Engine;

using System.Numerics;

/// <summary>What a finger or the mouse does. A handler copies what it wants to keep: the same event comes again with other values.</summary>
public sealed class PointerEvent
{
    /// <summary>That of the <see cref="Touch"/>.</summary>
    public int Id { get; set; }

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Where it went down.</summary>
    public Vector2 PressPosition { get; set; }

    /// <summary>The nearest object at its position that stops taps, whoever handles the event.</summary>
    public SceneObject? Under { get; set; }

    /// <summary>The one that is being dragged.</summary>
    public SceneObject? Dragged { get; set; }
}
