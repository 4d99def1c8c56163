namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon in a list. Held, it opens all about the weapon.</summary>
public class WeaponButtonBase : CommonScrollButton
{
    [Field] protected WeaponIcon weaponIcon;

    public WeaponIcon WeaponIcon => weaponIcon;
    public UserWeaponData? UserWeapon { get; protected set; }
    public int IndexScroll { get; protected set; } = -1;

    public void Init(ScrollView? scroll) => throw new NotImplementedException();

    public virtual void SetWeaponData(UserWeaponData? userWeapon, int indexScroll) => throw new NotImplementedException();

    public void SetSelect(bool isActive) => throw new NotImplementedException();
}
