namespace Tessaron.Engine;

/// <summary>A line that the device shows at its time, also while nobody plays.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
public sealed record DeviceNotice(int Id, DateTimeOffset Time, string Title, string Text);
