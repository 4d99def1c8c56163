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
        var universal = dateTime.Kind == DateTimeKind.Utc
            ? dateTime
            : TimeZoneInfo.ConvertTimeToUtc(DateTime.SpecifyKind(dateTime, DateTimeKind.Unspecified), Zone);
        return (universal - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;
    }

    public static DateTime ToDateTime(long seconds) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(seconds), Zone);

    public static string ViewFormat(DateTime dateTime) => dateTime.ToString("yyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
