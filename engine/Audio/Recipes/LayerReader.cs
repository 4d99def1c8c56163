/*
 * Turns recipe lines into sound layers. ReadSource makes a new layer from a line that names a
 * source, and ReadSetting then changes that layer in place, one line at a time. Both answer a key
 * they don't know with null or false, so that the caller can try the line elsewhere, while a bad
 * value throws with the line's place.
 */
namespace Tessaron.Engine;

/// <summary>Reads the lines that begin a layer and those that change it.</summary>
static class LayerReader
{
    /// <summary>The layer that a line begins, or null if it is about something else.</summary>
    public static SoundLayer? ReadSource(RecipeLine line) => line.Key switch
    {
        "wave" => new(SoundSource.Wave) { Wave = WaveTable.Named(line.Text(0)) ?? new(line.Numbers()) },
        "struck" => new(SoundSource.Struck) { RingTime = line.Positive(0), Tones = ReadTones(line) },
        "noise" when line.Values.Length == 0 => new(SoundSource.Noise),
        "noise" => new(SoundSource.Noise) { Clicks = line.Positive(0) },
        _ => null,
    };

    public static bool ReadSetting(RecipeLine line, SoundLayer layer)
    {
        switch (line.Key)
        {
            case "pitch": layer.Pitch = line.Frequencies(line.Values); return true;
            case "vibrato": layer.Vibrato = new(line.Number(0), line.Number(1), line.Positive(2)); return true;
            // Positive(0) runs first and fails on an empty line, so the slice from 1 stays in
            // range.
            case "fm": (layer.ModulationRatio, layer.Modulation) = (line.Positive(0), line.Path(line.Values[1..])); return true;
            case "low": AddFilter(line, layer, SoundStepKind.Low); return true;
            case "high": AddFilter(line, layer, SoundStepKind.High); return true;
            case "band": AddFilter(line, layer, SoundStepKind.Band); return true;
            case "drive": layer.Steps.Add(new(SoundStepKind.Drive, new(line.Positive(0)))); return true;
            case "amp":
                layer.Loudness = line.Path(line.Values);
                // The path is also a step, so it takes its turn among the filters and drives that
                // were read before and after it.
                layer.Steps.Add(new(SoundStepKind.Loudness, layer.Loudness));
                return true;
            case "gain": layer.Gain = line.Number(0); return true;
            case "pan": layer.Pan = line.Number(0); return true;
            case "at": layer.Delay = line.Number(0); return true;
            case "chorus": layer.Chorus = line.Number(0); return true;
            default: return false;
        }
    }

    /// <summary>
    /// Steps keep the order of the lines. "low 800 200/50 q 2" gives the path "800 200/50" and a
    /// quality of 2.
    /// </summary>
    static void AddFilter(RecipeLine line, SoundLayer layer, SoundStepKind kind)
    {
        var path = line.Values;
        float quality = SoundStep.UsualQuality;
        if (path.IndexOf("q") is >= 0 and var mark)
        {
            quality = line.Positive(mark + 1);
            path = path[..mark];
        }
        layer.Steps.Add(new(kind, line.Frequencies(path), quality));
    }

    static StruckTone[] ReadTones(RecipeLine line)
    {
        // ReadSource has read the ring time from the first value by now, so the length can't be
        // negative. "struck 2 1 2.5:.4" gives the tones (1, 1, 1) and (2.5, .4, 1).
        var tones = new StruckTone[line.Values.Length - 1];
        for (int i = 0; i < tones.Length; i++)
        {
            string[] values = line.Text(i + 1).Split(':');
            tones[i] = new(line.Positive(values[0]),
                values.Length > 1 ? line.Number(values[1]) : 1, values.Length > 2 ? line.Positive(values[2]) : 1);
        }
        return tones;
    }
}
