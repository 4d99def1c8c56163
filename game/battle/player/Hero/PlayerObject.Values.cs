namespace Tessaron.Battle.Player;

using System.Diagnostics;
using Tessaron.Battle.Weapon;

// What it is worth. Everything is worked out when somebody asks.
public partial class PlayerObject
{
    const int BattleLevelUpExpInterval = 30;

    /// <summary>Percent that each level of the battle adds.</summary>
    const int BattleLevelStatusUpRate = 5;

    const float LargestAvoidance = 0.5f, CriticalByLuck = 0.03f, AvoidanceByLuck = 0.02f, SameAttributeRate = 1.1f;

    /// <summary>Raised with the old and the new level.</summary>
    public event Action<int, int>? OnBattleLevelUpCallback;

    public float GettingExperiencePoint { get; protected set; }
    public int BattleLevel => LevelsGained + 1;

    /// <summary>Before it is rounded down.</summary>
    public float UnFloorMaxHitPoint => Math.Max(
        1,
        CharacterData.MaxHitPoint * PotentialBoostData.LifePotentialBoost * AlianceBoostData.CharacterHitPointRate * RateByBattleLevel
        * AbilityManager.GetHitPointRate() * BuffManager.GetMaxHitPointBuff());

    public int MaxHitPoint => (int)UnFloorMaxHitPoint;
    public int NowHitPoint => MaxHitPoint - receiveDamage;
    public virtual bool IsAlive => receiveDamage < MaxHitPoint;

    public float Attack =>
        CharacterData.Attack * PotentialBoostData.AttackPotentialBoost * AlianceBoostData.CharacterAttackRate * RateByBattleLevel
        * BuffManager.GetAttackBuff() * ConditionManager.GetBleedingRate();

    public float Defense => (CharacterData.Defense + AbilityManager.GetDefence()) * BuffManager.GetDefenseBuff();
    public float Luck => CharacterData.Luck * PotentialBoostData.LuckPotentialBoost;
    public float CriticalRate => Luck * CriticalByLuck + BuffManager.GetCriticalBuff();

    /// <summary>The chance that a hit misses it. Asking uses special attacks, as <see cref="Ability.AbilityManager"/> tells.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Avoidance => AbilityManager.IsHypersense(out float rate) ? rate : Math.Min(
        LargestAvoidance,
        Luck * AvoidanceByLuck + AbilityManager.GetAvoidanceRate() + PotentialBoostData.AvoidancePotentialBoost + BuffManager.GetAvoidanceBuff());

    public float RecoveryAmountRate => AbilityManager.GetRecoveryAmountRate() * PotentialBoostData.RecoveryAmountPotentialBoost;

    /// <summary>How far its weapons find somebody.</summary>
    public float Distance => CharacterData.Distance + PotentialBoostData.AttackRangePotentialBoost;

    int LevelsGained => (int)(GettingExperiencePoint / BattleLevelUpExpInterval);

    /// <summary>What the levels of the battle make of hit points and attack.</summary>
    public float RateByBattleLevel => 1 + LevelsGained * BattleLevelStatusUpRate / 100f;

    public float GetHitPointRate() => (float)NowHitPoint / MaxHitPoint;

    /// <summary>The factor of a carried weapon's attack.</summary>
    public float WeaponAttackRate(PlayerWeaponData weapon)
    {
        float rate = PotentialBoostData.WeaponAttackPotentialBoost * AlianceBoostData.GetAttackRate(weapon.WeaponType) * BuffManager.GetAttackBuff();
        return CharacterData.Attribute == weapon.Attribute ? rate * SameAttributeRate : rate;
    }

    public virtual void PutExperiencePoint(float experiencePoint)
    {
        PlaySe(Define.SeDefine.GettingGoldAndExp);
        int before = BattleLevel;
        GettingExperiencePoint += experiencePoint;
        if (BattleLevel != before)
            OnBattleLevelUpCallback?.Invoke(before, BattleLevel);
    }
}
