namespace Tessaron.Engine;

/// <summary>Does something when it is clicked. An <see cref="Animator"/> beside it with the states "Button" makes it sink and spring back.</summary>
public class Button : Control, IClickable
{
    Animator? animator;

    public Action? Clicked { get; set; }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        animator?.SetTrigger("trgClick");
        Clicked?.Invoke();
    }

    protected internal override void OnCreated() => animator = Get<Animator>();

    protected override void ShowState()
    {
        base.ShowState();
        animator?.SetBool("isDown", State == ControlState.Pressed);
    }
}
