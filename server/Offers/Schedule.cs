namespace Tessaron.Server;

/// <summary>When something is there, by the player's calendar. Without anything it always is.</summary>
public sealed class Schedule
{
    const int DaysInWeek = 7;

    /// <summary>In Unix seconds.</summary>
    public long From, Until;

    /// <summary>Only on these days.</summary>
    public List<DayOfWeek> Weekdays = [];

    /// <summary>In turn with others, a week each: the place in the turn, from 1 on, and how many take part.</summary>
    public int Turn;

    public int Turns;

    /// <summary>How often players get their tries, half prices or goods back.</summary>
    public Renewal Renewed;

    public bool IsOpen(TimeProvider clock) =>
        From <= clock.Now() && (Until == 0 || clock.Now() < Until) && IsOpenOn(clock.Today());

    /// <summary>Whether the day is one of its weekdays and in its turn.</summary>
    public bool IsOpenOn(int day) =>
        (Weekdays.Count == 0 || Weekdays.Contains(DateOnly.FromDayNumber(day).DayOfWeek)) && (Turns == 0 || day / DaysInWeek % Turns == Turn - 1);

    /// <summary>The seconds until it ends; null if it doesn't.</summary>
    public long? Remaining(TimeProvider clock)
    {
        long? remaining = Until == 0 ? null : Until - clock.Now();
        int today = clock.Today();
        for (int day = today + 1; day <= today + DaysInWeek * Math.Max(1, Turns); day++)
            if (!IsOpenOn(day))
                return Math.Min(clock.StartOf(day) - clock.Now(), remaining ?? long.MaxValue);
        return remaining;
    }

    /// <summary>Rises with each renewal; <paramref name="never"/> without any.</summary>
    public int Period(int day, int never) => Renewed switch
    {
        Renewal.Daily => day,
        Renewal.Weekly => day - day % DaysInWeek,
        Renewal.Monthly => day - DateOnly.FromDayNumber(day).Day + 1,
        _ => never,
    };
}

public enum Renewal { Never, Daily, Weekly, Monthly }
