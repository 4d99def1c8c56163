namespace Tessaron.Engine;

/// <summary>Something that the player operates with a finger. It looks pressed, chosen or of no use by itself.</summary>
public abstract class Control : Component, IPressable
{
    ControlColors colors = ControlColors.Usual;
    bool isUsable = true, isOver, isHeld;

    /// <summary>The picture that is coloured by the control's state.</summary>
    public Widget? Picture;

    /// <summary>Seen only while the control is of no use, such as a picture in stone over the usual one.</summary>
    public SceneObject? DisabledLook;

    /// <summary>
    /// Does the same as a tap. <see cref="Key.Enter"/> belongs to the one thing to do on a screen: there the focus of the keys begins.
    /// <see cref="Key.Escape"/> is only shown, since it goes back by itself.
    /// </summary>
    public Key Key
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                KeyFocus.Add(this);
        }
    }

    /// <summary>One of several choices, such as a card: it is taken up as soon as the focus comes to it, and Enter goes on.</summary>
    public bool IsChoice;

    /// <summary>What a long press does; null for nothing.</summary>
    public virtual Action? Held => null;

    /// <summary>The focus begins there, though it takes something from the player: keys press it only when it has been seen for a moment.</summary>
    public bool Costs;

    /// <summary>The focus never begins there by itself.</summary>
    public bool IsAside;

    /// <summary>What the focus draws its line around, if it isn't the control itself.</summary>
    public SceneObject? Shape;

    /// <summary>The one that was used last; what is typed goes to it if it is a text field.</summary>
    public static Control? Selected { get; private set; }

    /// <summary>Whether it reacts at all.</summary>
    public bool IsUsable
    {
        get => isUsable;
        set
        {
            isUsable = value;
            ShowState();
        }
    }

    public ControlColors Colors
    {
        get => colors;
        set
        {
            colors = value;
            ShowState();
        }
    }

    public ControlState State =>
        !isUsable ? ControlState.Disabled
        : isHeld && isOver ? ControlState.Pressed
        : isOver || KeyFocus.Current == Object ? ControlState.Highlighted
        : Selected == this ? ControlState.Selected
        : ControlState.Normal;

    /// <summary>Makes it the selected one; null selects nothing.</summary>
    public static void Select(Control? control)
    {
        if (control is { IsUsable: false })
            control = null;
        var previous = Selected;
        if (previous == control)
            return;
        Selected = control;
        if (previous.IsAlive())
            previous.SelectionChanged(false);
        if (Selected == control)
            control?.SelectionChanged(true);
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isOver = true;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isOver = false;
        ShowState();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        isHeld = true;
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isHeld = false;
        ShowState();
    }

    protected internal override void OnEnabled()
    {
        ShowState();
        KeyFocus.Add(this);
    }

    protected internal override void OnDisabled()
    {
        KeyFocus.Remove(this);
        isOver = isHeld = false;
        if (Selected == this)
            Select(null);
    }

    /// <summary>What takes no tap because it is chosen already needn't look as if it were of no use.</summary>
    protected virtual bool LooksDisabled => !isUsable;

    /// <summary>While a template fills its fields nobody is told about them.</summary>
    protected bool IsBeingFilled => Object.IsBuilding;

    /// <summary>It was selected, or something else was.</summary>
    protected virtual void OnSelected(bool selected) { }

    protected internal virtual void ShowState()
    {
        var state = State;
        if (Picture.IsAlive())
            Picture.Color = colors.At(state);
        if (DisabledLook.IsAlive())
            DisabledLook.IsActiveSelf = LooksDisabled;
    }

    internal static void Reset() => Selected = null;

    void SelectionChanged(bool selected)
    {
        OnSelected(selected);
        ShowState();
    }
}
