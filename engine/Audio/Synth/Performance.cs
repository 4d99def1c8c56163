/*
 * Turns a recipe's score into samples for both sides. Play makes a Performance, which groups each
 * track's notes into distinct strokes, renders each stroke once and adds it wherever it occurs;
 * Finish then adds the room and closes the loop. Measure uses the same times without rendering.
 * The constructor's first, last and again, all in samples, rule the loop: notes from the first
 * stretch of the loop sound once more behind last, over the tails of the first round.
 */
namespace Tessaron.Engine;

/// <summary>Plays a whole recipe into a buffer.</summary>
sealed class Performance
{
    /// <summary>So much of a loop is played once more behind its end, for the tails that reach across the seam.</summary>
    const int BarsAcrossSeam = 4;
    const float LoosestGain = 1.5f;
    const int DrumVariations = 3;

    readonly SoundRecipe recipe;
    readonly Score score;
    readonly float tune;
    readonly int seed;
    readonly int first;
    readonly int last;
    readonly int again;
    readonly SampleBuffer left;
    readonly SampleBuffer right;
    readonly SampleBuffer toRoom;
    readonly InstrumentRenderer renderer = new();

    Performance(SoundRecipe recipe, float tune, int seed)
    {
        (this.recipe, this.tune, this.seed) = (recipe, tune, seed);
        score = new(recipe);
        double? loop = score.LoopBeat;
        (first, last) = (SampleAt(loop ?? 0), SampleAt(score.EndBeat));
        // Never more than one round, so a loop shorter than four bars is repeated whole. Without a
        // loop it is 0, and no note is placed twice.
        again = loop == null ? 0 : Math.Min(SampleAt(loop.Value + BarsAcrossSeam * recipe.BeatsPerBar), last) - first;
        // A loop's buffers end here, and tails that reach further are cut off.
        int limit = loop == null ? int.MaxValue : last + again;
        (left, right, toRoom) = (new(limit), new(limit), new(limit));
    }

    /// <summary>Plays the recipe.</summary>
    /// <param name="tune">Semitones.</param>
    /// <param name="seed">Another seed gives other noise.</param>
    public static SoundRendering Play(SoundRecipe recipe, float tune, int seed)
    {
        var performance = new Performance(recipe, tune, seed);
        int place = 0;
        foreach (var track in performance.score.Tracks)
            performance.Play(track, ++place);
        return performance.Finish();
    }

    /// <summary>How long the recipe lasts, without playing it.</summary>
    public static SoundTake Measure(SoundRecipe recipe)
    {
        var performance = new Performance(recipe, recipe.Tune, 1);
        // Must agree with Finish: a loop with an intro keeps the repeated stretch, one without is
        // cut back to last.
        return performance.score.LoopBeat == null
            ? SoundTake.Silent(performance.score.Tracks.Max(performance.End), 0)
            : SoundTake.Silent(performance.last + (performance.first > 0 ? performance.again : 0),
                performance.first > 0 ? performance.first + performance.again : 0);
    }

    int End(ScoreTrack track)
    {
        int end = 1;
        foreach (var note in track.Notes)
            foreach (int pitch in note.Pitches)
                end = Math.Max(end, SampleAt(note.Beat) + InstrumentRenderer.Length(track.Instrument, StrokeOf(note, pitch)));
        return end;
    }

    /// <summary>
    /// The held time is the difference of two places, not the place of a duration, because swing
    /// makes equal beats last differently.
    /// </summary>
    NoteStroke StrokeOf(ScoreNote note, int pitch, int stroke = 0) =>
        new(MathF.Pow(2, (pitch + tune) / 12), SampleAt(note.Beat + note.Beats) - SampleAt(note.Beat), note.Word.Force,
            recipe.Stretch, seed + stroke);

    int SampleAt(double beat)
    {
        // Counts in pairs of notes. The tiny addition keeps a beat that was rounded to just under
        // a whole pair from falling into the one before.
        double pairs = beat * recipe.SwingPair / 8 + 1e-9;
        double whole = Math.Floor(pairs);
        double share = pairs - whole;
        float late = recipe.SwingPlace;
        // Stretches the first half of a pair to end at late and squeezes the second into the rest.
        // With a SwingPair of 8 and late at 2/3, beat 1.5 moves to about 1.667; late at .5 changes
        // nothing.
        share = share < .5 ? share * 2 * late : late + (share - .5) * 2 * (1 - late);
        return (int)((whole + share) * 8 / recipe.SwingPair * 60 / recipe.Tempo * recipe.Stretch * SoundClip.SampleRate);
    }

    /// <summary>Each stroke is made once, and is gone before the next one: all strokes of a long piece would take more memory than the piece.</summary>
    void Play(ScoreTrack track, int order)
    {
        foreach (var (stroke, places) in FindStrokes(track, order))
        {
            using var note = renderer.Render(track.Instrument, stroke);
            foreach (var (start, gain) in places)
                Place(track.Instrument, note, start, gain);
        }
    }

    /// <summary>What is heard in a track, and from which samples on how loud.</summary>
    IEnumerable<(NoteStroke Stroke, List<(int Start, float Gain)> Places)> FindStrokes(ScoreTrack track, int order)
    {
        // Notes with the same key share one stroke. The order of insertion is kept, and the count
        // so far becomes the seed of the next stroke, so the result can be repeated.
        var strokes = new OrderedDictionary<(int Pitch, int Held, float Force, int Variation), (NoteStroke Stroke, List<(int Start, float Gain)> Places)>();
        for (int i = 0; i < track.Notes.Count; i++)
        {
            var note = track.Notes[i];
            if (note.IsSilent)
                continue;
            int start = SampleAt(note.Beat);
            int held = SampleAt(note.Beat + note.Beats) - start;
            // Judged by the written place, before looseness moves the start, so that a note near
            // an edge of the stretch isn't lost or doubled by chance.
            bool isRepeated = first <= start && start < first + again;
            // Even draws delay the note by up to Looseness milliseconds, odd ones lower it by up
            // to 1.5 dB. They hang on track and note, not on the seed, so takes share their
            // timing.
            start += (int)(Noise.Share(order, 2 * i) * recipe.Looseness * SoundClip.SampleRate / 1000);
            float gain = note.Gain - (recipe.Looseness > 0 ? LoosestGain * Noise.Share(order, 2 * i + 1) : 0);
            foreach (int pitch in note.Pitches)
            {
                // Drum strokes take turns by the note's index, so repeated hits don't all have the
                // same noise.
                int variation = note.Word.Kind == ScoreWordKind.Drum ? i % DrumVariations : 0;
                var key = (pitch, held, note.Word.Force, variation);
                if (!strokes.TryGetValue(key, out var stroke))
                    strokes.Add(key, stroke = (StrokeOf(note, pitch, strokes.Count), []));
                stroke.Places.Add((start, gain));
                // Has the same delay and gain as the first time, as the two rounds must match at
                // the seam.
                if (isRepeated)
                    stroke.Places.Add((start + last - first, gain));
            }
        }
        return strokes.Values;
    }

    void Place(Instrument instrument, RenderedNote note, int start, float decibels)
    {
        var gain = StereoGain.Of(instrument.Gain + decibels, instrument.Pan);
        // The first pass is the sound itself, so one repeat means no echo.
        for (int repeat = 0; repeat < instrument.Repeats; repeat++, gain *= instrument.EchoKeeps)
        {
            int at = start + (int)(repeat * instrument.EchoTime * SoundClip.SampleRate / 1000);
            // An echo comes back from the other side.
            var toLeft = repeat % 2 == 0 ? note.Left : note.Right;
            var toRight = repeat % 2 == 0 ? note.Right : note.Left;
            left.Add(toLeft, at, gain.Left);
            right.Add(toRight, at, gain.Right);
            if (instrument.Room == 0)
                continue;
            var sent = gain * (instrument.Room / 2);
            // The room hears one channel. Equal sides need only one pass with both gains added.
            toRoom.Add(toLeft, at, note.IsStereo ? sent.Left : sent.Left + sent.Right);
            if (note.IsStereo)
                toRoom.Add(toRight, at, sent.Right);
        }
    }

    SoundRendering Finish()
    {
        if (toRoom.Length > 0)
        {
            // Comes before the spans are taken, since growing moves the samples to other memory.
            Lengthen(toRoom.Length + SoundRoom.Tail);
            SoundRoom.AddAnswer(toRoom.Samples, left.Samples, right.Samples);
            toRoom.Dispose();
        }
        if (score.LoopBeat == null)
            return new(left, right, null);
        // Fills up with silence if the notes end early; the seam needs the full length.
        Lengthen(last + again);
        // With first 100, last 500 and again 80, samples 180 to 580 repeat: still one round of
        // 400, but starting where the first round's tails are already in.
        if (first > 0)
            return new(left, right, first + again);
        StartWithSecondRound(left);
        StartWithSecondRound(right);
        return new(left, right, 0);
    }

    void Lengthen(int length)
    {
        left.Lengthen(length);
        right.Lengthen(length);
    }

    /// <summary>A piece without an intro begins as it does when it comes round again.</summary>
    void StartWithSecondRound(SampleBuffer side)
    {
        side.Samples[last..].CopyTo(side.Samples);
        side.Cut(0, last);
    }
}
