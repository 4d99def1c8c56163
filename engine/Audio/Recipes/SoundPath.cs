/*
 * Computes a value that changes over a note, such as pitch or loudness, from a start and a chain
 * of goals. Fill walks the goals with the value and sample reached so far, lets Approach write
 * each stretch, and uses Rest where the value stands still. Entry i of the output belongs to
 * sample i * every, so a stretch may fall between two entries and write nothing.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

enum PathGoalKind { Straight, Bent, Jump, Hold }

readonly record struct PathGoal(PathGoalKind Kind, float Value, float Milliseconds);

/// <summary>A value that moves while a note sounds: where it starts, and the goals it reaches one after the other.</summary>
sealed class SoundPath(float start, params PathGoal[] goals)
{
    const double Bend = 5;

    public float Start => start;
    public bool IsConstant => goals.Length == 0;
    public bool HoldsOn { get; } = goals.Any(goal => goal.Kind == PathGoalKind.Hold);

    /// <summary>The samples it takes. What stands before "hold" takes as long as the note is held.</summary>
    public int Length(NoteStroke stroke)
    {
        int length = 0;
        // A hold replaces the time counted before it: "0 1/4 hold 0_30" takes the held time plus
        // 30 ms.
        foreach (var goal in goals)
            length = goal.Kind == PathGoalKind.Hold ? stroke.Held : length + stroke.Samples(goal.Milliseconds);
        return length;
    }

    /// <summary>Writes the value at every so many samples.</summary>
    public void Fill(Span<float> values, int every, NoteStroke stroke)
    {
        var (now, begin) = (start, 0);
        foreach (var goal in goals)
        {
            if (goal.Kind == PathGoalKind.Hold)
            {
                Rest(values, every, begin, now);
                // Takes the value that was really reached when the note ends, so a note let go
                // during its attack moves on from there without a leap. The limits keep the index
                // inside the span, which must not be empty here.
                begin = Math.Clamp(stroke.Held, 1, values.Length * every);
                now = values[(begin - 1) / every];
                continue;
            }
            // At least one sample, as Approach divides by the length.
            int end = begin + Math.Max(1, stroke.Samples(goal.Milliseconds));
            Approach(values, every, begin, end, now, goal);
            (now, begin) = (goal.Value, end);
        }
        Rest(values, every, begin, now);
    }

    /// <summary>
    /// Rounds up to the next entry: with every at 4, sample 5 gives entry 2, which is sample 8.
    /// </summary>
    static int FirstFrom(int sample, int every) => (sample + every - 1) / every;

    static void Rest(Span<float> values, int every, int begin, float value)
    {
        int first = FirstFrom(begin, every);
        if (first < values.Length)
            values[first..].Fill(value);
    }

    /// <summary>
    /// The + 1 in share makes the last sample land on the goal: 4 samples get .25, .5, .75 and 1.
    /// Bent falls off exponentially, scaled by whole to end exactly there, and has gone about 92%
    /// of the way at half time; multiplying by shrink saves an Exp for each entry. A jump keeps the
    /// old value until its time is over, and Fill goes on from the new one.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Approach(Span<float> values, int every, int begin, int end, float from, PathGoal goal)
    {
        int first = FirstFrom(begin, every);
        int last = Math.Min(FirstFrom(end, every), values.Length);
        double share = (first * every - begin + 1) / (double)(end - begin);
        double step = every / (double)(end - begin);
        float way = goal.Value - from;
        switch (goal.Kind)
        {
            case PathGoalKind.Straight:
                for (int i = first; i < last; i++, share += step)
                    values[i] = from + way * (float)share;
                break;
            case PathGoalKind.Bent:
                double whole = way / (1 - Math.Exp(-Bend));
                var (left, shrink) = (whole * Math.Exp(-Bend * share), Math.Exp(-Bend * step));
                for (int i = first; i < last; i++, left *= shrink)
                    values[i] = (float)(from + whole - left);
                break;
            default:
                for (int i = first; i < last; i++)
                    values[i] = from;
                break;
        }
    }
}
