namespace Tessaron.Weapon;

/// <summary>The player's weapons beside the deck that is edited.</summary>
public class WeaponStockDeck : WeaponStock<WeaponButtonStockDeck>
{
    /// <param name="infoChangeCallback">Fills a button for a place of the list.</param>
    /// <param name="buttonInitCallback">Gets each button that is made.</param>
    /// <param name="sortCallback">Called when the list has another order or other weapons.</param>
    public void Init(Action<WeaponButtonStockDeck, int>? infoChangeCallback, Action<WeaponButtonStockDeck>? buttonInitCallback, Action? sortCallback)
    {
        (InfoChangeCallback, ButtonInitCallback, SortCallback) = (infoChangeCallback, buttonInitCallback, sortCallback);
        Prepare();
    }

    protected override void ClearSelected()
    {
        if (WeaponDeckManager.I.SelectWeapon is { } selected && selected.IsStock())
            selected.ClearSelected();
    }

    protected override void SetSelectedWeapon(WeaponButtonStockDeck button) => WeaponDeckManager.I.SelectWeapon.SetSelectedWeapon(button);
}
