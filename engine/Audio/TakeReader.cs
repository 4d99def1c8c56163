namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

/// <summary>A place in a take that moves on as samples are read, at any speed.</summary>
struct TakeReader(SoundTake take, bool isLooping)
{
    const float Unit = 1f / short.MaxValue;

    double position;

    public bool IsAtEnd { get; private set; }

    /// <summary>Moves on without reading.</summary>
    public void Skip(double frames)
    {
        position += frames;
        Wrap();
    }

    /// <summary>Adds the next samples to a block of interleaved stereo, while the loudness moves from one value to another.</summary>
    public void Add(Span<float> block, double speed, StereoGain from, StereoGain to)
    {
        int frames = block.Length / 2;
        var step = new StereoGain((to.Left - from.Left) / frames, (to.Right - from.Right) / frames);
        while (!IsAtEnd && block.Length > 0)
        {
            int count = (int)Math.Clamp(Math.Ceiling((take.Length - position) / speed), 1, block.Length / 2);
            if (take.Samples.Length > 0)
                Read(block[..(count * 2)], speed, from, step);
            from = new(from.Left + step.Left * count, from.Right + step.Right * count);
            block = block[(count * 2)..];
            Skip(count * speed);
        }
    }

    void Wrap()
    {
        if (position < take.Length)
            return;
        IsAtEnd = !isLooping;
        if (isLooping)
            position = take.LoopStart + (position - take.Length) % Math.Max(1, take.Length - take.LoopStart);
    }

    readonly void Read(Span<float> block, double speed, StereoGain gain, StereoGain step)
    {
        if (speed == 1 && position == (int)position)
            ReadWhole(take.Samples.AsSpan((SoundTake.Before + (int)position) * take.Channels), take.Channels, block, gain, step);
        else
            ReadBetween(block, speed, gain, step);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void ReadWhole(ReadOnlySpan<short> samples, int channels, Span<float> block, StereoGain gain, StereoGain step)
    {
        var (left, right) = (gain.Left * Unit, gain.Right * Unit);
        var (moreLeft, moreRight) = (step.Left * Unit, step.Right * Unit);
        for (int i = 0, at = 0; i + 1 < block.Length; i += 2, at += channels)
        {
            block[i] += samples[at] * left;
            block[i + 1] += samples[at + channels - 1] * right;
            left += moreLeft;
            right += moreRight;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    readonly void ReadBetween(Span<float> block, double speed, StereoGain gain, StereoGain step)
    {
        short[] samples = take.Samples;
        int channels = take.Channels;
        double place = position;
        for (int i = 0; i + 1 < block.Length; i += 2, place += speed)
        {
            int frame = (int)place;
            float share = (float)(place - frame);
            var around = samples.AsSpan(frame * channels, 4 * channels);
            float left = Between(around, channels, share);
            float right = channels == 1 ? left : Between(around[1..], channels, share);
            block[i] += left * gain.Left;
            block[i + 1] += right * gain.Right;
            gain = new(gain.Left + step.Left, gain.Right + step.Right);
        }
    }

    /// <summary>A smooth curve through four neighbours, between the middle ones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Between(ReadOnlySpan<short> around, int channels, float share)
    {
        float before = around[0], here = around[channels], next = around[2 * channels], after = around[3 * channels];
        float slope = (next - before) * .5f;
        float bend = before - 2.5f * here + 2 * next - .5f * after;
        float twist = (after - before) * .5f + 1.5f * (here - next);
        return (((twist * share + bend) * share + slope) * share + here) * Unit;
    }
}
