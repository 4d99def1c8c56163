namespace Tessaron.Engine;

/// <summary>The samples of one variation of a clip.</summary>
sealed class SoundTake
{
    /// <summary>Frames before the first and behind the last one, so that reading between frames needs no exceptions.</summary>
    public const int Before = 1;
    const int After = 2;

    SoundTake(short[] samples, int channels, int length, int loopStart) =>
        (Samples, Channels, Length, LoopStart) = (samples, channels, length, loopStart);

    /// <summary>Interleaved; empty where nobody listens.</summary>
    public short[] Samples { get; }
    public int Channels { get; }

    /// <summary>In frames.</summary>
    public int Length { get; }

    /// <summary>The frame from which it goes on when it is played in a loop.</summary>
    public int LoopStart { get; }

    /// <summary>Has a length but no samples.</summary>
    public static SoundTake Silent(int length, int loopStart) => new([], 1, length, loopStart);

    public static SoundTake From(SoundRendering rendering)
    {
        var left = rendering.Left.Samples;
        var right = rendering.Right.Samples;
        int channels = left.SequenceEqual(right) ? 1 : 2;
        short[] samples = new short[(Before + left.Length + After) * channels];
        for (int i = 0, at = Before * channels; i < left.Length; i++, at += channels)
        {
            samples[at + channels - 1] = ToShort(right[i]);
            samples[at] = ToShort(left[i]);
        }
        if (rendering.LoopStart is { } loop)
            samples.AsSpan((Before + loop) * channels, After * channels).CopyTo(samples.AsSpan((Before + left.Length) * channels));
        return new(samples, channels, left.Length, rendering.LoopStart ?? 0);
    }

    static short ToShort(float sample) => (short)MathF.Round(sample * short.MaxValue);
}
