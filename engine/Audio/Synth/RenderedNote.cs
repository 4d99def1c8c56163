namespace Tessaron.Engine;

/// <summary>The samples of one stroke; both sides are the same array where they are equal.</summary>
sealed class RenderedNote
{
    public RenderedNote(int length, bool isStereo)
    {
        Left = new float[length];
        Right = isStereo ? new float[length] : Left;
    }

    public float[] Left { get; }
    public float[] Right { get; }

    public void Add(ReadOnlySpan<float> samples, int at, StereoGain gain)
    {
        Samples.AddScaled(samples, gain.Left, Left.AsSpan(at, samples.Length));
        if (Left != Right)
            Samples.AddScaled(samples, gain.Right, Right.AsSpan(at, samples.Length));
    }
}
