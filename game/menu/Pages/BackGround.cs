namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>The sky behind the pages. It takes the colours of what a page is about, and thin clouds drift over it.</summary>
public sealed class BackGround : Component
{
    /// <summary>Seconds in which colours change.</summary>
    const float AnimeTime = 0.6f;

    /// <summary>The share of the pattern that drifts by in a sixtieth of a second.</summary>
    const float ScrollSpeedRate = 0.0005f;

    [Field] float scrollSpeed = 1;
    [Field] Image backGround, gradation, pattern;
    [Field] Color defaultDeep, defaultLight;

    Routine? animation;

    public void SetColor(Color deep, Color light)
    {
        animation?.Stop();
        Show(deep, light);
    }

    public void SetDefaultColor() => SetColorAnimation(defaultDeep, defaultLight);

    public void SetColorAnimation(Color deep, Color light)
    {
        animation?.Stop();
        animation = StartRoutine(Animate(deep, light));
    }

    protected override void OnCreated() => Show(defaultDeep, defaultLight);

    protected override void OnFrame()
    {
        float place = (pattern.TextureRect.Y - ScrollSpeedRate * scrollSpeed * Time.Sixtieths) % 1;
        pattern.TextureRect = new(place, place, pattern.TextureRect.Width, pattern.TextureRect.Height);
    }

    /// <summary>Red hurries ahead and blue lags behind, as in a dawn.</summary>
    IEnumerator<Wait> Animate(Color deep, Color light)
    {
        Color oldDeep = backGround.Color, oldLight = gradation.Color;
        for (float elapsed = 0; elapsed < AnimeTime; elapsed += Time.UnscaledDelta)
        {
            float t = elapsed / AnimeTime;
            var mixed = Color.Lerp(oldDeep, deep, t);
            Show(new(Mix(oldDeep.R, deep.R, Ease.Out.Apply(t)), mixed.G, Mix(oldDeep.B, deep.B, Ease.In.Apply(t)), mixed.A), Color.Lerp(oldLight, light, t));
            yield return Wait.NextFrame;
        }
        Show(deep, light);
    }

    static float Mix(float from, float to, float share) => from + (to - from) * share;

    void Show(Color deep, Color light) => (backGround.Color, gradation.Color) = (deep, light);
}
