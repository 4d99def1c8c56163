/*
 * Renders short recipes and measures the samples: pitch by counting turns, brightness by how fast
 * they change, loudness by the engine's own meter. `Render` reads a recipe from a string under the
 * name x and gives the synthesizer's result directly, with no mixer between. `Pitch` and
 * `Brightness` reduce that to one number, which the tests hold against an expected value or
 * another rendering.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class SynthesizerTests
{
    [Theory]
    [InlineData("wave sine\npitch D5\namp 1 1/500", 587.33)]
    [InlineData("wave 1 .3 .1\npitch 220 880/50 330/50 330/400\namp 0 0/100 1/5 1/400", 330)]
    [InlineData("struck 900 1\npitch A5", 880)]
    public void TonesHaveTheirPitch(string recipe, double expected)
    {
        var samples = Render("loud -20\n" + recipe).Left.Samples;

        // Listens to the third quarter only, as the second recipe is silent and its pitch slides
        // in the first 100 of its 505 ms.
        Assert.Equal(expected, Pitch(samples[(samples.Length / 2)..(samples.Length * 3 / 4)]), expected * .005);
    }

    [Fact]
    public void FiltersPassTheirSide()
    {
        const string hiss = "loud -20\nnoise\namp 1 1/400\n";

        Assert.InRange(Brightness(hiss + "low 800") / Brightness(hiss), 0, .2);
        Assert.InRange(Brightness(hiss + "band 3000 q 6") / Brightness(hiss), .2, .5);
        Assert.InRange(Brightness(hiss + "high 9000") / Brightness(hiss), 1.1, 2);
    }

    [Theory]
    [InlineData(-30)]
    [InlineData(-16)]
    [InlineData(-3)]    // louder than peaks allow: rounded off, never cut
    public void SoundsAreAsLoudAsTheyShould(float loudness)
    {
        var rendering = Render($"loud {loudness}\nwave sine\npitch 1000\namp 0 1/5 1/800 0~50");

        Assert.InRange(Samples.Peak(rendering.Left.Samples), 0, .9f);
        // At -3 the rounded peaks change the loudness, so only the limit on peaks is checked
        // there.
        if (loudness < -10)
            Assert.Equal(loudness, LoudnessMeter.Loudest(rendering.Left.Samples, rendering.Right.Samples), .2);
    }

    [Fact]
    public void TheSameRecipeGivesTheSameSamplesAndEachTakeItsOwn()
    {
        const string recipe = "loud -20\ntakes 0 0\nnoise\nlow 3000\namp 1 0~90";

        Assert.Equal(Render(recipe).Left.Samples, Render(recipe).Left.Samples);
        Assert.False(Render(recipe).Left.Samples[..1000].SequenceEqual(Render(recipe, take: 1).Left.Samples[..1000]));
    }

    [Theory]
    [InlineData("play loop A", 2, 0)]
    [InlineData("play A loop A", 6, 4)]   // the first bars come again, now with the tails of the last ones
    public void LoopsAreSeamless(string order, double seconds, double loopStart)
    {
        var rendering = Render($"loud -20\ntempo 120\n{order}\nsound a\nroom .5\nwave sine\npitch 110\namp 0 1/30 hold 0~900\npart A\na | C3 G3 |");
        var samples = rendering.Left.Samples;
        var start = rendering.LoopStart!.Value;

        Assert.Equal(seconds, samples.Length / (double)SoundClip.SampleRate, .001);
        Assert.Equal(loopStart, start / (double)SoundClip.SampleRate, .001);
        // In a loop the last sample is followed by the one at the loop start, so the two must
        // nearly meet; the check against 0 rules out that both are just silence.
        Assert.Equal(samples[start], samples[^1], .01);
        Assert.NotEqual(0, samples[start]);
    }

    static SoundRendering Render(string recipe, int take = 0) =>
        Synthesizer.Render(RecipeReader.Read("x", name => name == "x" ? recipe : null), take);

    static double Pitch(ReadOnlySpan<float> samples)
    {
        // Starts at -1 because the first rising turn only marks where counting begins: turns at
        // 100, 200 and 300 give 2 periods over 200 samples.
        var (first, last, turns) = (0, 0, -1);
        for (var i = 1; i < samples.Length; i++)
            if (samples[i - 1] < 0 && samples[i] >= 0)
                (first, last, turns) = (turns < 0 ? i : first, i, turns + 1);
        return turns * (double)SoundClip.SampleRate / (last - first);
    }

    /// <summary>How fast the samples change, against their size.</summary>
    static double Brightness(string recipe)
    {
        var samples = Render(recipe).Left.Samples;
        var (change, size) = (0.0, 0.0);
        for (var i = 1; i < samples.Length; i++)
            (change, size) = (change + Math.Pow(samples[i] - samples[i - 1], 2), size + Math.Pow(samples[i], 2));
        // Dividing by the size makes recipes of different loudness comparable; a silent one would
        // give NaN.
        return Math.Sqrt(change / size);
    }
}
