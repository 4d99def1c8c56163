/*
 * Gives the numbers by which weapons circle, wait, reach and strike, and lists the extra weapons
 * that special attacks call up. Counts are 0 and rates 1 when nothing applies, so callers can use
 * them without asking first whether an ability is there.
 */
namespace Tessaron.Battle.Ability;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

// How weapons circle and attack.
public sealed partial class AbilityManager
{
    const int MaxContinuousAttackCount = 3;

    /// <summary>Tables give distances in twentieths of a unit.</summary>
    const float DistanceUnit = 0.1f * 0.5f;

    public bool IsWaitReset() => Has(SpecialAttackType.WaitReset);
    /// <summary>
    /// Count cuts each source to a whole number before adding, so 0.6 and 0.6 give 0, not 1.
    /// </summary>
    public int GetWayCount() => Count(SpecialAttackType.WayUp, SkillType.WayUp);
    public int GetMultiCount() => Count(SpecialAttackType.MultiAttack, SkillType.MultiAttack);
    public int GetChainCount() => Count(SpecialAttackType.ChainAttack, SkillType.ChainAttack);
    public int GetEnemyIgnoreCount() => (int)Skill(SkillType.EnemyIgnore);
    public int GetWallReflectionCount() => (int)Skill(SkillType.WallReflection);

    /// <summary>
    /// The limit holds for both sources together: 2 and 2 give 3.
    /// </summary>
    public int GetContinuousAttackCount() =>
        Math.Min(Count(SpecialAttackType.ContinuousAttack, SkillType.ContinuousAttack), MaxContinuousAttackCount);

    public float GetAttackRangeRate() => Rate(SkillType.AttackRangeUp);

    /// <summary>
    /// Shares of the wait are taken off together: 0.5 and a skill of 70 would leave -0.2, so 0 is
    /// the floor and a wait never turns negative.
    /// </summary>
    public float GetWaitShorteningRate() =>
        Math.Max(1 - (Sum(SpecialAttackType.WaitShortening) + Skill(SkillType.WaitShortening) / 100), 0);

    /// <summary>Added to how far a weapon finds somebody.</summary>
    public float GetAttackDistance() => Sum(SpecialAttackType.AttackDistanceUp) * DistanceUnit + Skill(SkillType.AttackDistanceUp) * DistanceUnit;

    public float GetWeaponSizeRate() => Rate(SpecialAttackType.WeaponSize, SkillType.SizeUp);
    public float GetWeaponRotationSpeedRate() => 1 + Sum(SpecialAttackType.WeaponRotationSpeed);
    public float GetAttackSpeedRate() => Rate(SpecialAttackType.AttackSpeedUp, SkillType.AttackSpeedUp);

    /// <summary>One record for each weapon wanted, so an id may stand there more than once.</summary>
    public void GetExceptionalWeapon(List<ExceptionalWeaponData> wanted)
    {
        // Not below 0, so it replaces the attack of the weapon called up.
        const int summonedAttack = 9999;
        // Emptied before the early return, so that no weapons of an earlier question stay in the
        // caller's list.
        wanted.Clear();
        if (SpecialAttackManager == null || !SpecialAttackManager.TotalInvoke<ExceptionalWeaponSpecialAttackData>(SpecialAttackType.IroncladShield, true, out var values))
            return;
        foreach (var value in values)
            for (int i = 0; i < value.Count; i++)
                wanted.Add(new(value.Id, summonedAttack));
    }
}
