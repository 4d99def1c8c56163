namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>
/// The one weapon that is chosen on a screen, among those that are set or among those in stock. Lists use their buttons again
/// for other weapons, so a remembered button may show another one by now.
/// </summary>
/// <typeparam name="T">The buttons of what is set: places of a deck, or what a weapon is fed with.</typeparam>
/// <typeparam name="U">The buttons of the stock.</typeparam>
public sealed class SelectedWeapon<T, U> where T : WeaponButtonBase where U : WeaponButtonBase
{
    Action<WeaponButtonBase>? infoChangeCallback;
    Action? infoClearCallback;

    /// <summary>At most one of the two buttons is there.</summary>
    public T? SetWeapon { get; private set; }
    public U? StockWeapon { get; private set; }

    public UserWeaponData? UserWeapon { get; private set; }

    /// <summary>Its place in its list.</summary>
    public int ScrollIndex { get; private set; }

    WeaponButtonBase? Button => (WeaponButtonBase?)SetWeapon ?? StockWeapon;

    public void SetInfoCallback(Action<WeaponButtonBase>? infoChangeCallback, Action? infoClearCallback) =>
        (this.infoChangeCallback, this.infoClearCallback) = (infoChangeCallback, infoClearCallback);

    public void SetSelect(T button)
    {
        Unmark();
        (SetWeapon, StockWeapon) = (button, null);
        Select(button);
    }

    public void SetSelect(U button)
    {
        Unmark();
        (SetWeapon, StockWeapon) = (null, button);
        Select(button);
    }

    public void ClearSelected()
    {
        if (UserWeapon == null)
            return;
        Unmark();
        infoClearCallback?.Invoke();
        (SetWeapon, StockWeapon, UserWeapon) = (null, null, null);
    }

    /// <summary>A list has filled the button anew.</summary>
    public void SetSelectedWeapon(WeaponButtonBase button)
    {
        if (button == Button)
            button.SetSelect(CheckSelected());
    }

    /// <summary>Whether the button still shows the chosen weapon.</summary>
    public bool CheckSelected() => Button is { } button && button.UserWeapon == UserWeapon;

    public bool IsSet() => SetWeapon != null;

    public bool IsStock() => StockWeapon != null;

    /// <summary>Something must be chosen.</summary>
    public WeaponType GetWeaponType() => WeaponBehaviourManager.I.GetWeapon(UserWeapon!.WeaponId).WeaponType;

    void Unmark() => Button?.SetSelect(false);

    /// <summary>A button without a weapon leaves the last one chosen.</summary>
    void Select(WeaponButtonBase button)
    {
        if (button.UserWeapon == null)
            return;
        (UserWeapon, ScrollIndex) = (button.UserWeapon, button.IndexScroll);
        button.SetSelect(true);
        infoChangeCallback?.Invoke(button);
    }
}
