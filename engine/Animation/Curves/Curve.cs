namespace Tessaron.Engine;

using System.Globalization;

/// <summary>A number that changes over time, drawn smoothly through its keys.</summary>
public sealed class Curve
{
    readonly CurveKey[] keys;

    /// <param name="keys">At least one, in rising order of time.</param>
    /// <param name="repeats">Outside its keys the curve begins again; otherwise it stands still there.</param>
    public Curve(ReadOnlySpan<CurveKey> keys, bool repeats = false)
    {
        if (keys.IsEmpty)
            throw new FormatException("A curve needs a key.");
        for (int i = 1; i < keys.Length; i++)
            if (keys[i].Time <= keys[i - 1].Time)
                throw new FormatException("The times of a curve's keys must rise.");
        this.keys = keys.ToArray();
        Repeats = repeats;
    }

    public ReadOnlySpan<CurveKey> Keys => keys;

    public bool Repeats { get; }

    /// <summary>
    /// Reads such as "0 0, 0.3 1.2 out, 0.5 1, repeat": time and value of each key, and how it goes on to the next one,
    /// by the names of <see cref="Ease"/>. Two more numbers in place of a name are the slopes before and after the key.
    /// </summary>
    public static Curve Parse(string text)
    {
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries);
        bool repeats = parts[^1] == "repeat";
        var keys = new CurveKey[parts.Length - (repeats ? 1 : 0)];
        var eases = new Ease?[keys.Length];
        for (int i = 0; i < keys.Length; i++)
            (keys[i], eases[i]) = ParseKey(parts[i]);
        for (int i = 0; i + 1 < keys.Length; i++)
            if (eases[i] is { } ease)
                Join(ref keys[i], ref keys[i + 1], ease, keepsNext: eases[i + 1] == null);
        return new(keys, repeats);
    }

    public float At(float time)
    {
        ref readonly var first = ref keys[0];
        ref readonly var last = ref keys[^1];
        if (Repeats && last.Time > first.Time && (time < first.Time || time > last.Time))
        {
            float length = last.Time - first.Time;
            time = first.Time + (time - first.Time) - MathF.Floor((time - first.Time) / length) * length;
        }
        if (!(time > first.Time))
            return first.Value;
        if (time >= last.Time)
            return last.Value;
        int next = 1;
        while (keys[next].Time <= time)
            next++;
        return Between(keys[next - 1], keys[next], time);
    }

    static float Between(in CurveKey from, in CurveKey to, float time)
    {
        if (float.IsInfinity(from.SlopeOut))
            return from.Value;
        float length = to.Time - from.Time;
        float t = (time - from.Time) / length;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.SlopeOut
            + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.SlopeIn;
    }

    /// <summary>The ease is null where the slopes are given.</summary>
    static (CurveKey Key, Ease? Ease) ParseKey(string text)
    {
        string[] values = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var ease = Ease.Smooth;
        if (values.Length == 4)
            return (new(Number(values[0]), Number(values[1]), Number(values[2]), Number(values[3])), null);
        if (values.Length == 2 || (values.Length == 3 && Enum.TryParse(values[2], ignoreCase: true, out ease)))
            return (new(Number(values[0]), Number(values[1])), ease);
        throw new FormatException($"\"{text}\" is no key of a curve.");
    }

    /// <summary>Gives two keys the slopes that make the ease's way between them.</summary>
    static void Join(ref CurveKey key, ref CurveKey next, Ease ease, bool keepsNext)
    {
        float slope = (next.Value - key.Value) / (next.Time - key.Time);
        var (start, end) = ease switch
        {
            Ease.Line => (slope, slope),
            Ease.In => (0, 2 * slope),
            Ease.Out => (2 * slope, 0),
            Ease.Hold => (float.PositiveInfinity, 0),
            _ => (0f, 0f),
        };
        key = key with { SlopeOut = start };
        if (!keepsNext)
            next = next with { SlopeIn = end };
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
