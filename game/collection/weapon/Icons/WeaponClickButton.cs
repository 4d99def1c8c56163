namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon that opens all about itself at a tap.</summary>
public class WeaponClickButton : CommonScrollButton
{
    [Field] protected WeaponIcon weaponIcon;

    public bool IsInit { get; private set; }

    public void Init(ScrollView? scroll) => throw new NotImplementedException();

    public virtual void SetWeaponData(UserWeaponData userWeapon) => throw new NotImplementedException();

    public virtual void SetWeaponData(WeaponData weaponData) => throw new NotImplementedException();
}
