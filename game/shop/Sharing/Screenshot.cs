namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Keeps a picture of the whole screen, for players who want to show their friends.</summary>
public sealed class Screenshot : Component
{
    Action? completeCallback;
    bool isTake;

    /// <summary>The last one; null before the first.</summary>
    public PixelImage? ScreenshotTexture { get; private set; }

    /// <summary>Does nothing while one is being taken.</summary>
    /// <param name="completed">Called when the picture is there, at the end of this frame.</param>
    public void TakeScreenShot(Action? completed)
    {
        if (isTake)
            return;
        DestroyTexture();
        (isTake, completeCallback) = (true, completed);
        StartRoutine(Take());
    }

    public void DestroyTexture() => ScreenshotTexture = null;

    /// <summary>Whoever left while it was being taken may take another one.</summary>
    protected override void OnDisabled() => isTake = false;

    IEnumerator<Wait> Take()
    {
        yield return Wait.EndOfFrame;
        ScreenshotTexture = Drawing.Capture();
        completeCallback?.Invoke();
        isTake = false;
    }
}
