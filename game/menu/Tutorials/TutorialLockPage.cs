namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lies over a page that the player hasn't reached yet, and says what is missing.</summary>
public sealed class TutorialLockPage : Component
{
    /// <summary>With which the main menu opens it.</summary>
    [Field] MainMenuTutorialManager.ShowDialog? feature;

    [Field] SceneObject obj;

    /// <summary>Lies between the page and the lock.</summary>
    [Field] Image? cover;

    [Field] Label text;
    [Field] TextSizeAdjuster? textAdjuster;

    /// <summary>The page behind the lock.</summary>
    [Field] CanvasGroup pageAlpha;

    /// <summary>Whether the page shows through while it is locked.</summary>
    [Field] bool isDisplay;

    public MainMenuTutorialManager.ShowDialog? Feature => feature;

    public void SetOpen(bool isOpen)
    {
        obj.IsActiveSelf = !isOpen;
        if (cover.IsAlive())
            cover.Object.IsActiveSelf = !isOpen && isDisplay;
        pageAlpha.TakesTaps = isOpen;
        pageAlpha.Alpha = isOpen || isDisplay ? 1 : 0;
    }

    public void SetText(string caption)
    {
        text.Text = caption;
        textAdjuster.Alive()?.Adjust();
    }
}
