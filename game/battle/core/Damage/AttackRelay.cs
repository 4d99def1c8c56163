namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>One hit on its way from whoever hits to whoever is hit, and what came of it.</summary>
// To come: the damage on heroes and enemies, and what a hit sets off.
public sealed partial class AttackRelay
{
    public const float Critical = 2;
    public const float AttributeAdvantageRate = 2;
    public const float AttributeDisadvantageRate = 0.5f;

    readonly bool isConditionAttack;

    public AttackRelay(IAttackerUnit attackerUnit) => AttackerUnit = attackerUnit;

    public AttackRelay(IAttackerUnit attackerUnit, AttackerType targetType, float damage, Attribute attribute, AbilityManager? abilityManager, float force)
        : this(attackerUnit)
    {
        (TargetType, Damage, Attribute, Force) = (targetType, damage, attribute, force);
        AbilityManager = abilityManager ?? AbilityManager.NoneData;
    }

    /// <summary>Brings a condition; without damage and force it does nothing else.</summary>
    public AttackRelay(IAttackerUnit attackerUnit, ConditionData conditionData, float damage, float force) : this(attackerUnit)
    {
        (Damage, Force, isConditionAttack) = (damage, force, true);
        ConditionDataList.Add(conditionData);
    }

    public IAttackerUnit AttackerUnit { get; }

    /// <summary>Whom it may hurt.</summary>
    public AttackerType TargetType { get; set; }

    /// <summary>Before everything that belongs to the target.</summary>
    public float Damage { get; set; }

    public Attribute Attribute { get; set; }

    /// <summary>What the attacking side can do.</summary>
    public AbilityManager AbilityManager { get; } = AbilityManager.NoneData;

    /// <summary>For whom it was made; hazards fight for nobody.</summary>
    public ISoldierUnit? SoldierUnit { get; set; }

    /// <summary>The damage before the elements and banes counted.</summary>
    public int MeritBeforeDamage { get; private set; }

    public int MeritAfterDamage { get; private set; }

    /// <summary>How far it knocks back.</summary>
    public float Force { get; set; }

    public List<ConditionData> ConditionDataList { get; } = [];

    public bool IsCritical { get; private set; }

    /// <summary>The enemy's kind, if the attacker is its bane.</summary>
    public Type BaneType { get; private set; }

    /// <summary>Whether it kills at once.</summary>
    public bool IsKillShot { get; private set; }

    /// <summary>Whether the hit is seen.</summary>
    public bool IsEffect { get; set; } = true;

    public AttackerType AttackerType => AttackerUnit.AttackerType;
    public Vector2 ProvidePosition => AttackerUnit.AttackPosition;
    public float CriticalRate => SoldierUnit?.CriticalRate ?? 0;
    public bool IsConditionOnlyAttack => isConditionAttack && Damage == 0 && Force == 0;

    /// <summary>Works out the damage that the hero takes.</summary>
    public int ProvideUnit(PlayerObject playerObject) => MeritAfterDamage = Math.Clamp((int)Damage, 1, 999999);

    /// <summary>Works out the damage that the enemy takes, and sets off what the attacker's abilities add.</summary>
    public int ProvideUnit(EnemyObject enemyObject) => MeritAfterDamage = (int)Damage;

    /// <summary>To be called by an enemy that this hit killed.</summary>
    public void EnemyDeath(EnemyObject enemyObject) { }
}
