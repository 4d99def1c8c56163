namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>Lies behind whatever has stopped the battle: it gets dark softly, and light again.</summary>
public sealed class PanelVeil : Component
{
    /// <summary>In seconds.</summary>
    const float FadeTime = 0.15f;

    [Field] CanvasGroup group;

    public bool IsDark { get => group.TakesTaps; set => group.TakesTaps = value; }

    protected override void OnFrame() => group.Alpha = Math.Clamp(group.Alpha + (IsDark ? 1 : -1) * Time.UnscaledDelta / FadeTime, 0, 1);
}
