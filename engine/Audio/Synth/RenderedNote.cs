namespace Tessaron.Engine;

using System.Buffers;

/// <summary>The samples of one stroke; both sides are the same array where they are equal. Its memory is lent and must be given back.</summary>
sealed class RenderedNote : IDisposable
{
    readonly int length;
    readonly float[] left, right;

    public RenderedNote(int length, bool isStereo)
    {
        this.length = length;
        left = Borrow();
        right = isStereo ? Borrow() : left;
    }

    public bool IsStereo => left != right;
    public ReadOnlySpan<float> Left => left.AsSpan(0, length);
    public ReadOnlySpan<float> Right => right.AsSpan(0, length);

    public void Add(ReadOnlySpan<float> samples, int at, StereoGain gain)
    {
        Samples.AddScaled(samples, gain.Left, left.AsSpan(at, samples.Length));
        if (IsStereo)
            Samples.AddScaled(samples, gain.Right, right.AsSpan(at, samples.Length));
    }

    public void Dispose()
    {
        ArrayPool<float>.Shared.Return(left);
        if (IsStereo)
            ArrayPool<float>.Shared.Return(right);
    }

    float[] Borrow()
    {
        float[] memory = ArrayPool<float>.Shared.Rent(length);
        Array.Clear(memory, 0, length);
        return memory;
    }
}
