namespace Tessaron.MainMenu;

using System.Numerics;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Covers a screen but for the one thing that a lesson speaks of, and points at it. If that goes away, so does the cover.</summary>
public sealed class TutorialSpotlight : Component
{
    /// <summary>Above the veil: what is tapped next, and, with the arrow between them, the dialogs that this opens.</summary>
    const int TargetOrder = 1, FrontOrder = 3;

    /// <summary>What lies below this share of the window is pointed at from above.</summary>
    const float LowEdge = 0.25f;

    /// <summary>Where a button is touched from above and from below, so that its text can be read.</summary>
    static readonly Vector2 upperTip = new(0.6f, 0.8f), lowerTip = new(0.6f, 0.3f);

    /// <summary>Lies over everything else and takes its taps.</summary>
    [Field] Canvas backBlackCanvas;

    [Field] TutorialPanel panel;
    [Field] TutorialArrowController tutorialArrowController;

    /// <summary>Holds the dialogs of this screen.</summary>
    [Field] SceneObject? canvasFront;

    readonly List<Canvas> lifts = [];
    readonly List<LiftedButton> buttons = [];
    CanvasRect? target;
    Vector2 tip;

    /// <param name="tip">The point of it that is shown, 0, 0 at its lower left.</param>
    /// <param name="angle">By which the arrow is turned; unturned it points to the upper left.</param>
    public void Show(SceneObject target, Vector2 tip, float angle)
    {
        Cover();
        Lift(target);
        PointAt(target.Get<CanvasRect>()!, tip, angle);
    }

    /// <summary>Lets one of these buttons be tapped, and points at the first.</summary>
    /// <param name="tapped">Called right before the button acts, when the screen is free again.</param>
    public void Show(Action? tapped, params IReadOnlyList<CommonButton> choices)
    {
        Cover();
        foreach (var button in choices)
            buttons.Add(new(button, () =>
            {
                Hide();
                tapped?.Invoke();
            }, backBlackCanvas.Order + TargetOrder));
        PointAt(choices[0].Get<CanvasRect>()!);
    }

    /// <summary>This can be used, too.</summary>
    public void Lift(SceneObject part) => Lift(part, TargetOrder);

    /// <summary>Nothing can be tapped until it shows something else, or hides.</summary>
    public void Cover()
    {
        Hide();
        panel.SetTransparent();
        backBlackCanvas.Object.IsActiveSelf = true;
    }

    public void Hide()
    {
        if (!backBlackCanvas.Object.IsActiveSelf)
            return;
        target = null;
        backBlackCanvas.Object.IsActiveSelf = false;
        tutorialArrowController.SetAnimationEnd();
        foreach (var lift in lifts)
            lift.Destroy();
        lifts.Clear();
        foreach (var button in buttons)
            button.Drop();
        buttons.Clear();
    }

    protected override void OnAfterFrame()
    {
        if (target == null)
            return;
        if (target.IsAlive() && target.Object.IsActive)
            PlaceArrow();
        else
            Hide();
    }

    protected override void OnDestroyed() => Hide();

    /// <summary>The hand comes from where there is room for it.</summary>
    void PointAt(CanvasRect button)
    {
        if (button.OnScreen.Center.Y < GameLoop.Host.WindowSize.Y * LowEdge)
            PointAt(button, upperTip, 180);
        else
            PointAt(button, lowerTip, 0);
    }

    void Lift(SceneObject part, int order)
    {
        var canvas = part.Add<Canvas>();
        (canvas.OverridesOrder, canvas.Order) = (true, backBlackCanvas.Order + order);
        lifts.Add(canvas);
    }

    void PointAt(CanvasRect target, Vector2 tip, float angle)
    {
        panel.SetAlphaBlack();
        if (canvasFront.IsAlive())
            Lift(canvasFront, FrontOrder);
        (this.target, this.tip) = (target, tip);
        tutorialArrowController.Trs.Object.LocalRotation = angle;
        PlaceArrow();
        tutorialArrowController.SetAnimationStart();
    }

    void PlaceArrow()
    {
        var (arrow, shown) = (tutorialArrowController.Trs, target!.OnScreen);
        var toTip = Vector2.Transform(arrow.Size * new Vector2(-0.5f, 0.5f), Matrix3x2.CreateRotation(float.DegreesToRadians(arrow.Object.LocalRotation)));
        var place = arrow.Parent!.FromScreen(shown.Min + shown.Size * tip) - toTip;
        // At the left edge the hand would reach out of the window.
        arrow.Offset = place with { X = Math.Max(place.X, arrow.Parent.FromScreen(Vector2.Zero).X + arrow.Size.X / 2) };
    }
}
