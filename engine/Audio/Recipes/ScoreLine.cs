namespace Tessaron.Engine;

/// <summary>What one instrument plays in a part.</summary>
/// <param name="Gain">Decibels.</param>
/// <param name="Lowest">The lowest note of its chords, in semitones from A4.</param>
sealed record ScoreLine(float Gain, int Lowest)
{
    const string Separator = "|";
    const string ModelsBar = "=";

    readonly List<ScoreBar> bars = [];

    public int Length => bars.Count;

    /// <summary>A bar; short lines begin again.</summary>
    public ScoreBar this[int place] => bars[place % bars.Count];

    /// <summary>Reads what stands before the first bar.</summary>
    public static ScoreLine Begin(RecipeLine line)
    {
        var (gain, lowest) = (0f, 0);
        foreach (string word in line.Values[..line.Values.IndexOf(Separator)])
            if (!NoteName.TryRead(word, out int note))
                gain = line.Number(word);
            else
                lowest = note;
        return new(gain, lowest);
    }

    /// <summary>Adds the bars of a line. "=" stands for the same bar of the part that this one is like.</summary>
    public void Add(RecipeLine line, bool isChords, ScoreLine? model)
    {
        var words = line.Values[(line.Values.IndexOf(Separator) + 1)..];
        while (!words.IsEmpty)
        {
            int end = words.IndexOf(Separator);
            var bar = end < 0 ? words : words[..end];
            words = end < 0 ? [] : words[(end + 1)..];
            if (bar is [ModelsBar])
                bars.Add(model?[bars.Count] ?? throw line.Fail("there is no bar that = could stand for"));
            else
                bars.Add(ScoreBar.Read(line, bar, isChords ? ScoreWord.TryReadChord : ScoreWord.TryRead));
        }
    }
}
