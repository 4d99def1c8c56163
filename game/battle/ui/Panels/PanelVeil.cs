namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>Lies behind whatever has stopped the battle: it gets dark softly, and light again.</summary>
public sealed class PanelVeil : Component
{
    [Field] CanvasGroup group;

    /// <summary>In which it comes and goes.</summary>
    [Field] float seconds;

    public bool IsDark { get => group.TakesTaps; set => group.TakesTaps = value; }

    protected override void OnFrame() => group.Alpha = Math.Clamp(group.Alpha + (IsDark ? 1 : -1) * Time.UnscaledDelta / seconds, 0, 1);
}
