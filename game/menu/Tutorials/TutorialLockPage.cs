namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lies over a page that the player hasn't reached yet, and says what is missing.</summary>
public sealed class TutorialLockPage : Component
{
    [Field] SceneObject obj;

    /// <summary>Lies between the page and the lock.</summary>
    [Field] Image? cover;

    [Field] Label text;
    [Field] TextSizeAdjuster? textAdjuster;
    [Field] CanvasGroup pageAlpha;

    /// <summary>Whether the page shows through while it is locked.</summary>
    [Field] bool isDisplay;

    public void SetOpen(bool isOpen)
    {
        obj.IsActiveSelf = !isOpen;
        pageAlpha.TakesTaps = isOpen;
        pageAlpha.Alpha = isOpen || isDisplay ? 1 : 0;
        if (cover.IsAlive())
            cover.Object.IsActiveSelf = !isOpen && isDisplay;
    }

    public void SetText(string caption)
    {
        text.Text = caption;
        textAdjuster.Alive()?.Adjust();
    }
}
