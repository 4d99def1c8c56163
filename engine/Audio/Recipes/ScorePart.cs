namespace Tessaron.Engine;

/// <summary>A section of a piece: lines by the names of their instruments.</summary>
sealed class ScorePart
{
    /// <summary>The line that holds chord names in place of notes.</summary>
    public const string Chords = "chords";

    public ScorePart(ScorePart? model) => Lines = model == null ? [] : new(model.Lines);

    public OrderedDictionary<string, ScoreLine> Lines { get; }

    /// <summary>Its length in bars.</summary>
    public int Length => Lines.Count == 0 ? 0 : Lines.Values.Max(line => line.Length);
}
