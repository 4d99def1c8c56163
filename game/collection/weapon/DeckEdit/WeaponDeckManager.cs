namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What is chosen while a deck is edited.</summary>
public class WeaponDeckManager : SingletonComponent<WeaponDeckManager>
{
    [Field] WeaponStockDeck weaponStock;

    public WeaponStockDeck Stock => weaponStock;
    public SelectedWeapon<WeaponButtonDeck, WeaponButtonStockDeck> SelectWeapon { get; } = new();

    /// <summary>The place that offers to be emptied, with the weapon for which it does.</summary>
    public WeaponButtonDeck? RemoveWeaponButton { get; private set; }
    public UserWeaponData? RemoveWeaponData { get; private set; }

    public void SetRemoveWeapon(WeaponButtonDeck weaponButton) => (RemoveWeaponButton, RemoveWeaponData) = (weaponButton, weaponButton.UserWeapon);

    public void ClearRemoveWeapon() => (RemoveWeaponButton, RemoveWeaponData) = (null, null);
}
