namespace Tessaron.Engine;

/// <summary>A line that the device shows at its time, also while nobody plays.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
public sealed record Notice(int Id, DateTimeOffset Time, string Title, string Text);
