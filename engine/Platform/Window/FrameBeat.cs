namespace Tessaron.Engine;

/// <summary>
/// Takes the trembling out of measured frame times: a display shows frames at an even beat, however unevenly they were made,
/// and what moves must move evenly, too.
/// </summary>
sealed class FrameBeat
{
    /// <summary>How much of a difference is made good in one frame: too little to be seen.</summary>
    const double Correction = 0.05;

    /// <summary>Time that has passed and that the game hasn't been told of yet.</summary>
    double untold;

    /// <param name="measured">Seconds since the last frame by the clock.</param>
    /// <param name="beat">Seconds for which the display shows a frame.</param>
    public double Next(double measured, double beat)
    {
        untold += measured;
        double beats = Math.Round(untold / beat);
        double rest = untold - beats * beat;
        bool isOnBeat = beats is >= 1 and <= 4 && Math.Abs(rest) < beat / 4;
        double told = isOnBeat ? beats * beat + rest * Correction : untold;
        untold -= told;
        return told;
    }
}
