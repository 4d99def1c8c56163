/*
 * Adds one tag to the wheel of the shared manager, which narrows the stock to weapons marked
 * IsExperienceDedicated.
 */
namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Its wheel also offers the weapons that are only food.</summary>
public class WeaponUpManagerPowerUp : WeaponUpManager
{
    const int ExperienceDedicatedWeaponNumber = 1;

    public override void Init(IReadOnlyList<SeDefine> seList)
    {
        // Must come first: it fills the stock, whose WeaponList AddTypeTag passes to the wheel.
        base.Init(seList);
        AddTypeTag(ExperienceDedicatedWeaponNumber, IsExperienceDedicatedTerms, 4);
    }

    static bool IsExperienceDedicatedTerms(UserWeaponData weapon) => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).IsExperienceDedicated;
}
