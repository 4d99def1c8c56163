namespace Tessaron.Engine;

/// <summary>How a body takes part in the simulation.</summary>
public enum BodyKind
{
    /// <summary>Nothing moves it, and it doesn't notice other static bodies; game code may still place it anew.</summary>
    Static,
    /// <summary>Moved by game code and its own velocity only.</summary>
    Kinematic,
    /// <summary>Also pushed out of whatever solid it meets.</summary>
    Dynamic,
}
