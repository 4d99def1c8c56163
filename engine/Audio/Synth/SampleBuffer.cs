namespace Tessaron.Engine;

/// <summary>One side of a sound in the making. It grows as sounds are added, up to its limit.</summary>
sealed class SampleBuffer(int limit = int.MaxValue)
{
    float[] samples = [];

    public int Length { get; private set; }
    public Span<float> Samples => samples.AsSpan(0, Length);

    public void Add(ReadOnlySpan<float> values, int at, float gain)
    {
        int count = Math.Min(values.Length, limit - at);
        if (count <= 0)
            return;
        Lengthen(at + count);
        Engine.Samples.AddScaled(values[..count], gain, samples.AsSpan(at, count));
    }

    public void Lengthen(int length)
    {
        Length = Math.Max(Length, Math.Min(length, limit));
        if (Length > samples.Length)
            Array.Resize(ref samples, limit < int.MaxValue ? limit : Math.Max(Length, samples.Length * 2));
    }

    /// <summary>Keeps only some of the samples.</summary>
    public void Cut(int start, int length)
    {
        samples.AsSpan(start, length).CopyTo(samples);
        Length = length;
    }
}
