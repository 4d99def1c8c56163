namespace Tessaron.Engine;

/// <summary>A sound or a piece of music, ready to be played.</summary>
public sealed class SoundClip : IAsset
{
    public const int SampleRate = 44100;

    readonly SoundTake[] takes;
    int last;
    uint chance;

    internal SoundClip(SoundTake[] takes) => this.takes = takes;

    /// <summary>Renders all variations of a recipe. A silent clip only knows how long it lasts, which takes no time.</summary>
    /// <param name="open">Gives the text of a recipe by its name, or null where there is none.</param>
    /// <exception cref="RecipeException">Names file and line.</exception>
    public static SoundClip Make(string name, Func<string, string?> open, bool isSilent = false)
    {
        var recipe = RecipeReader.Read(name, open);
        if (isSilent)
            return new([Performance.Measure(recipe)]);
        return new([.. recipe.Takes.Select((_, take) => MakeTake(recipe, take))]);
    }

    public float Seconds => takes[0].Length / (float)SampleRate;

    /// <summary>Another variation than the last one, by dice of its own: sound must not disturb the game's random numbers.</summary>
    internal SoundTake NextTake()
    {
        if (takes.Length > 1)
            last = (last + 1 + (int)(Noise.Share(1, (int)chance++) * (takes.Length - 1.001f))) % takes.Length;
        return takes[last];
    }

    static SoundTake MakeTake(SoundRecipe recipe, int take)
    {
        using var rendering = Synthesizer.Render(recipe, take);
        return SoundTake.From(rendering);
    }
}
