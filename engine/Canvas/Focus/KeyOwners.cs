namespace Tessaron.Engine;

/// <summary>Buttons with keys of their own, which work wherever the focus is, and without any.</summary>
sealed class KeyOwners(KeyFinger finger)
{
    readonly List<Control> all = [];
    bool areCapsOld;
    int deviceChanges;

    /// <summary>Whether Escape presses what wears its cap.</summary>
    public bool LeadsBack
    {
        get;
        set => (field, areCapsOld) = (value, true);
    } = true;

    /// <summary>Also tells that the key of a button has changed.</summary>
    public void Add(Control owner)
    {
        bool wasOwner = all.Remove(owner);
        if (owner.Key == Key.None)
        {
            if (wasOwner)
                KeyCap.Show(owner);
            return;
        }
        all.Add(owner);
        areCapsOld |= owner.Key != Key.Enter;
    }

    public void Remove(Control owner) => all.Remove(owner);

    /// <summary>Once a frame: they wear their caps while somebody plays with keys.</summary>
    public void ShowCaps()
    {
        if (!areCapsOld && deviceChanges == Input.DeviceChanges)
            return;
        (areCapsOld, deviceChanges) = (false, Input.DeviceChanges);
        foreach (var owner in all)
            if (owner.Key != Key.Enter)
                KeyCap.Show(owner);
    }

    /// <summary>Whether the player has just pressed one of them. Enter and Escape have rules of their own.</summary>
    public bool Press()
    {
        for (int i = all.Count - 1; i >= 0; i--)
            if (all[i].Key is not (Key.Enter or Key.Escape) && IsAsked(all[i].Key) && finger.Press(all[i].Object, all[i].Key))
                return true;
        return false;
    }

    /// <summary>False when no way back can be pressed.</summary>
    public bool PressBack() =>
        all.FindLast(static owner => owner.Key == Key.Escape && KeyTarget.FindPoint(owner.Object) != null) is { } back && finger.Press(back.Object, Key.Escape);

    /// <summary>E takes what is on offer while somebody is steered; so does Enter, for which no focus waits there.</summary>
    static bool IsAsked(Key key) => Input.IsPressed(key) || key == Key.E && Input.IsPressed(Key.Enter) && SteeringField.IsOpen;
}
