namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>The calendar of the running game, in the player's zone.</summary>
sealed class HostClock : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => GameLoop.Host.TimeZone;

    public override DateTimeOffset GetUtcNow() => Time.Date.ToUniversalTime();
}
