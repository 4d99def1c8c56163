/*
 * Adds up bought alliance boosts by type and target once, at construction, and hands the sums out
 * as factors to multiply with. A pair nobody bought gives 1, so callers need no check for missing
 * boosts.
 */
namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>What the alliance board adds in battle.</summary>
public sealed class BattleAllianceBoostData
{
    readonly Dictionary<(AllianceType, AllianceTarget), float> allianceBoostList = [];

    /// <summary>Of a player without any.</summary>
    public BattleAllianceBoostData() { }

    /// <param name="boosts">How often each was bought.</param>
    public BattleAllianceBoostData(IEnumerable<KeyValuePair<AllianceParameter, int>> boosts)
    {
        var rows = DataStore.AllianceBoost.LoadParameterMaster();
        // Ids without a row and rows of type Item are skipped. Boosts that share a type and target
        // add up: two at 0.05 and one at 0.1 make 0.2, which Rate turns into 1.2.
        foreach (var (parameter, count) in boosts)
            if (rows.Find(row => row.Id == parameter) is { Type: not AllianceType.Item } row)
                allianceBoostList[(row.Type, row.Target)] = allianceBoostList.GetValueOrDefault((row.Type, row.Target)) + row.Rate * count;
    }

    public BattleAllianceBoostData(IEnumerable<DeckAllianceBoostSlot> boosts)
        : this(boosts.Select(boost => KeyValuePair.Create(boost.AlianceBoostId, boost.AlianceBoostCount))) { }

    public float CharacterHitPointRate => Rate(AllianceType.HP, AllianceTarget.Character);
    public float CharacterAttackRate => Rate(AllianceType.Attack, AllianceTarget.Character);

    /// <summary>
    /// GetAllianceTarget casts by number, so both enums must keep equal values from LargeSword to
    /// Boomerang.
    /// </summary>
    public float GetAttackRate(WeaponType weaponType) => Rate(AllianceType.Attack, GetAllianceTarget(weaponType));

    /// <summary>Shields share with swords.</summary>
    public static AllianceTarget GetAllianceTarget(WeaponType weaponType) =>
        weaponType is >= WeaponType.LargeSword and <= WeaponType.Boomerang ? (AllianceTarget)weaponType : AllianceTarget.Sword;

    float Rate(AllianceType type, AllianceTarget target) => 1 + allianceBoostList.GetValueOrDefault((type, target));
}
