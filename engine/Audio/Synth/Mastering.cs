/*
 * Brings a finished rendering to the wanted loudness, in place. Sounds that end by themselves are
 * first freed of rumble, cut at the end and faded; loops skip this, since a changed length or a
 * fade would spoil their seam. Then the loudness is measured, and Level applies one gain to both
 * sides and bends what is too high.
 */
namespace Tessaron.Engine;

using System.Runtime.CompilerServices;

/// <summary>The last step of a rendering: cuts silence, sets the loudness and rounds off peaks, which end at -1 dB.</summary>
static class Mastering
{
    const float Silence = 1f / 1500;
    const float Rumble = 25;
    const float Knee = .6f;
    const float Above = .29f;
    const int FadeIn = 16;
    const int LongestFadeOut = SoundClip.SampleRate / 50;

    public static void Finish(SoundRendering rendering, float loudness)
    {
        bool isLoop = rendering.LoopStart != null;
        if (!isLoop)
            Trim(rendering);
        // Taken only after Trim, because a span made earlier would keep the old length.
        var left = rendering.Left.Samples;
        var right = rendering.Right.Samples;
        float measured = isLoop ? LoudnessMeter.Whole(left, right) : LoudnessMeter.Loudest(left, right);
        // 6 dB too quiet gives 10^(6 / 20), about twice the amplitude.
        float gain = MathF.Pow(10, (loudness - measured) / 20);
        Level(left, gain);
        Level(right, gain);
    }

    static void Trim(SoundRendering rendering)
    {
        WithoutRumble(rendering.Left.Samples);
        WithoutRumble(rendering.Right.Samples);
        var left = rendering.Left.Samples;
        var right = rendering.Right.Samples;
        // Measured after the filter, so that a deep rumble can't hold the tail above the floor. In
        // full silence the floor is 0 and one sample is left.
        float floor = Silence * Math.Max(Samples.Peak(left), Samples.Peak(right));
        int length = left.Length;
        while (length > 1 && Math.Abs(left[length - 1]) <= floor && Math.Abs(right[length - 1]) <= floor)
            length--;
        rendering.Left.Cut(0, length);
        rendering.Right.Cut(0, length);
        Fade(rendering.Left.Samples);
        Fade(rendering.Right.Samples);
    }

    static void WithoutRumble(Span<float> samples) =>
        TwoPoleFilter.Run(SoundStepKind.High, samples, [Rumble, Rumble], samples.Length, SoundStep.UsualQuality);

    static void Fade(Span<float> samples)
    {
        // Under four samples this is 0, and the loop that divides by it doesn't run.
        int fadeOut = Math.Min(LongestFadeOut, samples.Length / 4);
        for (int i = 0; i < fadeOut; i++)
            samples[^(i + 1)] *= i / (float)fadeOut;
        for (int i = 0; i < Math.Min(FadeIn, samples.Length); i++)
            samples[i] *= i / (float)FadeIn;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Level(Span<float> samples, float gain)
    {
        foreach (ref float sample in samples)
        {
            sample *= gain;
            float size = Math.Abs(sample);
            // The curve leaves the knee with slope 1, so there is no kink, and nears .6 + .29 =
            // .89. A size of 1 becomes about .855.
            if (size > Knee)
                sample = MathF.CopySign(Knee + Above * MathF.Tanh((size - Knee) / Above), sample);
        }
    }
}
