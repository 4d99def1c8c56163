namespace Tessaron.Tests;

/// <summary>A calendar that stands still until a test turns it. It begins on a Monday at noon.</summary>
sealed class TestClock : TimeProvider
{
    public DateTimeOffset Time { get; set; } = new(2026, 2, 2, 12, 0, 0, TimeSpan.Zero);

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override DateTimeOffset GetUtcNow() => Time.ToUniversalTime();

    public void Wait(double days) => Time += TimeSpan.FromDays(days);
}
