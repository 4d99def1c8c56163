namespace Tessaron.Engine;

/// <summary>Makes sounds from recipes; the same recipe always gives the same samples.</summary>
static class Synthesizer
{
    const int SeedsBetweenTakes = 100;

    /// <summary>Renders one of the recipe's variations.</summary>
    public static SoundRendering Render(SoundRecipe recipe, int take)
    {
        float loudness = recipe.Loudness ?? throw new RecipeException($"{recipe.Title}: 'loud' is missing");
        var rendering = Performance.Play(recipe, recipe.Tune + recipe.Takes[take], 1 + take * SeedsBetweenTakes);
        Mastering.Finish(rendering, loudness);
        return rendering;
    }
}
