/*
 * Splits a row of a recipe into a key and its values, and reads these as numbers, notes or paths.
 * Read cuts the comment off and makes the words; the other methods pick from them on demand.
 * Whatever is missing or malformed ends in Fail, which puts file and line number before the
 * message.
 */
namespace Tessaron.Engine;

using System.Globalization;

/// <summary>One line of a recipe as words, which knows where it stands.</summary>
readonly struct RecipeLine(string file, int number, string[] words)
{
    public string Key => words.Length > 0 ? words[0] : "";
    /// <summary>
    /// An empty row has no key to skip, so it gives no values instead of a range error.
    /// </summary>
    public ReadOnlySpan<string> Values => words.AsSpan(Math.Min(1, words.Length));

    /// <summary>
    /// The spaces put around | make it a word of its own, so "x|x" reads like "x | x".
    /// </summary>
    public static RecipeLine Read(string file, int number, string text) =>
        new(file, number, WithoutComment(text).Replace("|", " | ")
            .Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    public RecipeException Fail(string message) => new($"{file}:{number}: {message}");

    /// <summary>The value at a place, counted from 0.</summary>
    public string Text(int place) =>
        place < Values.Length ? Values[place] : throw Fail($"'{Key}' needs {(place == 0 ? "a value" : "more values")}");

    public float Number(int place) => Number(Text(place));

    /// <summary>
    /// The decimal point doesn't depend on the machine's culture. NaN and numbers that overflow to
    /// infinity are refused.
    /// </summary>
    public float Number(string word) =>
        float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : throw Fail($"'{word}' is not a number");

    public float[] Numbers() => Values.IsEmpty ? throw Fail($"'{Key}' needs a value") : Array.ConvertAll(Values.ToArray(), Number);

    public float Positive(int place) => Positive(Text(place));

    public float Positive(string word) =>
        Number(word) is > 0 and var number ? number : throw Fail($"'{word}' must be above 0");

    /// <summary>A path of plain values, such as "0 1/4 .5~90 hold 0_30".</summary>
    public SoundPath Path(ReadOnlySpan<string> path) => ReadPath(path, Number);

    SoundPath ReadPath(ReadOnlySpan<string> path, Func<string, float> read)
    {
        if (path.IsEmpty)
            throw Fail($"'{Key}' needs a value");
        // The first word is where the path starts, so a single word gives no goals and a constant
        // path.
        var goals = new PathGoal[path.Length - 1];
        for (int i = 0; i < goals.Length; i++)
            goals[i] = Goal(path[i + 1], read);
        return new(read(path[0]), goals);
    }

    /// <summary>A path of frequencies, given in Hz or as notes, that moves in semitones.</summary>
    public SoundPath Frequencies(ReadOnlySpan<string> path) => ReadPath(path, LogarithmOfFrequency);

    /// <summary>
    /// Notes are tried first; other words must be above 0 to have a logarithm. "A4" and "440" give
    /// the same value.
    /// </summary>
    float LogarithmOfFrequency(string word) =>
        MathF.Log(NoteName.TryRead(word, out int semitones) ? NoteName.Hertz(semitones) : Positive(word));

    PathGoal Goal(string word, Func<string, float> read)
    {
        if (word == "hold")
            return new(PathGoalKind.Hold, 0, 0);
        int mark = word.LastIndexOfAny(['/', '~', '_']);
        // A mark at place 0 has no value before it. ".5~90" splits into .5, Bent and 90.
        if (mark < 1)
            throw Fail($"'{word}' is no goal; write a value, one of / ~ _ and milliseconds");
        var motion = word[mark] switch { '/' => PathGoalKind.Straight, '~' => PathGoalKind.Bent, _ => PathGoalKind.Jump };
        return new(motion, read(word[..mark]), Number(word[(mark + 1)..]));
    }

    /// <summary>A comment is a # that stands between spaces; others belong to notes.</summary>
    static string WithoutComment(string text)
    {
        // "F#5 # lead" is cut before the second #, while "#lead" stays a word.
        for (int at = text.IndexOf('#'); at >= 0; at = text.IndexOf('#', at + 1))
            if ((at == 0 || char.IsWhiteSpace(text[at - 1])) && (at + 1 == text.Length || char.IsWhiteSpace(text[at + 1])))
                return text[..at];
        return text;
    }
}
