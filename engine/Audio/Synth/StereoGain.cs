namespace Tessaron.Engine;

/// <summary>How loud a sound is on each side.</summary>
readonly record struct StereoGain(float Left, float Right)
{
    /// <summary>Equal power wherever the sound stands, 1 on both sides in the middle.</summary>
    public static StereoGain Of(float decibels, float pan)
    {
        var (sine, cosine) = MathF.SinCos((pan + 1) * MathF.PI / 4);
        return new StereoGain(cosine, sine) * (MathF.Pow(10, decibels / 20) * MathF.Sqrt(2));
    }

    public static StereoGain operator *(StereoGain gain, float factor) => new(gain.Left * factor, gain.Right * factor);
}
