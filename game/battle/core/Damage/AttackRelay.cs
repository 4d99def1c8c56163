namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>
/// One hit on its way from whoever hits to whoever is hit, and what came of it. A value, since there are dozens a second:
/// whoever works it out passes on what he knows, and nothing is left behind.
/// </summary>
public partial struct AttackRelay
{
    public const float Critical = 2;
    public const float AttributeAdvantageRate = 2;
    public const float AttributeDisadvantageRate = 0.5f;

    const int MaxDamage = 999999;

    readonly bool isConditionAttack;
    List<ConditionData>? conditions;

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
        Bring(conditionData);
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

    public readonly IReadOnlyList<ConditionData> ConditionDataList => conditions ?? (IReadOnlyList<ConditionData>)[];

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

    /// <summary>It tries to inflict this, too.</summary>
    public void Bring(ConditionData condition) => (conditions ??= []).Add(condition);

    /// <summary>Works out the damage that the hero takes.</summary>
    public int ProvideUnit(PlayerObject playerObject)
    {
        MeritBeforeDamage = Math.Clamp((int)(Damage - playerObject.Defense), 1, MaxDamage);
        MeritAfterDamage = Math.Clamp((int)(Damage * GetAttributeMeritRate(playerObject) - playerObject.Defense), 1, MaxDamage);
        BattleUtility.I.Effect.GetEffect(EffectType.ReceiveDamageHitEffect, playerObject.SeenCenter.Value);
        return MeritAfterDamage;
    }

    /// <summary>Whether this hit's element beats the other one (1) or yields to it (-1).</summary>
    public int GetAttributeMerits(Attribute opponentAttribute) => (Attribute, opponentAttribute) switch
    {
        (Attribute.Fire, Attribute.Tree) or (Attribute.Tree, Attribute.Water) or (Attribute.Water, Attribute.Fire) => 1,
        (Attribute.Tree, Attribute.Fire) or (Attribute.Water, Attribute.Tree) or (Attribute.Fire, Attribute.Water) => -1,
        (Attribute.Light, Attribute.Dark) or (Attribute.Dark, Attribute.Light) => 1,
        _ => 0,
    };

    public float GetAttributeMeritRate(PlayerObject playerObject) => GetAttributeMerits(playerObject.CharacterData.Attribute) switch
    {
        1 => 1.2f,
        -1 => 0.8f,
        _ => 1,
    };
}
