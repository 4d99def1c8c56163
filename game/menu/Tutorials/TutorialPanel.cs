namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lies over the whole screen, below the one button that a lesson speaks of.</summary>
public sealed class TutorialPanel : Component
{
    public const float DefaultAlpha = 0.3f;

    [Field] Image panel;

    public void SetAlphaBlack() => panel.Color = Color.Black.WithAlpha(DefaultAlpha);

    /// <summary>It still stops taps.</summary>
    public void SetTransparent() => panel.Color = Color.Clear;

    /// <summary>Escape asks whether to quit, unless the lesson lifts a way back.</summary>
    protected override void OnEnabled() => KeyFocus.LeadsBack = false;

    protected override void OnDisabled() => KeyFocus.LeadsBack = true;
}
