namespace Tessaron.Engine;

/// <summary>Shows beside a vertical scroll view which part of its content is seen; hidden while that is all.</summary>
public sealed class ScrollBar : Component
{
    const float LeastLength = 0.08f;

    public ScrollView? View;

    /// <summary>Moves within its parent.</summary>
    public CanvasRect? Thumb;

    protected internal override void OnAfterFrame()
    {
        if (!View.IsAlive() || !Thumb.IsAlive())
            return;
        float seen = View.Viewport.Size.Y / MathF.Max(1, View.Content.Size.Y * View.Content.Object.LocalScale.Y);
        bool hasMore = seen < 0.999f;
        for (int i = 0; i < Object.Children.Count; i++)
            Object.Children[i].IsActiveSelf = hasMore;
        float length = MathF.Max(LeastLength, seen);
        float start = Math.Clamp(View.VerticalPosition, 0, 1) * (1 - length);
        (Thumb.AnchorMin, Thumb.AnchorMax) = (Thumb.AnchorMin with { Y = start }, Thumb.AnchorMax with { Y = start + length });
    }
}
