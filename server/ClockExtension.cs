namespace Tessaron.Server;

static class ClockExtension
{
    /// <summary>In Unix seconds.</summary>
    public static long Now(this TimeProvider clock) => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The player's date as a number. Day 0 is a Monday.</summary>
    public static int Today(this TimeProvider clock) => DateOnly.FromDateTime(clock.GetLocalNow().DateTime).DayNumber;
}
