namespace Tessaron.Engine;

using System.Runtime.Intrinsics;

/// <summary>How much each of four neighbouring frames counts for a place between the middle ones; once for the left side and once for the right.</summary>
readonly record struct SampleCurve(Vector128<float> First, Vector128<float> Last)
{
    /// <summary>Places are counted in so many parts of a frame, and each curve serves <see cref="Width"/> of them.</summary>
    public const long Frame = 1L << 32;
    public const uint Width = 1 << 22;

    /// <summary>For all places from one frame to the next. The steps between them stay 68 dB below the sound: nobody hears them.</summary>
    public static SampleCurve[] All { get; } = [.. Enumerable.Range(0, (int)(Frame / Width)).Select(number => At((number + .5f) * Width / Frame))];

    static SampleCurve At(float share)
    {
        float square = share * share, cube = square * share;
        float before = -.5f * share + square - .5f * cube, here = 1 - 2.5f * square + 1.5f * cube, next = .5f * share + 2 * square - 1.5f * cube, after = .5f * (cube - square);
        return new(Vector128.Create(before, before, here, here), Vector128.Create(next, next, after, after));
    }
}
