/*
 * Makes the raw sound of a layer from noise, struck tones or a wave table, then runs the layer's
 * steps over it in their order, in place. Pitches, modulation depths and filter frequencies are
 * worked out at block borders, loudness for every sample. Callers ask Length first and hand Render
 * a span of that size; both shorten the stroke by the same rule, so they agree. The working arrays
 * only grow, and a span taken from one is valid until that array is filled again.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

/// <summary>Turns a layer and a stroke into samples. Holds working memory: one renderer for each thread.</summary>
sealed class LayerRenderer
{
    /// <summary>Pitches and filters are worked out anew every so many samples and move straight in between.</summary>
    const int Every = 32;
    /// <summary>
    /// A turn of the wave is 2^32, so a uint that overflows simply begins the next turn.
    /// </summary>
    const float WholeTurn = 4294967296f;
    const float HighestTone = 18000;
    /// <summary>
    /// The natural logarithm of 1000: after a fall of so much, a tone has a thousandth of its
    /// strength.
    /// </summary>
    const double SixtyDecibels = 6.908;
    /// <summary>
    /// Also a natural logarithm: e^-9.2 is about a ten-thousandth, or -80 dB, where a tone is
    /// dropped.
    /// </summary>
    const double Inaudible = 9.2;

    float[] frequencies = [];
    float[] depths = [];
    float[] loudness = [];

    public static int Length(SoundLayer layer, NoteStroke stroke)
    {
        // Without a loudness path the ring time decides, and one sample is the least.
        stroke = Ringing(layer, stroke);
        return Math.Max(1, layer.Loudness?.Length(stroke) ?? stroke.Samples(layer.RingTime));
    }

    /// <summary>Writes the layer's sound over the samples, of which there are <see cref="Length"/>.</summary>
    public void Render(SoundLayer layer, NoteStroke stroke, Span<float> samples)
    {
        stroke = Ringing(layer, stroke);
        switch (layer.Source)
        {
            case SoundSource.Noise: Noise.Fill(samples, stroke.Seed, layer.Clicks); break;
            case SoundSource.Struck: Strike(layer, stroke, samples); break;
            default: Wave(layer, stroke, samples); break;
        }
        foreach (var step in layer.Steps)
            Apply(step, stroke, samples);
    }

    /// <summary>What rings out by itself rings shorter when it is higher.</summary>
    static NoteStroke Ringing(SoundLayer layer, NoteStroke stroke) =>
        layer.Loudness?.HoldsOn == true ? stroke : stroke with { Stretch = stroke.Stretch / MathF.Sqrt(stroke.Ratio) };

    static void Strike(SoundLayer layer, NoteStroke stroke, Span<float> samples)
    {
        // Tones are added to what is there, so the reused memory must be emptied first.
        samples.Clear();
        var eights = MemoryMarshal.Cast<float, Vector256<float>>(samples);
        float pitch = MathF.Exp(layer.Pitch.Start) * stroke.Ratio;
        foreach (var tone in layer.Tones)
        {
            // Tones near or above half the sample rate, 22050 Hz, would fold back as false low
            // ones.
            if (tone.Ratio * pitch >= HighestTone)
                continue;
            double turn = Math.Tau * tone.Ratio * pitch / SoundClip.SampleRate;
            // The fall for each sample, from a ring time in milliseconds: 1000 ms with Lasts .5
            // gives 2 * 6.908 / 44100, about .00031.
            double fall = SixtyDecibels * 1000 / (layer.RingTime * stroke.Stretch * tone.Lasts) / SoundClip.SampleRate;
            // A stronger stroke raises only the overtones here, which makes it brighter; the whole
            // layer gets its force later as gain.
            float strength = tone.Strength * (tone.Ratio > 1 ? stroke.Force : 1);
            // Stops where the tone can't be heard any more: a fall of .00031 ends after 3671
            // eights, about .67 s.
            int heard = (int)Math.Min(eights.Length, Inaudible / fall / 8 + 1);
            // Fewer than eight samples may remain behind the last whole eight. A tone that ends
            // earlier must get none, as Ring has just eight values for them.
            Ring(eights[..heard], heard < eights.Length ? [] : samples[(heard * 8)..], turn, fall, strength);
        }
    }

    /// <summary>Adds a tone that dies away: eight neighbouring samples turn on together.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Ring(Span<Vector256<float>> eights, Span<float> rest, double turn, double fall, float strength)
    {
        Span<float> first = stackalloc float[16];
        for (int i = 0; i < 8; i++)
        {
            // Cosine and sine of the first eight samples, as a complex number for each. Only the
            // sine is heard, and as it starts at 0 the stroke begins without a click.
            first[i] = (float)(strength * Math.Exp(-fall * i) * Math.Cos(turn * i));
            first[i + 8] = (float)(strength * Math.Exp(-fall * i) * Math.Sin(turn * i));
        }
        var real = Vector256.Create<float>(first[..8]);
        var imaginary = Vector256.Create<float>(first[8..]);
        var across = Vector256.Create((float)(Math.Exp(-fall * 8) * Math.Cos(turn * 8)));
        var up = Vector256.Create((float)(Math.Exp(-fall * 8) * Math.Sin(turn * 8)));
        foreach (ref var eight in eights)
        {
            // One complex multiplication turns all eight on by eight samples and lets them fall,
            // without further sines. Both halves must be computed from the old pair, hence the
            // single assignment.
            eight += imaginary;
            (real, imaginary) = (real * across - imaginary * up, imaginary * across + real * up);
        }
        for (int i = 0; i < rest.Length; i++)
            rest[i] += imaginary[i];
    }

    void Wave(SoundLayer layer, NoteStroke stroke, Span<float> samples)
    {
        var pitches = Frequencies(layer.Pitch, stroke, samples.Length, stroke.Ratio);
        if (layer.Vibrato is { } vibrato)
            Waver(pitches, vibrato);
        var depth = layer.Modulation == null ? default : Fill(ref depths, layer.Modulation, stroke, Blocks(samples.Length));
        // Kept from block to block, so that the wave runs on without a jump.
        uint place = 0, modulator = 0;
        for (int block = 0, start = 0; start < samples.Length; block++, start += Every)
        {
            // The higher pitch of the two borders chooses the row, so that it suits the whole
            // block.
            float[] row = layer.Wave.Row(Math.Max(pitches[block], pitches[block + 1]));
            var span = samples.Slice(start, Math.Min(Every, samples.Length - start));
            // At 440 Hz a sample moves on by about 42.9 million of 2^32. Starting anew from the
            // border's pitch keeps rounding in the change from adding up.
            int step = (int)(pitches[block] * (WholeTurn / SoundClip.SampleRate));
            int change = (int)((pitches[block + 1] - pitches[block]) * (WholeTurn / SoundClip.SampleRate / Every));
            if (layer.Modulation == null)
                Turn(row, span, ref place, step, change);
            else
                TurnModulated(row, span, ref place, step, change, ref modulator, layer.ModulationRatio,
                    depth[block] * stroke.Force, depth[block + 1] * stroke.Force);
        }
    }

    static void Waver(Span<float> pitches, Vibrato vibrato)
    {
        for (int block = 0; block < pitches.Length; block++)
        {
            float seconds = (float)block * Every / SoundClip.SampleRate;
            // Squared below, so the vibrato sets in gently: halfway to FullAfter it has a quarter
            // of its depth.
            float grown = Math.Min(1, seconds * 1000 / vibrato.FullAfter);
            pitches[block] *= MathF.Pow(2,
                vibrato.Semitones / 12 * MathF.Sin(MathF.Tau * vibrato.Speed * seconds) * grown * grown);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Turn(float[] row, Span<float> samples, ref uint turned, int step, int change)
    {
        uint place = turned;
        foreach (ref float sample in samples)
        {
            sample = At(row, place);
            place += (uint)step;
            step += change;
        }
        turned = place;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void TurnModulated(float[] row, Span<float> samples, ref uint turned, int step, int change,
        ref uint modulator, float ratio, float depth, float nextDepth)
    {
        float[] sines = WaveTable.Sine.Row(0);
        float radians = WholeTurn / MathF.Tau;
        float more = (nextDepth - depth) / Every;
        foreach (ref float sample in samples)
        {
            // Depth is in radians. The shift may be negative or longer than a turn; going through
            // long to uint keeps just its place within the turn. It moves only where the wave is
            // read, so the pitch doesn't drift.
            long shift = (long)(At(sines, modulator) * depth * radians);
            sample = At(row, turned + (uint)shift);
            turned += (uint)step;
            modulator += (uint)(long)(step * (double)ratio);
            step += change;
            depth += more;
        }
    }

    /// <summary>The wave at a place, of which a whole turn has 2^32.</summary>
    static float At(float[] row, uint place)
    {
        const int fine = 20;
        // The upper 12 bits choose one of 4096 values, the lower 20 the way to the next: 2^31 +
        // 2^19 is halfway between values 2048 and 2049. Nothing checks the bounds, so a row needs
        // a 4097th value, the first one again.
        uint index = place >> fine;
        float share = (place & ((1 << fine) - 1)) * (1f / (1 << fine));
        ref float value = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(row), index);
        return value + share * (Unsafe.Add(ref value, 1) - value);
    }

    void Apply(SoundStep step, NoteStroke stroke, Span<float> samples)
    {
        switch (step.Kind)
        {
            case SoundStepKind.Loudness:
                // A level for each sample, since steps in loudness would be heard.
                var levels = Fill(ref loudness, step.Path, stroke, samples.Length, every: 1);
                Samples.Multiply(samples, levels);
                break;
            case SoundStepKind.Drive:
                foreach (ref float sample in samples)
                    sample = MathF.Tanh(sample * step.Path.Start);
                break;
            default:
                // Filters follow half the way of the pitch, and a stronger stroke opens them.
                float ratio = MathF.Sqrt(stroke.Ratio) * (step.Kind == SoundStepKind.Low ? stroke.Force : 1);
                TwoPoleFilter.Run(step.Kind, samples,
                    Frequencies(step.Path, stroke, samples.Length, ratio), Every, step.Quality);
                break;
        }
    }

    /// <summary>
    /// Borders, one more than blocks: 100 samples make 4 blocks and need 5 values.
    /// </summary>
    static int Blocks(int samples) => (samples + Every - 1) / Every + 1;

    Span<float> Frequencies(SoundPath path, NoteStroke stroke, int samples, float ratio)
    {
        var values = Fill(ref frequencies, path, stroke, Blocks(samples));
        // One exponential serves a path that stays where it is. Moving ones run straight in
        // logarithms, so a glide covers equal intervals in equal times.
        if (path.IsConstant)
            values.Fill(MathF.Exp(path.Start) * ratio);
        else
            foreach (ref float value in values)
                value = MathF.Exp(value) * ratio;
        return values;
    }

    static Span<float> Fill(ref float[] memory, SoundPath path, NoteStroke stroke, int count, int every = Every)
    {
        // Half as much again is reserved, so that slightly longer notes need no new array. Old
        // values aren't kept, as the path fills the span anew.
        if (memory.Length < count)
            memory = new float[count * 3 / 2];
        var values = memory.AsSpan(0, count);
        path.Fill(values, every, stroke);
        return values;
    }
}
