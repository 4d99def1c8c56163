namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Follows the part of the window that nothing covers: at each turn of a device, and all the time where it can't be turned.</summary>
public abstract class SafeAreaFollower : Component
{
    protected CanvasRect rect;

    DeviceOrientation postOrientation;

    public event Action? onSafeAreaUpdateCallback;

    /// <param name="shares">The free part in shares of the window, from its lower left corner.</param>
    protected abstract void Fit(Rect shares);

    protected override void OnCreated() => rect = Object.Get<CanvasRect>() ?? Object.Add<CanvasRect>();

    protected override void OnFrame()
    {
        var orientation = GameLoop.Host.Orientation;
        var window = GameLoop.Host.WindowSize;
        if (orientation != DeviceOrientation.Unknown && orientation == postOrientation || window is not { X: > 0, Y: > 0 })
            return;
        postOrientation = orientation;
        var area = Director.IsNull ? GameLoop.Host.SafeArea : Director.I.Overlay.SafeArea;
        Fit(Rect.FromCorners(area.Min / window, area.Max / window));
        onSafeAreaUpdateCallback?.Invoke();
    }
}
