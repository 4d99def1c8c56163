/*
 * Adds, multiplies and searches rows of samples for the rest of the synthesizer. The two vector
 * methods work alike: they view the spans as groups of eight, then finish the remainder singly.
 * The first span sets the length; the second may be longer but not shorter, or slicing it throws.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// <summary>Sums over rows of samples, eight at a time. Compiled at full speed at once: music is rendered right after the start.</summary>
static class Samples
{
    /// <summary>to += values * factor</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void AddScaled(ReadOnlySpan<float> values, float factor, Span<float> to)
    {
        // Gives both views the same number of groups, as the loop checks only one of them.
        to = to[..values.Length];
        var eights = MemoryMarshal.Cast<float, Vector256<float>>(values);
        var sums = MemoryMarshal.Cast<float, Vector256<float>>(to);
        for (int i = 0; i < eights.Length; i++)
            sums[i] += eights[i] * factor;
        // The cast leaves out an incomplete group: of 19 values, 16 are done above and 3 here.
        for (int i = eights.Length * 8; i < values.Length; i++)
            to[i] += values[i] * factor;
    }

    /// <summary>samples *= factors</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Multiply(Span<float> samples, ReadOnlySpan<float> factors)
    {
        factors = factors[..samples.Length];
        var eights = MemoryMarshal.Cast<float, Vector256<float>>(samples);
        var eightFactors = MemoryMarshal.Cast<float, Vector256<float>>(factors);
        for (int i = 0; i < eights.Length; i++)
            eights[i] *= eightFactors[i];
        for (int i = eights.Length * 8; i < samples.Length; i++)
            samples[i] *= factors[i];
    }

    /// <summary>
    /// The highest distance from zero on either side of it; an empty span gives 0.
    /// </summary>
    public static float Peak(ReadOnlySpan<float> samples)
    {
        float peak = 0f;
        foreach (float sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        return peak;
    }
}
