namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon that opens all about itself at a tap.</summary>
public class WeaponClickButton : CommonScrollButton
{
    [Field] protected WeaponIcon weaponIcon;

    public WeaponIcon WeaponIcon => weaponIcon;
    public bool IsInit { get; private set; }

    /// <param name="scroll">The list that takes drags.</param>
    public void Init(ScrollView? scroll)
    {
        if (IsInit)
            return;
        IsInit = true;
        SetScroll(scroll);
    }

    /// <summary>A placeholder can't be tapped.</summary>
    public virtual void SetWeaponData(UserWeaponData userWeapon)
    {
        weaponIcon.SetWeapon(userWeapon);
        IsEnable = !userWeapon.IsDummy;
        SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(userWeapon));
    }

    public virtual void SetWeaponData(WeaponData weaponData)
    {
        weaponIcon.SetWeapon(weaponData);
        SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(weaponData.Id));
    }
}
