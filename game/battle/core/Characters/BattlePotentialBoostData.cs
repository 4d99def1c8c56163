/*
 * Looks up the value of each potential by its level at construction and offers it as a multiplier
 * or, where noted, as an amount to add. The table starts with 0 for the types that count in
 * battle, so the properties can index it without a check even when the player has none.
 */
namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>What the player's potentials add in battle.</summary>
public sealed class BattlePotentialBoostData
{
    /// <summary>Of all that count in battle.</summary>
    readonly Dictionary<PotentialBoostType, float> potentialBoostList = Enum.GetValues<PotentialBoostType>()
        .Where(type => type is not (PotentialBoostType.None or PotentialBoostType.OfflineRewardsUp))
        .ToDictionary(type => type, _ => 0f);

    /// <summary>Of a player without any.</summary>
    public BattlePotentialBoostData() { }

    public BattlePotentialBoostData(IEnumerable<UserPotentialBoostData> boosts) : this(boosts.Select(boost => (boost.Id, boost.Level))) { }

    public BattlePotentialBoostData(IEnumerable<DeckPotentialBoostSlot> boosts)
        : this(boosts.Select(boost => (boost.PotentialBoostId, boost.PotentialBoostLevel))) { }

    /// <summary>
    /// Both public constructors with boosts reduce them to pairs of type and level and end here;
    /// the table is already filled with zeros by then.
    /// </summary>
    BattlePotentialBoostData(IEnumerable<(int Type, int Level)> boosts)
    {
        var rows = DataStore.PotentialBoost.LoadStatusMaster();
        // The level picks the row and the type picks the value in it. Types outside the table are
        // skipped, and a level without a row counts as 0. A type listed twice keeps its last
        // value; nothing is added up.
        foreach (var (type, level) in boosts)
            if (potentialBoostList.ContainsKey((PotentialBoostType)type))
                potentialBoostList[(PotentialBoostType)type] = rows.Find(row => row.Level == level)?.ValueOf((PotentialBoostType)type) ?? 0;
    }

    public float LifePotentialBoost => Rate(PotentialBoostType.LifeUp);
    public float AttackPotentialBoost => Rate(PotentialBoostType.AttackUp);
    public float WeaponAttackPotentialBoost => Rate(PotentialBoostType.WeaponAttackUp);

    /// <summary>Added, like the next two that say so.</summary>
    public float AttackRangePotentialBoost => potentialBoostList[PotentialBoostType.AttackRangeUp] * 0.1f * 0.5f;

    public float LuckPotentialBoost => Rate(PotentialBoostType.LuckUp);
    public float RecoveryAmountPotentialBoost => Rate(PotentialBoostType.RecoveryAmountUp);

    /// <summary>Added.</summary>
    public float AvoidancePotentialBoost => potentialBoostList[PotentialBoostType.AvoidanceUp] / 100;

    public float DropMoneyPotentialBoost => Rate(PotentialBoostType.DropMoneyUp);

    /// <summary>Added.</summary>
    public float TreasureAppearancePotentialBoost => potentialBoostList[PotentialBoostType.TreasureAppearance] / 100;

    /// <summary>
    /// Values are percentages: 25 gives 1.25, and 0 leaves the multiplied number unchanged.
    /// </summary>
    float Rate(PotentialBoostType type) => 1 + potentialBoostList[type] / 100;
}
