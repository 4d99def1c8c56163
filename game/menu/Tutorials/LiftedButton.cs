namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A button that a lesson lets the player tap: it lies above the veil, works on a blocked screen, and the lesson goes on with it.</summary>
public sealed class LiftedButton
{
    readonly CommonButton button;
    readonly Action? click;
    readonly Canvas canvas;
    readonly CanvasGroup group;

    /// <param name="step">Called right before the button does what it always does.</param>
    public LiftedButton(CommonButton button, Action step, int order = MainMenuTutorialManager.CanvasSort)
    {
        (this.button, click) = (button, button.ClickCallback);
        canvas = button.Object.Add<Canvas>();
        (canvas.OverridesOrder, canvas.Order) = (true, order);
        group = button.Object.Add<CanvasGroup>();
        group.IgnoresParents = true;
        SetScrollEnable(false);
        button.SetClick(() =>
        {
            // The lesson's veil goes now. Where the way leads to another scene, the screen would flash before it gets dark.
            Director.I.Fade.Veil = TutorialPanel.DefaultAlpha;
            step();
            click?.Invoke();
            Director.I.Fade.Veil = 0;
        });
        // Under the veil Escape presses what can be tapped, or asks whether to quit.
        KeyFocus.LeadsBack |= button.Key == Key.Escape;
    }

    /// <summary>It is a button like all others again.</summary>
    public void Drop()
    {
        button.SetClick(click);
        SetScrollEnable(true);
        canvas.Destroy();
        group.Destroy();
    }

    /// <summary>A finger on it moves no list.</summary>
    void SetScrollEnable(bool isEnable)
    {
        if (button is CommonScrollButton inList)
            inList.IsScrollEnable = isEnable;
    }
}
