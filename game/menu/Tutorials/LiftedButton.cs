namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The one button that a lesson lets the player tap: it lies above the veil, does what it always does, and the lesson goes on.</summary>
public sealed class LiftedButton
{
    readonly CommonButton button;
    readonly Action? click;
    readonly Canvas canvas;
    readonly CanvasGroup group;

    public LiftedButton(CommonButton button, Action step)
    {
        (this.button, click) = (button, button.ClickCallback);
        canvas = button.Object.Add<Canvas>();
        (canvas.OverridesOrder, canvas.Order) = (true, MainMenuTutorialManager.CanvasSort);
        group = button.Object.Add<CanvasGroup>();
        group.IgnoresParents = true;
        button.SetClick(() =>
        {
            click?.Invoke();
            step();
        });
    }

    /// <summary>It is a button like all others again.</summary>
    public void Drop()
    {
        button.SetClick(click);
        canvas.Destroy();
        group.Destroy();
    }
}
