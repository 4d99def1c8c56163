namespace Tessaron.Battle.Ability;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;

/// <summary>
/// What the skills and special attacks of one owner add up to. Asking costs: a special attack with few uses loses one at each
/// question about it, so ask once for each decision and always in the same order, never for a display.
/// </summary>
// To come: every answer, and the glow of those who can't be hurt. Now nobody has any abilities.
public sealed partial class AbilityManager
{
    /// <summary>Of those who have none.</summary>
    public static AbilityManager NoneData { get; } = new();

    public SkillManager? SkillManager { get; private set; }
    public SpecialAttackManager? SpecialAttackManager { get; private set; }

    /// <summary>Whether the last chance of this battle is used up.</summary>
    public bool IsSkillRevival { get; private set; }

    public EffectController? InvincebleEffect { get; private set; }

    public void Initialize(SkillManager skillManager, MagicSkillTarget magicSkillTarget, SpecialAttackManager specialAttackManager)
    {
        (SkillManager, SpecialAttackManager) = (skillManager, specialAttackManager);
        skillManager.Initialize(magicSkillTarget, specialAttackManager);
    }

    public void SetSkillManager(SkillManager skillManager) => SkillManager = skillManager;
    public void SetSpecialAttackManager(SpecialAttackManager specialAttackManager) => SpecialAttackManager = specialAttackManager;
    public void SetSoldierUnit(ISoldierUnit soldierUnit) { }
    public void SetSkillRevival(bool isSkillRevival) => IsSkillRevival = isSkillRevival;

    /// <summary>To be called in each step with the owner's own seconds.</summary>
    public void Update(float deltaTime) { }

    public void Clear() { }

    /// <summary>What further hits of other elements keep: hearts and death bombs.</summary>
    public AbilityManager GetAdditionAttack() => new();

    public bool IsInvincible() => false;
    public float GetHitPointRate() => 1;
    public float GetAttackRate() => 1;
    public bool IsAttributeMerit(out float rate) => No(out rate, 1);
    public float GetEnemyTypeBaneRate(Type type) => 1;
    public float GetMagikSkillAttributeRate(Attribute attribute) => 1;
    public bool IsCritical(float criticalRate, BattleRandom random) => BattleUtility.IsProbability(criticalRate, random);
    public bool IsKillShot(BattleRandom random) => false;
    public bool IsLifeSteal(BattleRandom random, out float recoveryRate) => No(out recoveryRate);
    public bool IsSparkShot(out float damageRate, out float range) => No(out damageRate) | No(out range);
    public bool IsExplosion(out float damageRate, out float range) => No(out damageRate) | No(out range);
    public bool IsAdditionalAttack(Attribute attribute, out float damageRate) => No(out damageRate);

    public bool IsPoisonCondition(BattleRandom random, out float time, out float damageRate) => No(out time) | No(out damageRate);
    public bool IsElectricCondition(BattleRandom random, out float time) => No(out time);
    public bool IsFreezeCondition(BattleRandom random, out float time) => No(out time);
    public bool IsBleedingCondition(BattleRandom random, out float time, out float downRate) => No(out time) | No(out downRate);

    public bool IsNormalDeathBomb(out float range, out float damageRate) => No(out range) | No(out damageRate);
    public bool IsPoisonDeathBomb(out float range, out float occurrenceRate, out float time, out float damageRate) =>
        No(out range) | No(out occurrenceRate) | No(out time) | No(out damageRate);
    public bool IsElectricDeathBomb(out float range, out float occurrenceRate, out float time) => No(out range) | No(out occurrenceRate) | No(out time);
    public bool IsFreezeDeathBomb(out float range, out float occurrenceRate, out float time) => No(out range) | No(out occurrenceRate) | No(out time);
    public bool IsBleedingDeathBomb(out float range, out float occurrenceRate, out float time, out float downRate) =>
        No(out range) | No(out occurrenceRate) | No(out time) | No(out downRate);

    public bool IsWaitReset() => false;
    public int GetWayCount() => 0;
    public int GetMultiCount() => 0;
    public int GetChainCount() => 0;
    public int GetEnemyIgnoreCount() => 0;
    public int GetWallReflectionCount() => 0;
    public int GetContinuousAttackCount() => 0;
    public float GetAttackRangeRate() => 1;
    public float GetWaitShorteningRate() => 1;
    public float GetAttackDistance() => 0;
    public float GetWeaponSizeRate() => 1;
    public float GetWeaponRotationSpeedRate() => 1;
    public float GetAttackSpeedRate() => 1;

    public float GetMoveSpeedRate() => 1;
    public int GetJumpCount() => 0;
    public bool IsInfiniteJump() => false;
    public float GetDefence() => 0;
    public float GetAvoidanceRate() => 0;
    public bool IsHypersense(out float rate) => No(out rate);
    public float GetRecoveryAmountRate() => 1;
    public float AddComboTime() => 0;
    public bool IsPossibleLastChance() => false;

    /// <summary>Uses it up.</summary>
    public bool LastChance() => false;

    public float GetCharacterSizeRate() => 1;
    public float GetEnemyAttackSlow() => 1;
    public bool IsSlow(out float rate) => No(out rate, 1);
    public bool IsTimeStop() => false;
    public bool IsShadowShift() => false;
    public bool IsMovementAttack() => false;
    public bool IsWarpMove() => false;
    public void SetWarpPosition(Vector2 position) { }

    /// <summary>One record for each weapon wanted, so an id may stand there more than once.</summary>
    public void GetExceptionalWeapon(List<ExceptionalWeaponData> wanted) => wanted.Clear();

    static bool No(out float value, float neutral = 0)
    {
        value = neutral;
        return false;
    }
}
