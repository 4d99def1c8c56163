namespace Tessaron.Engine;

/// <summary>The two ways in which the game rounds: its values away from zero, what is only shown to the even neighbour.</summary>
public static class Rounding
{
    static readonly double[] PowersOf10 = [1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12, 1e13, 1e14, 1e15];

    /// <summary>2.5 gives 3 and -2.5 gives -3.</summary>
    public static int HalfAwayFromZero(float value) => (int)HalfAwayFromZero((double)value, 0);

    /// <summary>Keeps 0 to 15 decimal places.</summary>
    public static float HalfAwayFromZero(float value, int digits) => (float)HalfAwayFromZero((double)value, digits);

    /// <summary>2.5 gives 2 and 3.5 gives 4.</summary>
    public static int HalfToEven(float value) => (int)MathF.Round(value);

    public static float HalfToEven(float value, int digits) => MathF.Round(value, digits);

    /// <summary>A colour channel from 0 to 1 as a byte.</summary>
    public static byte ToByte(float channel) => (byte)HalfToEven(Math.Clamp(channel, 0, 1) * 255);

    // In these very steps: stored values and peers were rounded by them, and others differ in the last bit.
    static double HalfAwayFromZero(double value, int digits)
    {
        if (!(Math.Abs(value) < 1e16))
            return value;
        double scaled = value * PowersOf10[digits];
        double whole = Math.Truncate(scaled);
        double fraction = scaled - whole;
        if (Math.Abs(fraction) >= 0.5)
            whole += Math.Sign(fraction);
        return whole / PowersOf10[digits];
    }
}
