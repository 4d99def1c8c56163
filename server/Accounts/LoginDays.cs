namespace Tessaron.Server;

/// <summary>On how many days a player has logged in, and whether a new week waits to be told.</summary>
/// <param name="LastDay">The last counted one; 0 before the first.</param>
readonly record struct LoginDays(int Count, int LastDay, bool IsNewWeek)
{
    /// <summary>A login on a day by the player's calendar.</summary>
    public LoginDays LogIn(int day) => day > LastDay ? new(Count + 1, day, IsNewWeek || WeekOf(day) > WeekOf(LastDay))
        // Travellers may arrive a day earlier.
        : day >= LastDay - 1 ? this
        // The clock was wrong then, or is now.
        : this with { LastDay = day };

    public static int WeekOf(int day) => day / 7;
}
