namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>Nobody hears every sound again after each change; these are the rules that all of them keep.</summary>
public class SoundTests
{
    /// <summary>What a fight repeats all the time: weapons, hits, small enemies. It must make room for the next one.</summary>
    static readonly HashSet<int> often =
    [
        44, 45, 49, 55, 56, 57, 60, 64, 66, 67, 69, 70, 71, 73, 74, 80, 81, 88, 89, 91, 93, 94, 95, 96, 97, 99, 100,
        102, 103, 104, 106, 108, 113, 116, 126, 127, 131,
    ];

    /// <summary>Numbers that no sound has.</summary>
    static readonly HashSet<int> unused = [22, 25, 33, 35, 82, 83, 110, 138];

    public static TheoryData<string> Effects => [
        .. Enumerable.Range(1, 144).Where(number => !unused.Contains(number)).Select(number => $"SE{number:0000}"),
        .. Enumerable.Range(1, 10).Select(number => $"ME{number:0000}")];

    public static TheoryData<string> Music => [.. Enumerable.Range(1, 21).Select(number => $"BGM{number:0000}")];

    [Theory]
    [MemberData(nameof(Effects))]
    public void EffectsAreSoftOnTheEar(string name)
    {
        var recipe = RecipeReader.Read(name, Open);
        Assert.InRange(recipe.Loudness!.Value, -41, -15);
        for (int take = 0; take < recipe.Takes.Length; take++)
        {
            var rendering = Synthesizer.Render(recipe, take);
            var samples = rendering.Left.Samples;
            Assert.InRange(Samples.Peak(samples), .01f, .72f);
            Assert.InRange(Frequency(samples), 60, 6500);
            if (name.StartsWith("SE") && often.Contains(int.Parse(name[2..])))
                Assert.InRange(samples.Length / (float)SoundClip.SampleRate, .02f, .46f);
        }
    }

    [Theory]
    [MemberData(nameof(Music))]
    public void MusicLoopsForAMinuteOrMore(string name)
    {
        var recipe = RecipeReader.Read(name, Open);
        var score = new Score(recipe);
        Assert.InRange(recipe.Loudness!.Value, -27, -22);
        Assert.InRange((score.EndBeat - score.LoopBeat!.Value) * 60 / recipe.Tempo, 45, 200);
    }

    static string? Open(string name) =>
        File.Exists(Content.PathOf($"sound/{name}.txt")) ? File.ReadAllText(Content.PathOf($"sound/{name}.txt")) : null;

    /// <summary>The middle of the spectrum, by how fast the samples change.</summary>
    static double Frequency(ReadOnlySpan<float> samples)
    {
        double change = 0, size = 0;
        for (int i = 1; i < samples.Length; i++)
        {
            change += (samples[i] - samples[i - 1]) * (samples[i] - samples[i - 1]);
            size += samples[i] * samples[i];
        }
        return Math.Sqrt(change / size) / Math.Tau * SoundClip.SampleRate;
    }
}
