namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// A long page whose corners stand one below the other, and buttons beside it that lead there. That one is lit which has reached
/// the middle of the view.
/// </summary>
public sealed class ShopCorners : Component
{
    const float MoveTime = 0.2f;

    /// <summary>Left free above a corner to which one was led.</summary>
    const float HeaderSpace = 8;

    /// <summary>By number, as the buttons. One that stands within another is its end.</summary>
    [Field] CanvasRect[] corners;

    [Field] ShopSelectionButton[] buttons;
    [Field] ScrollRectListener scroll;

    Routine? move;

    /// <summary>The page has moved, whoever moved it.</summary>
    public event Action? Moved;

    /// <summary>The one that is lit.</summary>
    public int Now { get; private set; }

    /// <summary>How far the page is scrolled.</summary>
    public float Way
    {
        get => Content.Offset.Y;
        set => Content.Offset = Content.Offset with { Y = Math.Clamp(value, 0, Math.Max(0, Content.Size.Y - ViewHeight)) };
    }

    CanvasRect Content => scroll.Content;
    float ViewHeight => scroll.Viewport.Size.Y;

    /// <param name="clicked">Called with the number of a corner whose button was tapped.</param>
    public void Init(Action<int> clicked)
    {
        for (int i = 0; i < buttons.Length; i++)
            buttons[i].Init(i, clicked);
        buttons[Now].SetOn();
        scroll.Changed += _ => Follow();
    }

    /// <summary>Shows a corner and its button, or takes both away.</summary>
    public void SetActive(int corner, bool isActive, bool isButtonActive) =>
        (corners[corner].Object.IsActiveSelf, buttons[corner].Object.IsActiveSelf) = (isActive, isButtonActive);

    public void Click(int corner) => buttons[corner].ClickAction();

    public void Light(int corner)
    {
        buttons[Now].SetOff();
        Now = corner;
        buttons[Now].SetOn();
    }

    /// <summary>Stands there at once.</summary>
    public void Place(int corner) => Place(corners[corner]);

    /// <summary>Glides there.</summary>
    public void MoveTo(int corner)
    {
        Light(corner);
        MoveTo(corners[corner], null);
    }

    /// <summary>Glides until something that stands in a corner is in the middle.</summary>
    public void MoveTo(CanvasRect target, Action? arrived)
    {
        move?.Stop();
        move = StartRoutine(Move(PlaceOf(target), arrived));
    }

    /// <summary>Lets something that stands in a corner be in the middle at once.</summary>
    public void Place(CanvasRect target)
    {
        move?.Stop();
        move = null;
        scroll.Stop();
        Way = PlaceOf(target);
    }

    /// <summary>How far the page is scrolled when this is shown: a corner from its top, what stands in one in the middle.</summary>
    float PlaceOf(CanvasRect target) => target.Parent == Content ? StartOf(target) - HeaderSpace : StartOf(target) + target.Size.Y / 2 - ViewHeight / 2;

    /// <summary>From the top of the page.</summary>
    float StartOf(CanvasRect rect)
    {
        float top = -rect.Rect.Top;
        for (var place = rect; place != Content; place = place.Parent!)
            top -= place.Object.LocalPosition.Y;
        return top;
    }

    IEnumerator<Wait> Move(float target, Action? arrived)
    {
        scroll.Stop();
        float start = Way;
        for (float elapsed = 0; elapsed < MoveTime; elapsed += Time.UnscaledDelta)
        {
            Way = start + (target - start) * Math.Clamp(elapsed / MoveTime, 0, 1);
            yield return Wait.NextFrame;
        }
        Way = target;
        move = null;
        arrived?.Invoke();
    }

    void Follow()
    {
        Director.I.Sound.ScrollOnValueChanged(scroll);
        if (move != null || Way < 0)
            return;
        int reached = 0;
        for (int i = 0; i < corners.Length; i++)
            if (corners[i].Object.IsActive && StartOf(corners[i]) < Way + ViewHeight / 2)
                reached = i;
        if (reached != Now)
            Light(reached);
        Moved?.Invoke();
    }
}
