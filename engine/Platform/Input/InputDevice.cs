namespace Tessaron.Engine;

/// <summary>With what somebody plays.</summary>
public enum InputDevice { Mouse, Touch, Keys }
