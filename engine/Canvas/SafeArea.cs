namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Keeps its rectangle in the part of the window that no notch or rounded corner covers.</summary>
public sealed class SafeArea : Component
{
    Rect known;
    Vector2 window;

    protected internal override void OnEnabled() => Follow();

    protected internal override void OnAfterFrame() => Follow();

    void Follow()
    {
        var (area, size) = (GameLoop.Host.SafeArea, GameLoop.Host.WindowSize);
        if (Object.Place.Watcher is not CanvasRect rect || (area, size) == (known, window) || size is not { X: > 0, Y: > 0 })
            return;
        (known, window) = (area, size);
        (rect.AnchorMin, rect.AnchorMax) = (area.Min / size, area.Max / size);
        (rect.Offset, rect.SizeDelta) = (default, default);
    }
}
