namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>One side of a sound in the making. It grows as sounds are added, up to its limit.</summary>
/// <remarks>
/// A minute of music takes tens of megabytes, and several pieces are made at once. The garbage collector would leave that lying about,
/// so the memory is the system's and goes back at once.
/// </remarks>
sealed unsafe class SampleBuffer(int limit = int.MaxValue) : IDisposable
{
    /// <summary>
    /// The C library gives back blocks of 32 MB one by one. The room of smaller ones it keeps for the thread that made them, so that the game
    /// would grow with each thread. What isn't written to takes no memory.
    /// </summary>
    const int OwnBlock = (32 << 20) / sizeof(float);

    /// <summary>What is shorter leaves too little behind.</summary>
    const int Short = (1 << 20) / sizeof(float);

    float* samples;
    int space;

    public int Length { get; private set; }
    public Span<float> Samples => new(samples, Length);

    public void Add(ReadOnlySpan<float> values, int at, float gain)
    {
        int count = Math.Min(values.Length, limit - at);
        if (count <= 0)
            return;
        Lengthen(at + count);
        Engine.Samples.AddScaled(values[..count], gain, Samples.Slice(at, count));
    }

    public void Lengthen(int length)
    {
        Length = Math.Max(Length, Math.Min(length, limit));
        if (Length > space)
            Grow(limit < int.MaxValue ? limit : Math.Max(Length, space * 2));
    }

    /// <summary>Keeps only some of the samples.</summary>
    public void Cut(int start, int length)
    {
        Samples.Slice(start, length).CopyTo(Samples);
        Length = length;
    }

    public void Dispose()
    {
        NativeMemory.Free(samples);
        samples = null;
        space = Length = 0;
    }

    void Grow(int size)
    {
        if (size > Short && OperatingSystem.IsLinux())
            size = Math.Max(size, OwnBlock);
        float* grown = (float*)NativeMemory.AllocZeroed((nuint)size, sizeof(float));
        new Span<float>(samples, space).CopyTo(new(grown, size));
        NativeMemory.Free(samples);
        samples = grown;
        space = size;
    }
}
