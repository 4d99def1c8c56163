namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A button in a list: a finger that begins to drag moves the list and clicks nothing. Without another order it is that around it.</summary>
public class CommonScrollButton : CommonButton, IDraggable
{
    [Field] protected ScrollView? scroll;

    bool isScroll, isBreak;

    public bool IsScrollEnable { get; set; } = true;

    public ScrollView? Scroll => scroll;

    /// <summary>Whoever follows the finger in its place; null for nobody.</summary>
    protected virtual IDraggable? DragTarget => scroll.IsAlive() ? scroll : null;

    protected override bool IsDragging => isScroll;

    bool HandsOn => IsScrollEnable && DragTarget != null;

    public virtual void SetScroll(ScrollView? view) => scroll = view;

    public virtual void OnInitializePotentialDrag(PointerEvent pointer)
    {
        if (HandsOn)
            DragTarget!.OnInitializePotentialDrag(pointer);
    }

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (!HandsOn)
            return;
        OnPointerExit(pointer);
        (isScroll, isBreak) = (true, false);
        DragTarget!.OnBeginDrag(pointer);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (HandsOn && !isBreak)
            DragTarget!.OnDrag(pointer);
    }

    public virtual void OnEndDrag(PointerEvent pointer) => LetGo(pointer);

    /// <summary>The list waits meanwhile: a button whose row has left it would act for another entry.</summary>
    protected override IEnumerator<Wait> OnClickRoutine()
    {
        for (var click = base.OnClickRoutine(); click.MoveNext();)
        {
            scroll.Alive()?.Stop();
            yield return click.Current;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        scroll ??= Object.GetAbove<ScrollView>();
    }

    protected override void OnFocus(bool focused) => BreakOff();

    protected override void OnPause(bool paused) => BreakOff();

    /// <summary>Nobody tells it any more that the drag has ended, as in a row that shows another entry now.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        BreakOff();
        LetGo(new());
    }

    void LetGo(PointerEvent pointer)
    {
        if (!isScroll)
            return;
        isScroll = false;
        DragTarget?.OnEndDrag(pointer);
    }

    /// <summary>What is left of the gesture does nothing.</summary>
    void BreakOff()
    {
        OnPointerExit(new());
        isBreak = true;
    }
}
