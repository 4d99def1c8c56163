namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Darkens a screen but for the one thing that a lesson speaks of, and points at it.</summary>
public sealed class TutorialSpotlight : Component
{
    /// <summary>Above the veil: what is tapped next, and, with the arrow between them, the dialogs that this opens.</summary>
    const int TargetOrder = 1, FrontOrder = 3;

    /// <summary>Lies over everything else and takes its taps.</summary>
    [Field] Canvas backBlackCanvas;

    [Field] TutorialArrowController tutorialArrowController;

    /// <summary>Holds the dialogs of this screen.</summary>
    [Field] SceneObject? canvasFront;

    SceneObject? target;

    /// <param name="tip">The point of it that is shown, 0, 0 at its lower left.</param>
    /// <param name="angle">By which the arrow is turned; unturned it points to the upper left.</param>
    public void Show(SceneObject target, Vector2 tip, float angle)
    {
        Hide();
        this.target = target;
        backBlackCanvas.Object.IsActiveSelf = true;
        AddCanvas(target, TargetOrder);
        if (canvasFront.IsAlive())
            AddCanvas(canvasFront, FrontOrder);
        SetArrow(target.Get<CanvasRect>()!, tip, angle);
    }

    public void Hide()
    {
        if (target == null)
            return;
        backBlackCanvas.Object.IsActiveSelf = false;
        tutorialArrowController.SetAnimationEnd();
        RemoveCanvas(target);
        RemoveCanvas(canvasFront);
        target = null;
    }

    void AddCanvas(SceneObject item, int addOrder)
    {
        var canvas = item.Get<Canvas>() ?? item.Add<Canvas>();
        canvas.OverridesOrder = true;
        canvas.Order = backBlackCanvas.Order + addOrder;
    }

    static void RemoveCanvas(SceneObject? item)
    {
        if (item.Alive()?.Get<Canvas>() is { } canvas)
            canvas.OverridesOrder = false;
    }

    void SetArrow(CanvasRect target, Vector2 tip, float angle)
    {
        var (arrow, shown) = (tutorialArrowController.Trs, target.OnScreen);
        var toTip = Vector2.Transform(arrow.Size * new Vector2(-0.5f, 0.5f), Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
        arrow.Offset = arrow.Parent!.FromScreen(shown.Min + shown.Size * tip) - toTip;
        arrow.Object.LocalRotation = angle;
        tutorialArrowController.SetAnimationStart();
    }
}
