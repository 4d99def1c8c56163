/*
 * Sums sines by harmonic strength into one table per octave, leaving out harmonics that would pass
 * HighestHarmonic. Row picks the octave and has Build fill it on first use. Later calls return
 * that same array, so a caller that writes to it changes the wave for all.
 */
namespace Tessaron.Engine;

/// <summary>One turn of a wave, for each octave with only the harmonics that can be heard there.</summary>
sealed class WaveTable(float[] harmonics)
{
    public const int Size = 4096;

    const int Octaves = 10;
    const int LowestFrequency = 20;
    const int HighestHarmonic = 18000;

    static readonly float[] Sines = [.. Enumerable.Range(0, Size).Select(i => (float)Math.Sin(Math.Tau * i / Size))];

    readonly float[]?[] rows = new float[Octaves][];

    public static WaveTable Sine { get; } = new([1]);

    /// <summary>
    /// Must stay below Sine, which it reads: static initializers run in the order of the text.
    /// </summary>
    static readonly Dictionary<string, WaveTable> named = new()
    {
        ["sine"] = Sine,
        ["saw"] = Series(k => 1f / k),
        ["square"] = Series(k => k % 2 / (float)k),
        ["tri"] = Series(k => k % 2 == 0 ? 0 : (k % 4 == 1 ? 1f : -1f) / k / k),
    };

    public static WaveTable? Named(string name) => named.GetValueOrDefault(name);

    /// <summary>The row for a frequency: <see cref="Size"/> values, and the first one again.</summary>
    public float[] Row(float frequency)
    {
        int octave = Math.Clamp(MathF.ILogB(frequency / LowestFrequency), 0, Octaves - 1);
        return rows[octave] ??= Build(octave);
    }

    static WaveTable Series(Func<int, float> strength) =>
        new([.. Enumerable.Range(1, HighestHarmonic / (2 * LowestFrequency)).Select(strength)]);

    float[] Build(int octave)
    {
        float[] row = new float[Size + 1];
        // Counted for the octave's upper end: 440 falls in octave 4, which ends at 640, so 18000 /
        // 640 keeps 28 harmonics.
        int fitting = Math.Min(harmonics.Length, HighestHarmonic / ((2 * LowestFrequency) << octave));
        for (int harmonic = 1; harmonic <= fitting; harmonic++)
        {
            float strength = harmonics[harmonic - 1];
            // Harmonic n steps through the sine n entries at a time.
            for (int i = 0; strength != 0 && i < Size; i++)
                row[i] += strength * Sines[i * harmonic % Size];
        }
        row[Size] = row[0];
        return row;
    }
}
