namespace Tessaron.Engine;

using System.Numerics;

/// <summary>How strongly each frequency sounds in a short stretch of samples.</summary>
sealed class Spectrum(int size)
{
    readonly Complex[] values = new Complex[size];

    /// <summary>Hertz from one <see cref="Level"/> to the next.</summary>
    public float Step => SoundClip.SampleRate / (float)size;

    /// <summary>Looks at the samples round a place; what lies outside is silent.</summary>
    public void Look(ReadOnlySpan<float> samples, int middle)
    {
        for (int i = 0; i < size; i++)
        {
            int at = middle - size / 2 + i;
            double window = .5 - .5 * Math.Cos(Math.Tau * i / size);
            values[i] = at >= 0 && at < samples.Length ? samples[at] * window : 0;
        }
        Transform(values);
    }

    /// <summary>Decibels; a full sine has 0.</summary>
    public float Level(int place) => (float)(20 * Math.Log10(values[place].Magnitude * 4 / size + 1e-9));

    /// <summary>Even and odd places by themselves, then both together.</summary>
    static void Transform(Span<Complex> values)
    {
        if (values.Length == 1)
            return;
        int half = values.Length / 2;
        var sorted = new Complex[values.Length];
        for (int i = 0; i < half; i++)
            (sorted[i], sorted[i + half]) = (values[2 * i], values[2 * i + 1]);
        var even = sorted.AsSpan(0, half);
        var odd = sorted.AsSpan(half);
        Transform(even);
        Transform(odd);
        for (int i = 0; i < half; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / values.Length);
            (values[i], values[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }
}
