namespace Tessaron.Engine;

/// <summary>Does something when it is clicked. An <see cref="Engine.Animator"/> beside it with the states "Button" makes it sink and spring back.</summary>
public class Button : Control, IClickable
{
    public Action? Clicked { get; set; }

    protected Animator? Animator { get; private set; }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsUsable)
            return;
        SpringBack();
        Clicked?.Invoke();
    }

    protected internal override void OnCreated() => Animator = Get<Animator>();

    protected void SpringBack() => Animator?.SetTrigger("trgClick");

    protected internal override void ShowState()
    {
        base.ShowState();
        Animator?.SetBool("isDown", State == ControlState.Pressed);
        Animator?.SetBool("isOver", State == ControlState.Highlighted);
    }
}
