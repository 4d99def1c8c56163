namespace com.qorv.Utility;

/// <summary>Another device's browser inside the program. Here pages are shown by the game itself.</summary>
public static class InAppBrowserView
{
    public static void OpenURL(string url, Action? onCanceled) { }

    public static void Dismiss() { }
}
