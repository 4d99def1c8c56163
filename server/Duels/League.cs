namespace Tessaron.Server;

/// <summary>A week of duels, from Monday three in the morning to Sunday nine in the evening by the clock of Japan.</summary>
/// <param name="Number">Weeks since 5 January 1970.</param>
readonly record struct League(int Number)
{
    public const long Week = 7 * Day;

    const long Day = 24 * 60 * 60, Length = 6 * Day + 18 * 60 * 60;

    /// <summary>Of the first one, in Unix seconds.</summary>
    const long FirstStart = 3 * Day + 18 * 60 * 60;

    public long Start => FirstStart + Number * Week;
    public long End => Start + Length;
    public long NextStart => Start + Week;

    public League Last => new(Number - 1);

    /// <summary>The one that is held or, in the night between two, the one that has just ended.</summary>
    public static League At(long time) => new((int)((time - FirstStart) / Week));

    /// <summary>From 1 on its first day to 7 after its end.</summary>
    public int DayAt(long time) => (int)Math.Clamp((time - Start) / Day + 1, 1, 7);
}
