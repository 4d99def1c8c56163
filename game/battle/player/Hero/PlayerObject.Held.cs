/*
 * Picks the one hindrance to show by testing them from strongest to weakest, and pairs its kind
 * with the share of its time that is left.
 */
namespace Tessaron.Battle.Player;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

// What it can't do anything against. Only pictures ask.
public partial class PlayerObject
{
    /// <summary>The strongest, if there are several.</summary>
    public Held Held =>
        IsHide || IsDeath || IsDeadlyMotion ? default
        : ConditionManager.IsFreeze() ? new(HeldKind.Freeze, ShareLeft(ConditionType.Freeze))
        : IsTimeStop && OwnTimeScale == 0 ? new(HeldKind.TimeStop, TimeShareLeft)
        : ConditionManager.IsElectricShock() ? new(HeldKind.Shock, ShareLeft(ConditionType.ElectricShock))
        : IsTimeStop ? new(HeldKind.Slow, TimeShareLeft)
        : default;

    /// <summary>
    /// A freeze is tested before a shock, so with both this is Freeze; a time stop or a slowdown
    /// gives null.
    /// </summary>
    public override string? StandIn => Held.Kind switch
    {
        HeldKind.Freeze => nameof(HeldKind.Freeze),
        HeldKind.Shock => nameof(HeldKind.Shock),
        _ => null,
    };

    float TimeShareLeft => FindTimeKeeper<FieldTimeSpecialAttackData>()?.ShareLeft ?? 0;

    float ShareLeft(ConditionType type) => ConditionManager.ConditionDataList[type].ShareLeft;
}
