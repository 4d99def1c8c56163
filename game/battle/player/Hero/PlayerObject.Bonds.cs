/*
 * Tells which bond to show on the hero and how much of it is left. Bond takes the first that
 * holds, so a hero both shocked and slowed shows Shock, while a full time stop goes before the
 * shock.
 */
namespace Tessaron.Battle.Player;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define.Battle;

// What it can't do anything against. Only pictures ask.
public partial class PlayerObject
{
    /// <summary>The strongest, if there are several.</summary>
    public Bond Bond =>
        IsHide || IsDeath || IsDeadlyMotion ? default
        : ConditionManager.IsFreeze() ? new(BondKind.Freeze, ShareLeft(ConditionType.Freeze))
        : IsTimeStop && OwnTimeScale == 0 ? new(BondKind.TimeStop, TimeShareLeft)
        : ConditionManager.IsElectricShock() ? new(BondKind.Shock, ShareLeft(ConditionType.ElectricShock))
        : IsTimeStop ? new(BondKind.Slow, TimeShareLeft)
        : default;

    /// <summary>
    /// Null for a stopped or slowed hero, too.
    /// </summary>
    public override string? StandIn => Bond.Kind switch
    {
        BondKind.Freeze => nameof(BondKind.Freeze),
        BondKind.Shock => nameof(BondKind.Shock),
        _ => null,
    };

    /// <summary>
    /// 0 if no attack that keeps the time is found.
    /// </summary>
    float TimeShareLeft => FindTimeKeeper<FieldTimeSpecialAttackData>()?.ShareLeft ?? 0;

    float ShareLeft(ConditionType type) => ConditionManager.ConditionDataList[type].ShareLeft;
}
