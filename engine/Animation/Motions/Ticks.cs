namespace Tessaron.Engine;

/// <summary>
/// Times of motions are counted in whole ticks of a ten-millionth of a second: so fifteen steps of 0.02 s
/// make exactly the 0.3 s that stand in a motion file, and no event comes a step late.
/// </summary>
static class Ticks
{
    public static long From(double seconds) => (long)Math.Round(seconds * TimeSpan.TicksPerSecond);

    public static float ToSeconds(long ticks) => (float)((double)ticks / TimeSpan.TicksPerSecond);
}
