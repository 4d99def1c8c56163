/*
 * Reads one word of a bar and later gives the pitches it stands for. TryRead is for instrument
 * lines and TryReadChord for the line of chord names; both give null for words they don't know,
 * which ScoreBar reports. Words such as "*" or "3" depend on the harmony, so their pitches are
 * worked out only in Pitches, when Score knows the chord.
 */
namespace Tessaron.Engine;

/// <summary>
/// The order matters: NeedsChord is true for whatever stands after ChordName.
/// </summary>
enum ScoreWordKind { Silence, Hold, Drum, Notes, ChordName, WholeChord, ChordTone, Root, HighRoot, Fifth }

/// <summary>What a word of a bar plays.</summary>
sealed record ScoreWord(ScoreWordKind Kind, float Force = 1)
{
    const float Loud = 1.35f;
    const float Soft = .6f;

    int[] Notes { get; init; } = [];
    public Chord? Chord { get; private init; }

    public static ScoreWord? TryRead(string word)
    {
        // Only the last sign sets the force, and it works on chords of notes too: "C5+E5!" is loud
        // as a whole. The word must not be empty.
        float force = word[^1] switch { '!' or 'X' => Loud, '?' or 'o' => Soft, _ => 1 };
        string plain = word.TrimEnd('!', '?');
        return plain switch
        {
            "." => new(ScoreWordKind.Silence),
            "-" => new(ScoreWordKind.Hold),
            "x" or "X" or "o" => new(ScoreWordKind.Drum, force) { Notes = [0] },
            "*" => new(ScoreWordKind.WholeChord, force),
            "r" => new(ScoreWordKind.Root, force),
            "R" => new(ScoreWordKind.HighRoot, force),
            "q" => new(ScoreWordKind.Fifth, force),
            [>= '1' and <= '9'] => new(ScoreWordKind.ChordTone, force) { Notes = [plain[0] - '1'] },
            _ => TryReadNotes(plain, force),
        };
    }

    /// <summary>
    /// Silence isn't accepted here; "-" lets the chord before it go on.
    /// </summary>
    public static ScoreWord? TryReadChord(string word)
    {
        if (word == "-")
            return new(ScoreWordKind.Hold);
        return Tessaron.Engine.Chord.TryRead(word) is { } chord ? new(ScoreWordKind.ChordName) { Chord = chord } : null;
    }

    public bool NeedsChord => Kind > ScoreWordKind.ChordName;

    /// <summary>The notes it plays, in semitones from A4, over a chord and not below the lowest note.</summary>
    public int[] Pitches(Chord? chord, int lowest)
    {
        if (!NeedsChord || chord == null)
            return Notes;
        return Kind switch
        {
            ScoreWordKind.WholeChord => chord.From(lowest),
            ScoreWordKind.ChordTone => [Tone(chord.From(lowest), Notes[0])],
            ScoreWordKind.Root => [Tessaron.Engine.Chord.Above(lowest, chord.Bass)],
            ScoreWordKind.HighRoot => [Tessaron.Engine.Chord.Above(lowest, chord.Bass) + 12],
            _ => [Tessaron.Engine.Chord.Above(lowest, chord.Root + 7)],
        };
    }

    /// <summary>
    /// Places beyond the chord's tones go on an octave higher. For C from A4 the voices are 3, 7
    /// and 10, so "5" is place 4 and gives 7 + 12 = 19.
    /// </summary>
    static int Tone(int[] voices, int place) => voices[place % voices.Length] + place / voices.Length * 12;

    /// <summary>
    /// One unreadable name spoils the whole word. "C5+E5" gives 3 and 7.
    /// </summary>
    static ScoreWord? TryReadNotes(string word, float force)
    {
        string[] names = word.Split('+');
        int[] notes = new int[names.Length];
        for (int i = 0; i < names.Length; i++)
            if (!NoteName.TryRead(names[i], out notes[i]))
                return null;
        return new(ScoreWordKind.Notes, force) { Notes = notes };
    }
}
