namespace Tessaron.Engine;

enum SoundSource { Wave, Struck, Noise }

/// <summary>One tone of a struck thing: its place above the deepest tone, its strength and its share of the ringing time.</summary>
readonly record struct StruckTone(float Ratio, float Strength, float Lasts);

readonly record struct Vibrato(float Semitones, float Speed, float FullAfter);

/// <summary>A voice of a sound: a source, and what is done to it.</summary>
sealed class SoundLayer(SoundSource source)
{
    public SoundSource Source => source;
    public WaveTable Wave { get; init; } = WaveTable.Sine;
    public float RingTime { get; init; }
    public StruckTone[] Tones { get; init; } = [];
    public float Clicks { get; init; } = SoundClip.SampleRate;

    /// <summary>Logarithms of frequencies, so that pitches move in semitones.</summary>
    public SoundPath Pitch { get; set; } = new(MathF.Log(440));
    public Vibrato? Vibrato { get; set; }
    public float ModulationRatio { get; set; }
    public SoundPath? Modulation { get; set; }

    /// <summary>Filters, drives and loudness in the order in which they change the sound.</summary>
    public List<SoundStep> Steps { get; } = [];
    public SoundPath? Loudness { get; set; }

    public float Gain { get; set; }
    public float Pan { get; set; }
    public float Delay { get; set; }
    public float? Chorus { get; set; }

    public bool IsStereo => Chorus != null || Pan != 0;
}
