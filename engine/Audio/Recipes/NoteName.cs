namespace Tessaron.Engine;

/// <summary>Names of notes such as "F#5", counted in semitones from A4.</summary>
static class NoteName
{
    const string Scale = "C D EF G A B";

    public static bool TryRead(string word, out int semitones)
    {
        semitones = 0;
        if (word.Length < 2 || !char.IsAsciiDigit(word[^1]) || !TryReadTone(word.AsSpan(0, word.Length - 1), out int tone))
            return false;
        semitones = tone + 12 * (word[^1] - '0') - 57;
        return true;
    }

    /// <summary>A note without its octave: 0 for C, 11 for B.</summary>
    public static bool TryReadTone(ReadOnlySpan<char> word, out int tone)
    {
        tone = word.Length is 1 or 2 && word[0] != ' ' ? Scale.IndexOf(word[0]) : -1;
        if (tone < 0)
            return false;
        if (word.Length == 1)
            return true;
        tone += word[1] == '#' ? 1 : -1;
        return word[1] is '#' or 'b';
    }

    public static float Hertz(float semitones) => 440 * MathF.Pow(2, semitones / 12);
}
