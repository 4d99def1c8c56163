/*
 * Mixes a take of 16-bit samples into a stereo block, on top of what the block holds. Add cuts the
 * block where the take ends or loops, has Read fill each piece, and moves the position through
 * Skip, whose Wrap either loops or sets IsAtEnd. Read copies samples directly at normal speed and
 * otherwise interpolates. The position lives in the struct, so a copy of a reader moves on by
 * itself.
 */
namespace Tessaron.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// <summary>A place in a take that moves on as samples are read, at any speed.</summary>
struct TakeReader(SoundTake take, bool isLooping)
{
    const float Unit = 1f / short.MaxValue;

    double position;

    public bool IsAtEnd { get; private set; }

    public readonly double Frame => position;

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
        // At the end of a take that doesn't loop, the rest of the block stays as it was.
        while (!IsAtEnd && block.Length > 0)
        {
            // Output frames until the position reaches the end: with 1.5 frames left at speed 1
            // that is 2, and Wrap carries the extra 0.5 into the loop. At least 1, so that an
            // empty take still moves on.
            int count = (int)Math.Clamp(Math.Ceiling((take.Length - position) / speed), 1, block.Length / 2);
            if (take.Samples.Length > 0)
                Read(block[..(count * 2)], speed, from, step);
            // The loudness goes on from here, so a loop seam doesn't restart the fade.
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
        // The remainder covers steps longer than the loop: length 100, loop start 40 and position
        // 170.5 give 40 + 70.5 % 60 = 50.5. Max keeps an empty loop from yielding NaN.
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

    /// <summary>Four frames at once; the sides of each stand beside each other.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void ReadWhole(ReadOnlySpan<short> samples, int channels, Span<float> block, StereoGain gain, StereoGain step)
    {
        var gains = Vector128.Create(gain.Left, gain.Right, gain.Left + step.Left, gain.Right + step.Right) * Unit;
        // Twice the step, as one vector holds two frames.
        var steps = Vector128.Create(step.Left, step.Right, step.Left, step.Right) * (2 * Unit);
        int i = 0;
        for (; i + 8 <= block.Length; i += 8, gains += steps + steps)
        {
            var frames = channels == 2
                ? Vector128.Create(samples.Slice(i, 8))
                : Vector128.Create(samples[i / 2], samples[i / 2], samples[i / 2 + 1], samples[i / 2 + 1], samples[i / 2 + 2], samples[i / 2 + 2], samples[i / 2 + 3], samples[i / 2 + 3]);
            var (first, last) = Vector128.Widen(frames);
            var to = block.Slice(i, 8);
            (Vector128.Create<float>(to) + Vector128.ConvertToSingle(first) * gains).CopyTo(to);
            (Vector128.Create<float>(to[4..]) + Vector128.ConvertToSingle(last) * (gains + steps)).CopyTo(to[4..]);
        }
        // Up to three frames are left; gains has already moved on to the first of them.
        for (var (left, right) = (gains[0], gains[1]); i < block.Length; i += 2, left += step.Left * Unit, right += step.Right * Unit)
        {
            int at = i / 2 * channels;
            block[i] += samples[at] * left;
            // For mono this is the same sample as on the left, for stereo the one after it.
            block[i + 1] += samples[at + channels - 1] * right;
        }
    }

    /// <summary>Along a smooth curve through four neighbours, between the middle ones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    readonly void ReadBetween(Span<float> block, double speed, StereoGain gain, StereoGain step)
    {
        var (samples, channels, curves) = (take.Samples, take.Channels, SampleCurve.All);
        var (gains, steps) = (new Vector2(gain.Left, gain.Right) * Unit, new Vector2(step.Left, step.Right) * Unit);
        // The lower half of these counts between the frames.
        long place = (long)(position * SampleCurve.Frame), stride = (long)(speed * SampleCurve.Frame);
        var frames = MemoryMarshal.Cast<float, Vector2>(block);
        for (int i = 0; i < frames.Length; i++, place += stride, gains += steps)
        {
            // Before isn't added here, unlike in ReadWhole, so the four frames start that far
            // ahead of the position.
            int frame = (int)(place / SampleCurve.Frame);
            var around = channels == 2
                ? Vector128.Create<short>(samples.AsSpan(frame * 2, 8))
                : Vector128.Shuffle(Vector128.CreateScalar(MemoryMarshal.Read<long>(MemoryMarshal.AsBytes(samples.AsSpan(frame, 4)))).AsInt16(), Vector128.Create((short)0, 0, 1, 1, 2, 2, 3, 3));
            var (first, last) = Vector128.Widen(around);
            // The cast drops the whole frames and leaves the fraction, which picks the curve.
            ref readonly var curve = ref curves[(uint)place / SampleCurve.Width];
            var sum = Vector128.ConvertToSingle(first) * curve.First + Vector128.ConvertToSingle(last) * curve.Last;
            // Each half of sum holds a left and a right; adding the upper to the lower joins all
            // four neighbours.
            frames[i] += (sum.AsVector2() + Vector128.Shuffle(sum, Vector128.Create(2, 3, 2, 3)).AsVector2()) * gains;
        }
    }
}
