namespace Tessaron.Engine;

/// <summary>A line that the device shows at its time, also while nobody plays.</summary>
/// <param name="Id">A later one with the same number takes its place.</param>
/// <param name="Channel">Tells the notices of one sender from those of others.</param>
public sealed record DeviceNotice(int Id, DateTimeOffset Time, string Title, string Text, string Channel);
