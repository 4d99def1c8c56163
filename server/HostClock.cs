namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>The calendar of the running game, in the player's zone. An answer that is under way when the game ends still needs it.</summary>
sealed class HostClock : TimeProvider
{
    readonly IHost host = GameLoop.Host;

    public override TimeZoneInfo LocalTimeZone => host.TimeZone;

    public override DateTimeOffset GetUtcNow() => host.Now.ToUniversalTime();
}
