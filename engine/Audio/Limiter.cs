namespace Tessaron.Engine;

/// <summary>Keeps the mix below the top: it looks one block ahead and turns down in time, so that nothing ever clips.</summary>
sealed class Limiter(int block)
{
    /// <summary>Between two samples the wave rises up to 1 dB higher.</summary>
    const float Ceiling = .84f;
    /// <summary>How much louder it may get again with each block.</summary>
    const float Recovery = .004f;

    readonly float[] held = new float[block];
    float heldPeak;
    float gain = 1;

    /// <summary>Takes a block of interleaved stereo and gives back the one before it.</summary>
    public void Run(Span<float> samples)
    {
        float peak = Samples.Peak(samples);
        float target = Math.Min(gain + Recovery, Math.Min(1, Ceiling / Math.Max(peak, heldPeak)));
        float step = (target - gain) / (block / 2);
        for (int i = 0; i < block; i += 2)
        {
            gain += step;
            (held[i], samples[i]) = (samples[i], held[i] * gain);
            (held[i + 1], samples[i + 1]) = (samples[i + 1], held[i + 1] * gain);
        }
        (gain, heldPeak) = (target, peak);
    }
}
