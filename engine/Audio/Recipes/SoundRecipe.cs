namespace Tessaron.Engine;

/// <summary>A sound or a piece of music as it is written: settings, instruments, and parts that they play.</summary>
sealed class SoundRecipe
{
    public const string LoopMark = "loop";

    public string Title { get; set; } = "";

    /// <summary>Loudness of the result in LUFS. Only recipes that state it are sounds of their own.</summary>
    public float? Loudness { get; set; }

    /// <summary>Variations, in semitones.</summary>
    public float[] Takes { get; set; } = [0];
    public float Tune { get; set; }
    public float Stretch { get; set; } = 1;

    public float Tempo { get; set; } = 120;
    public float BeatsPerBar { get; set; } = 4;
    public float SwingPair { get; set; } = 8;
    public float SwingPlace { get; set; } = .5f;
    public float Looseness { get; set; }

    /// <summary>Names of parts in the order in which they are played, or none for all; <see cref="LoopMark"/> stands where the loop begins.</summary>
    public string[] Order { get; set; } = [];

    public OrderedDictionary<string, Instrument> Instruments { get; } = [];
    public OrderedDictionary<string, ScorePart> Parts { get; } = [];
}
