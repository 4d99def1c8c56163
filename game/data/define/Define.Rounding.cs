/*
 * Passes both ways of rounding on to Rounding, which moves halves away from zero.
 */
namespace Tessaron.Define;

using Tessaron.Engine;

public static partial class Define
{
    /// <summary>2.5 gives 3 and −2.5 gives −3.</summary>
    public static int Round(float value) => Rounding.HalfAwayFromZero(value);

    /// <summary>
    /// Gives a float, unlike the one above.
    /// </summary>
    public static float Round(float value, int digits) => Rounding.HalfAwayFromZero(value, digits);
}
