namespace Tessaron.Server;

static class ClockExtension
{
    /// <summary>In Unix seconds.</summary>
    public static long Now(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The player's date as a number. Day 0 is a Monday.</summary>
    public static int Today(this TimeProvider clock) => clock.DayOf(clock.Now());

    /// <param name="time">In Unix seconds.</param>
    public static int DayOf(this TimeProvider clock, long time) =>
        DateOnly.FromDateTime(DateTime.UnixEpoch.AddSeconds(time) + clock.GetLocalNow().Offset).DayNumber;

    /// <summary>When the player's day begins, in Unix seconds.</summary>
    public static long StartOf(this TimeProvider clock, int day) =>
        (long)(DateOnly.FromDayNumber(day).ToDateTime(default) - clock.GetLocalNow().Offset - DateTime.UnixEpoch).TotalSeconds;
}
