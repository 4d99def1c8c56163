/*
 * Renders one stroke of an instrument by running its layers one after another through a shared
 * LayerRenderer and adding each to a RenderedNote with its own delay and gain. A layer with chorus
 * is rendered a second time, slightly detuned. The buffers are reused from layer to layer, so
 * samples must be added to the result before the next layer is rendered.
 */
namespace Tessaron.Engine;

/// <summary>Plays all layers of an instrument for a stroke. Holds working memory: one renderer for each thread.</summary>
sealed class InstrumentRenderer
{
    const float ChorusStrength = .6f;

    readonly LayerRenderer renderer = new();
    /// <summary>
    /// Two buffers, because the first voice must outlast the rendering of its chorus.
    /// </summary>
    float[] voice = [];
    float[] second = [];

    public static int Length(Instrument instrument, NoteStroke stroke) =>
        instrument.Layers.Max(layer => Delay(layer, stroke) + LayerRenderer.Length(layer, stroke));

    public RenderedNote Render(Instrument instrument, NoteStroke stroke)
    {
        var result = new RenderedNote(Length(instrument, stroke), instrument.IsStereo);
        foreach (var layer in instrument.Layers)
        {
            // The change carries over, so the layers get seeds 31, 62, 93 and so on above the
            // stroke's, and their noise differs.
            stroke = stroke with { Seed = stroke.Seed + 31 };
            var gain = StereoGain.Of(layer.Gain, layer.Pan) * stroke.Force;
            var samples = Render(ref voice, layer, stroke);
            if (layer.Chorus is { } cents)
                samples = AddChorus(result, samples, layer, stroke, cents, gain);
            result.Add(samples, Delay(layer, stroke), gain);
        }
        return result;
    }

    static int Delay(SoundLayer layer, NoteStroke stroke) => stroke.Samples(layer.Delay);

    Span<float> Render(ref float[] memory, SoundLayer layer, NoteStroke stroke)
    {
        int length = LayerRenderer.Length(layer, stroke);
        if (memory.Length < length)
            memory = new float[length * 3 / 2];
        var samples = memory.AsSpan(0, length);
        renderer.Render(layer, stroke, samples);
        return samples;
    }

    /// <summary>Adds a second voice left and takes it away right, so that it vanishes in mono.</summary>
    Span<float> AddChorus(RenderedNote result, Span<float> samples, SoundLayer layer, NoteStroke stroke, float cents, StereoGain gain)
    {
        var detuned = stroke with { Ratio = stroke.Ratio * MathF.Pow(2, cents / 1200), Seed = stroke.Seed + 17 };
        var other = Render(ref second, layer, detuned);
        // Detuning can change how long a layer rings, and Length counts only the plain voice.
        // Cutting both to the shorter one keeps the chorus within the result.
        int length = Math.Min(samples.Length, other.Length);
        result.Add(other[..length], Delay(layer, stroke), new(gain.Left * ChorusStrength, gain.Right * -ChorusStrength));
        return samples[..length];
    }
}
