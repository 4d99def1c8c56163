namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Engine;

/// <summary>Turns Unix seconds into the player's local time and back.</summary>
public static class UtilTime
{
    static TimeZoneInfo Zone => GameLoop.Host.TimeZone;

    /// <param name="dateTime">Local, unless it says that it is universal.</param>
    public static long ToUnixTime(DateTime dateTime)
    {
        // Midnight may be missing on the day on which clocks go forward, and still has its offset.
        var offset = dateTime.Kind == DateTimeKind.Utc ? default : Zone.GetUtcOffset(DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified));
        return (dateTime - DateTime.UnixEpoch - offset).Ticks / TimeSpan.TicksPerSecond;
    }

    public static DateTime ToDateTime(long seconds) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(seconds), Zone);

    public static string ViewFormat(DateTime dateTime) => dateTime.ToString("yyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
