/*
 * Filters both sides together, sums their energy by tenths of a second, and turns windows of four
 * neighbouring tenths into decibels. Both public methods get their windows from Powers, which
 * calls Energies: Loudest takes the highest window, Whole averages those that are no pauses. The
 * left side sets the length, so the right one must be at least as long.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

/// <summary>Measures loudness as people hear it, in LUFS.</summary>
static class LoudnessMeter
{
    const int Step = SoundClip.SampleRate / 10;
    const int StepsHeardTogether = 4;
    const double Offset = -.691;
    /// <summary>
    /// Keeps the logarithm finite: pure silence gives -120 - .691 = -120.691.
    /// </summary>
    const double Silence = 1e-12;

    /// <summary>The loudest 0.4 s.</summary>
    public static float Loudest(ReadOnlySpan<float> left, ReadOnlySpan<float> right) => Decibels(Powers(left, right).Max());

    /// <summary>The whole, without its pauses.</summary>
    public static float Whole(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        // -69.3 dB and Offset make about -70 LUFS; quieter windows don't count.
        double[] heard = Powers(left, right).Where(power => power > Math.Pow(10, -6.93)).ToArray();
        if (heard.Length == 0)
            return Decibels(Silence);
        // A tenth of the power is 10 dB less. The loudest window lies above it, so the next
        // average has at least one value.
        double floor = heard.Average() / 10;
        return Decibels(heard.Where(power => power > floor).Average());
    }

    static float Decibels(double power) => (float)(10 * Math.Log10(power) + Offset);

    static double[] Powers(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        double[] energies = Energies(left, right);
        double[] powers = new double[energies.Length - StepsHeardTogether + 1];
        for (int i = 0; i < powers.Length; i++)
            powers[i] = energies.AsSpan(i, StepsHeardTogether).ToArray().Sum() / (StepsHeardTogether * Step) + Silence;
        return powers;
    }

    /// <summary>The energy of each tenth of a second behind two filters: one for the head, one for deep tones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static double[] Energies(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        // The silent steps behind the end give even a very short sound full windows: 3.5 tenths
        // make 3 + 5 = 8 energies and 5 powers.
        double[] energies = new double[left.Length / Step + StepsHeardTogether + 1];
        // Left and right sit in the two lanes. The filter state outlives each step, so that the
        // tenths join without a break.
        Vector128<double> head1 = default, head2 = default, deep1 = default, deep2 = default;
        for (int step = 0; step < energies.Length; step++)
        {
            var energy = Vector128<double>.Zero;
            for (int i = step * Step; i < (step + 1) * Step; i++)
            {
                var sample = i < left.Length ? Vector128.Create((double)left[i], right[i]) : default;
                var bright = 1.53512486 * sample + head1;
                head1 = head2 - 2.69169619 * sample + 1.69065929 * bright;
                head2 = 1.19839281 * sample - .73248077 * bright;
                var heard = bright + deep1;
                deep1 = deep2 - 2 * bright + 1.99004745 * heard;
                deep2 = bright - .99007225 * heard;
                energy += heard * heard;
            }
            energies[step] = Vector128.Sum(energy);
        }
        return energies;
    }
}
