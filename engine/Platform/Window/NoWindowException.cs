namespace Tessaron.Engine;

/// <summary>The machine can't show a window; the message tells the player why.</summary>
public sealed class NoWindowException(string message) : Exception(message);
