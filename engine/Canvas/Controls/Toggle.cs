namespace Tessaron.Engine;

/// <summary>Can be on or off. Below a <see cref="ToggleGroup"/> only one is on at a time.</summary>
public class Toggle : Control, IClickable
{
    bool isOn;

    /// <summary>Seen only while it is on, or only while it is off.</summary>
    public SceneObject? OnLook, OffLook;

    /// <summary>Calls <see cref="Changed"/> when it really changes.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            if (IsBeingFilled)
                return;
            ShowState();
            Group?.Follow(this);
            Changed?.Invoke(value);
        }
    }

    public Action<bool>? Changed { get; set; }

    ToggleGroup? Group => Object.GetAbove<ToggleGroup>();

    /// <summary>Neither calls <see cref="Changed"/> nor switches others off.</summary>
    public void SetQuietly(bool isOn)
    {
        this.isOn = isOn;
        ShowState();
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable && !(isOn && Group is { AllowsNone: false }))
            IsOn = !isOn;
    }

    protected internal override void ShowState()
    {
        base.ShowState();
        if (OnLook.IsAlive())
            OnLook.IsActiveSelf = isOn;
        if (OffLook.IsAlive())
            OffLook.IsActiveSelf = !isOn;
    }
}
