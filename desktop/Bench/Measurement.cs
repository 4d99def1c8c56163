namespace Tessaron.Desktop;

/// <summary>A piece of work as our code does it, and the same work done with the bare library.</summary>
sealed record Measurement(string Name, Action Ours, Action Bare);
