/*
 * Filters samples in place as low-pass, high-pass or band-pass. Run asks Coefficients.For for the
 * values at both ends of a block and moves in a straight line between them, so that a gliding
 * frequency makes no steps. The state carries over from block to block but starts at zero in each
 * call.
 */
namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>A filter with two poles whose frequency may move. Its state is one complex number that follows the input.</summary>
static class TwoPoleFilter
{
    const float HighestFrequency = 19000;
    /// <summary>
    /// Must stay above .5, where the root in For would be 0 and the pole would lose the imaginary
    /// part that is divided by.
    /// </summary>
    const float LowestQuality = .55f;

    /// <summary>Filters in place; the frequencies stand at every so many samples, with one more behind the end.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Run(SoundStepKind kind, Span<float> samples, ReadOnlySpan<float> frequencies, int every, float quality)
    {
        // Needs one frequency more than there are blocks: 100 samples at every 32 make 4 blocks
        // and 5 frequencies. All must be above 0.
        var now = Coefficients.For(kind, frequencies[0], quality);
        float real = 0, imaginary = 0;
        for (int block = 0, start = 0; start < samples.Length; block++, start += every)
        {
            var next = frequencies[block + 1] == frequencies[block]
                ? now
                : Coefficients.For(kind, frequencies[block + 1], quality);
            var span = samples.Slice(start, Math.Min(every, samples.Length - start));
            // A straight line between two poles inside the unit circle stays inside it, so the
            // filter can't run away while it moves.
            var step = next.Less(now).Times(1f / every);
            // Starting again from exact values keeps rounding errors of the sums from piling up.
            var (poleReal, poleImaginary, direct, outReal, outImaginary) = now;
            foreach (ref float sample in span)
            {
                // The state moves towards the input while turning round it. Both parts are set at
                // once, since each needs the other's old value.
                float awayReal = real - sample;
                (real, imaginary) = (
                    sample + (poleReal * awayReal - poleImaginary * imaginary),
                    poleReal * imaginary + poleImaginary * awayReal);
                sample = direct * sample + (outReal * real - outImaginary * imaginary);
                poleReal += step.PoleReal;
                poleImaginary += step.PoleImaginary;
                direct += step.Direct;
                outReal += step.OutReal;
                outImaginary += step.OutImaginary;
            }
            now = next;
        }
    }

    readonly record struct Coefficients(
        float PoleReal, float PoleImaginary, float Direct, float OutReal, float OutImaginary)
    {
        public static Coefficients For(SoundStepKind kind, float frequency, float quality)
        {
            double turn = Math.Tau * Math.Min(frequency, HighestFrequency) / SoundClip.SampleRate;
            quality = Math.Max(quality, LowestQuality);
            var pole = Complex.FromPolarCoordinates(
                Math.Exp(-.5 * turn / quality), turn * Math.Sqrt(1 - .25 / (quality * quality)));
            // The first two numbers place the zeros: at the top for Low, at 0 Hz for High, at both
            // ends otherwise. The third is the point on the unit circle that is to pass unchanged.
            var (first, second, passing) = kind switch
            {
                SoundStepKind.Low => (2, 1, Complex.One),
                SoundStepKind.High => (-2, 1, -Complex.One),
                _ => (0, -1, Complex.FromPolarCoordinates(1, turn)),
            };
            // The inverse of the bare filter's gain at that point, which makes the gain there 1.
            double strength = ((passing - pole) * (passing - Complex.Conjugate(pole))
                / (passing * passing + first * passing + second)).Magnitude;
            // Splits the filter into a direct share and one turning pole. The real and imaginary
            // parts are chosen so that the first two samples of a click's answer come out right.
            double direct = strength * second / (pole.Magnitude * pole.Magnitude);
            double real = strength - direct;
            double imaginary = -(strength * first + 2 * direct * pole.Real + real * pole.Real) / pole.Imaginary;
            // The state takes in each sample times 1 - pole, which is divided out here.
            var taken = new Complex(real, imaginary) / (1 - pole);
            return new((float)pole.Real, (float)pole.Imaginary, (float)direct, (float)taken.Real, (float)taken.Imaginary);
        }

        public Coefficients Less(Coefficients other) => new(PoleReal - other.PoleReal, PoleImaginary - other.PoleImaginary,
            Direct - other.Direct, OutReal - other.OutReal, OutImaginary - other.OutImaginary);

        public Coefficients Times(float factor) => new(PoleReal * factor, PoleImaginary * factor,
            Direct * factor, OutReal * factor, OutImaginary * factor);
    }
}
