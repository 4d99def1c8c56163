namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A finger on the screen, or the pressed mouse.</summary>
/// <param name="Id">Stays the same from the first contact to the end; the mouse has 0.</param>
/// <param name="Position">In pixels from the lower left corner of the window.</param>
public readonly record struct Touch(int Id, Vector2 Position, TouchPhase Phase)
{
    /// <summary>It is in the list for this one frame still.</summary>
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>What a touch did in this frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Held,
    Ended,
    /// <summary>It was taken away (the window lost the focus, several touches were switched off): nothing was clicked.</summary>
    Cancelled,
}
