namespace Tessaron.Server;

static class ClockExtension
{
    /// <summary>In Unix seconds.</summary>
    public static long Now(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The player's date as a number. Day 0 is a Monday.</summary>
    public static int Today(this TimeProvider clock) => clock.DayOf(clock.Now());

    /// <param name="time">In Unix seconds.</param>
    public static int DayOf(this TimeProvider clock, long time) =>
        DateOnly.FromDateTime(TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), clock.LocalTimeZone).DateTime).DayNumber;

    /// <summary>When the player's day begins, in Unix seconds. Summer time may begin or end before it.</summary>
    public static long StartOf(this TimeProvider clock, int day)
    {
        var midnight = DateOnly.FromDayNumber(day).ToDateTime(default);
        return new DateTimeOffset(midnight, clock.LocalTimeZone.GetUtcOffset(midnight)).ToUnixTimeSeconds();
    }
}
