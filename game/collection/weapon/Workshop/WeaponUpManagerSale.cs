namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Its wheel also offers the weapons that are only there to be sold.</summary>
public class WeaponUpManagerSale : WeaponUpManager
{
    const int SalePriceDedicatedWeaponNumber = 1;

    public override void Init(IReadOnlyList<SeDefine> seList)
    {
        base.Init(seList);
        AddTypeTag(SalePriceDedicatedWeaponNumber, IsSalePriceDedicatedTerms, 5);
    }

    static bool IsSalePriceDedicatedTerms(UserWeaponData weapon) => WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId).IsSalePriceDedicated;
}
