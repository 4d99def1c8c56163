namespace Tessaron.Pvp.Item;

using System.Numerics;
using Tessaron.Battle.Item;
using Tessaron.Define.Pvp;

/// <summary>All that can be picked up in a match.</summary>
public class PvpItemManager : BaseItemManager
{
    public PvpWeaponOrb pvpWeaponOrb;
    public PvpBuffItemObject pvpBuffItemObject;
    public TechnicalAttackRecoveryObject technicalAttackRecoveryObject;
    public PvpGatheringItemObject technicalAttackPointObject;

    public PvpWeaponOrb GeneratePvpWeaponOrb() => ItemInstantiate(pvpWeaponOrb);

    public PvpBuffItemObject GeneratePvpBuffItemObject() => ItemInstantiate(pvpBuffItemObject);

    public TechnicalAttackRecoveryObject GenerateTechnicalAttackRecoveryObject() => ItemInstantiate(technicalAttackRecoveryObject);

    public PvpGatheringItemObject TechnicalAttackPointObject() => ItemInstantiate(technicalAttackPointObject);

    /// <summary>Of two that are as near, the later one.</summary>
    /// <param name="members">Those for whom it may be; what is for nobody in particular always counts.</param>
    public ItemObject? GetNearItemInRange(Vector2 position, MemberType members, float range, Func<ItemObject, bool>? terms = null)
    {
        ItemObject? nearest = null;
        foreach (var item in itemObjectList)
            if (item.IsActive && item.Object.IsActive && (item is not IPvpMode mode || PvpDefine.IsMember(members, mode.MemberType)) && terms?.Invoke(item) != false
                && Vector2.Distance(item.Center, position) is var distance && distance <= range)
                (nearest, range) = (item, distance);
        return nearest;
    }
}
