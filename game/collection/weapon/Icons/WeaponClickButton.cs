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

    /// <summary>Shows what a weapon of the player would be in its next form, with the rings that it keeps.</summary>
    public void SetNextForm(UserWeaponData userWeapon, int nextId)
    {
        var next = userWeapon.At(1, 0);
        (next.WeaponId, next.IsNew) = (nextId, false);
        weaponIcon.SetWeapon(next);
        SetClick(() => WeaponBehaviourManager.I.OpenDetailsDialog(nextId, next.LimitBreak));
    }
}
