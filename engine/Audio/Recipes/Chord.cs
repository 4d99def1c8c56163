namespace Tessaron.Engine;

/// <summary>A chord such as "Bm7" or "D/F#", as tones without octaves.</summary>
sealed record Chord(int Root, int Bass, int[] Steps)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["add9"] = [0, 2, 4, 7], ["madd9"] = [0, 2, 3, 7],
        ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7], ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6], ["dim7"] = [0, 3, 6, 9], ["m7b5"] = [0, 3, 6, 10],
    };

    public static Chord? TryRead(string name)
    {
        int slash = name.IndexOf('/');
        string chord = slash < 0 ? name : name[..slash];
        int letters = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : Math.Min(1, chord.Length);
        if (!NoteName.TryReadTone(chord.AsSpan(0, letters), out int root) || !kinds.TryGetValue(chord[letters..], out int[]? steps))
            return null;
        int bass = root;
        return slash < 0 || NoteName.TryReadTone(name.AsSpan(slash + 1), out bass) ? new(root, bass, steps) : null;
    }

    /// <summary>The chord's tones from the lowest note up, each at its lowest place, so that chords move by small steps.</summary>
    public int[] From(int lowest)
    {
        int[] voices = Array.ConvertAll(Steps, step => Above(lowest, Root + step));
        Array.Sort(voices);
        return voices;
    }

    /// <summary>The lowest place of a tone from a note on, in semitones from A4.</summary>
    public static int Above(int lowest, int tone) => lowest + ((tone - 9 - lowest) % 12 + 12) % 12;
}
