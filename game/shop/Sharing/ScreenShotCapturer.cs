namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Only marks an object in its template: it goes before the first frame.</summary>
public sealed class ScreenShotCapturer : Component
{
    protected override void OnStarted() => Destroy();
}
