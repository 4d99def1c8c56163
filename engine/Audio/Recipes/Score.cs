/*
 * Lays the parts of a recipe end to end and turns their bars into notes with absolute beats, one
 * track for each instrument. The constructor does all the work: it calls Add for each name in the
 * order, and EndBeat serves as the start of the part being added until Add moves it on. Chords
 * gather in one list across parts, so a part without chords of its own follows the last one before
 * it.
 */
namespace Tessaron.Engine;

/// <summary>A note of a piece.</summary>
/// <param name="Beat">When it begins, in beats from the start.</param>
/// <param name="Beats">How long it is held.</param>
/// <param name="Pitches">Semitones from A4; none for silence.</param>
readonly record struct ScoreNote(ScoreWord Word, double Beat, double Beats, int[] Pitches, float Gain)
{
    public bool IsSilent => Pitches.Length == 0;
}

sealed record ScoreTrack(string Name, Instrument Instrument, List<ScoreNote> Notes);

/// <summary>A recipe's parts written out one after the other: what each instrument plays, and when.</summary>
sealed class Score
{
    /// <summary>
    /// Starts are sums of fractions, so a note and a chord meant for the same beat may differ by a
    /// rounding error.
    /// </summary>
    const double Tolerance = 1e-6;

    static readonly ScoreWord strike = ScoreWord.TryRead("x")!;

    readonly SoundRecipe recipe;
    readonly OrderedDictionary<string, ScoreTrack> tracks = [];
    readonly List<(double Beat, Chord Chord)> chords = [];

    public Score(SoundRecipe recipe)
    {
        this.recipe = recipe;
        // Without an order the parts play once each as they were written. The loop mark takes no
        // time; it notes the beat reached so far.
        foreach (string name in recipe.Order.Length > 0 ? recipe.Order : [.. recipe.Parts.Keys])
            if (name == SoundRecipe.LoopMark)
                LoopBeat = EndBeat;
            else
                Add(recipe.Parts[name]);
        if (recipe.Parts.Count > 0)
            return;
        // A recipe without parts is a single sound: each instrument is struck once at beat 0, at
        // A4.
        foreach (var (name, instrument) in recipe.Instruments)
            tracks[name] = new(name, instrument, [new(strike, 0, 0, [0], 0)]);
    }

    public IEnumerable<ScoreTrack> Tracks => tracks.Values;

    /// <summary>Where the loop begins, or null for what ends by itself.</summary>
    public double? LoopBeat { get; private set; }
    public double EndBeat { get; private set; }

    void Add(ScorePart part)
    {
        // The chords must be in the list before the notes of the same part look for them.
        if (part.Lines.TryGetValue(ScorePart.Chords, out var names))
            AddChords(names, part.Length);
        foreach (var (name, line) in part.Lines)
        {
            if (name == ScorePart.Chords)
                continue;
            if (!tracks.TryGetValue(name, out var track))
                tracks[name] = track = new(name, recipe.Instruments[name], []);
            // Runs to the length of the part's longest line; shorter lines start over through the
            // indexer of ScoreLine.
            for (int bar = 0; bar < part.Length; bar++)
                AddBar(name, line, bar, track.Notes);
        }
        EndBeat += part.Length * (double)recipe.BeatsPerBar;
    }

    void AddChords(ScoreLine names, int bars)
    {
        for (int bar = 0; bar < bars; bar++)
            foreach (var note in names[bar].Notes)
                if (note.Word.Chord is { } chord)
                    chords.Add((Beat(bar, note.Start), chord));
    }

    void AddBar(string name, ScoreLine line, int bar, List<ScoreNote> notes)
    {
        foreach (var (word, start, length) in line[bar].Notes)
        {
            double beats = length * recipe.BeatsPerBar;
            if (word.Kind == ScoreWordKind.Hold)
            {
                // The note may lie in an earlier bar or part. With 4 beats to a bar, "x - . x"
                // holds the first note for 2 beats. Silence is stored as a note too, so a "-"
                // after it lengthens the silence. A hold before any note is dropped.
                if (notes.Count > 0)
                    notes[^1] = notes[^1] with { Beats = notes[^1].Beats + beats };
                continue;
            }
            double beat = Beat(bar, start);
            var chord = word.NeedsChord ? ChordAt(beat) ?? throw Missing(name, bar) : null;
            notes.Add(new(word, beat, beats, word.Pitches(chord, line.Lowest), line.Gain));
        }
    }

    /// <summary>
    /// With EndBeat at 16 and 4 beats to a bar, the middle of bar 1 is 16 + 1.5 * 4 = 22.
    /// </summary>
    double Beat(int bar, double share) => EndBeat + (bar + share) * recipe.BeatsPerBar;

    Chord? ChordAt(double beat)
    {
        // The list rises in time, so the first match from the end is the latest chord begun. With
        // chords at beats 0 and 2, a note at 1.5 gets the first and one at 2 the second.
        for (int i = chords.Count - 1; i >= 0; i--)
            if (chords[i].Beat <= beat + Tolerance)
                return chords[i].Chord;
        return null;
    }

    RecipeException Missing(string name, int bar) =>
        new($"{recipe.Title}: {name} follows a chord in bar {bar + 1} of a part, but there is none");
}
