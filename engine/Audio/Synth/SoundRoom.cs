/*
 * Adds reverberation to a finished mix. AddAnswer makes a fresh room, whose Answer goes through
 * the sound block by block: the all-passes smear the input, Turn reads all delay lines and writes
 * their mixture back, and the lines are added to left and right by turns. Since delays, past
 * samples and the write position live in the instance, one room serves one sound. The gain comes
 * from a click measured once for all rooms.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

/// <summary>The one room in which all sounds stand: three all-passes blur them, then eight delays feed each other.</summary>
sealed class SoundRoom
{
    public const int Tail = (int)(1.1f * SoundClip.SampleRate);

    /// <summary>Samples worked on at once, fewer than the shortest delay.</summary>
    const int Block = 704;
    /// <summary>
    /// Blocks written before the lines must be rewound.
    /// </summary>
    const int Blocks = 16;
    const float Blur = .6f;
    const float Kept = .7f;

    static readonly int[] blurDelays = [107, 173, 269];
    static readonly int[] delays = [743, 887, 1019, 1171, 1319, 1493, 1709, 1949];
    static readonly float[] signs = [1, 1, -1, 1, 1, -1, -1, -1];
    /// <summary>
    /// The longest delay, which must stand last, and one sample more for the dulling. Static fields
    /// are set in order, so this must stay below delays.
    /// </summary>
    static readonly int memory = delays[^1] + 1;
    static readonly Lazy<float> strength = new(() => 1 / LoudnessOfClick());

    readonly AllPass[] blurs = Array.ConvertAll(blurDelays, delay => new AllPass(delay));
    readonly float[][] lines = Array.ConvertAll(delays, _ => new float[memory + Blocks * Block]);
    readonly float[][] heard = Array.ConvertAll(delays, _ => new float[Block]);
    readonly float[] sent = new float[Block];
    readonly float[] sum = new float[Block];
    int now = memory;

    /// <summary>Adds what the room answers to a sound, as far as there is space for it.</summary>
    public static void AddAnswer(ReadOnlySpan<float> sound, Span<float> left, Span<float> right) =>
        new SoundRoom().Answer(sound, left, right, strength.Value);

    /// <summary>
    /// The root of the click's energy, averaged over both sides. It calls Answer itself, as
    /// AddAnswer would ask for the very strength being worked out.
    /// </summary>
    static float LoudnessOfClick()
    {
        var (left, right) = (new float[Tail], new float[Tail]);
        new SoundRoom().Answer([1], left, right, 1);
        return MathF.Sqrt(left.Concat(right).Sum(sample => sample * sample) / 2);
    }

    void Answer(ReadOnlySpan<float> sound, Span<float> left, Span<float> right, float gain)
    {
        // Runs on after the sound has ended, feeding silence, so that the tail fills the rest.
        for (int at = 0; at < left.Length; at += Block)
        {
            Array.Clear(sent);
            if (at < sound.Length)
                sound.Slice(at, Math.Min(Block, sound.Length - at)).CopyTo(sent);
            foreach (var blur in blurs)
                blur.Run(sent);
            Turn();
            int count = Math.Min(Block, left.Length - at);
            for (int line = 0; line < lines.Length; line++)
                Samples.AddScaled(heard[line].AsSpan(0, count), gain, (line % 2 == 0 ? left : right).Slice(at, count));
        }
    }

    /// <summary>Lets all delays hear each other for a block.</summary>
    void Turn()
    {
        if (now + Block > lines[0].Length)
            Rewind();
        Array.Clear(sum);
        for (int line = 0; line < lines.Length; line++)
        {
            // Duller at each turn.
            var past = lines[line].AsSpan(now - delays[line] - 1, Block + 1);
            Array.Clear(heard[line]);
            // Mixes each sample with the one before it: deep tones pass whole, the highest keep .7
            // - .3 = .4.
            Samples.AddScaled(past[1..], Kept, heard[line]);
            Samples.AddScaled(past[..^1], 1 - Kept, heard[line]);
            Samples.AddScaled(heard[line], 1, sum);
        }
        for (int line = 0; line < lines.Length; line++)
        {
            // Makes each line lose 60 dB within Tail, however long its delay is.
            float fall = MathF.Pow(10, -3f * delays[line] / Tail);
            var next = lines[line].AsSpan(now, Block);
            // After a rewind, old samples still lie here.
            next.Clear();
            Samples.AddScaled(sent, signs[line], next);
            Samples.AddScaled(heard[line], fall, next);
            // Taking a quarter of the sum from each of eight lines keeps their energy: a lone 1
            // becomes .75 and seven times -.25, whose squares add up to 1. Another number of lines
            // needs another divisor.
            Samples.AddScaled(sum, fall / -4, next);
        }
        now += Block;
    }

    void Rewind()
    {
        // Only the last memory samples can still be read, so they alone move to the front.
        foreach (float[] line in lines)
            line.AsSpan(now - memory, memory).CopyTo(line);
        now = memory;
    }

    /// <summary>y[n] = x[n - delay] - .6 x[n] + .6 y[n - delay]</summary>
    sealed class AllPass(int delay)
    {
        readonly float[] past = new float[delay];
        int place;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Run(Span<float> samples)
        {
            foreach (ref float sample in samples)
            {
                // Holds the input and output from delay samples ago in one value. A click of 1
                // gives -.6 at once and .64 after the delay.
                float output = past[place] - Blur * sample;
                past[place] = sample + Blur * output;
                sample = output;
                place = place + 1 == past.Length ? 0 : place + 1;
            }
        }
    }
}
