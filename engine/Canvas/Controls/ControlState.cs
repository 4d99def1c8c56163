namespace Tessaron.Engine;

/// <summary>How a control looks to the player.</summary>
public enum ControlState
{
    Normal,
    /// <summary>The mouse is over it.</summary>
    Highlighted,
    Pressed,
    /// <summary>It was used last.</summary>
    Selected,
    Disabled,
}
