namespace Tessaron.Battle.Ability;

using System.Numerics;
using Tessaron.Battle.Effect;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>
/// What the skills and special attacks of one owner add up to. Asking costs: a special attack with few uses loses one at each
/// question about it, so ask once for each decision and always in the same order. Displays ask within a <see cref="Glance"/>.
/// </summary>
public sealed partial class AbilityManager
{
    ISoldierUnit? soldierUnit;
    EffectController? invincebleEffect;

    /// <summary>Of those who have none.</summary>
    public static AbilityManager NoneData { get; } = new();

    public SkillManager? SkillManager { get; private set; }
    public SpecialAttackManager? SpecialAttackManager { get; private set; }

    /// <summary>Whether the last chance of this battle is used up.</summary>
    public bool IsSkillRevival { get; private set; }

    /// <summary>The glow of those who can't be hurt.</summary>
    public EffectController InvincebleEffect => invincebleEffect ??= MakeInvincebleEffect();

    public void Initialize(SkillManager skillManager, MagicSkillTarget magicSkillTarget, SpecialAttackManager specialAttackManager)
    {
        (SkillManager, SpecialAttackManager) = (skillManager, specialAttackManager);
        skillManager.Initialize(magicSkillTarget, specialAttackManager);
    }

    /// <summary>Of those who have this special attack and nothing else.</summary>
    public static AbilityManager Of(SpecialAttackData specialAttack)
    {
        var specialAttacks = new SpecialAttackManager();
        specialAttacks.AddSpecialAttack(specialAttack);
        return new() { SpecialAttackManager = specialAttacks };
    }

    public void SetSkillManager(SkillManager skillManager) => SkillManager = skillManager;
    public void SetSpecialAttackManager(SpecialAttackManager specialAttackManager) => SpecialAttackManager = specialAttackManager;
    public void SetSoldierUnit(ISoldierUnit soldierUnit) => this.soldierUnit = soldierUnit;
    public void SetSkillRevival(bool isSkillRevival) => IsSkillRevival = isSkillRevival;

    /// <summary>To be called in each step with the owner's own seconds.</summary>
    public void Update(float deltaTime)
    {
        SpecialAttackManager?.Update(deltaTime);
        if (IsInvincible())
            InvincebleEffect.IsActive = true;
        else if (invincebleEffect != null)
            invincebleEffect.IsActive = false;
    }

    /// <summary>Its owner goes.</summary>
    public void Clear()
    {
        SpecialAttackManager?.Clear();
        SkillManager?.RemoveMainSkillManager();
        SkillManager?.Destroy();
        if (invincebleEffect is { } effect)
            effect.IsUse = false;
        invincebleEffect = null;
    }

    /// <summary>What further hits of other elements keep: hearts and death bombs.</summary>
    public AbilityManager GetAdditionAttack()
    {
        var kept = new SpecialAttackManager();
        if (SpecialAttackManager is { } own)
        {
            kept.Initialize(own);
            foreach (var type in keptByAdditionAttack)
                kept.SetSpecialAttackData(own, type);
        }
        if (SkillManager is { } skills)
            AddSkillsAsSpecialAttacks(skills, kept);
        return new() { SpecialAttackManager = kept };
    }

    static readonly SpecialAttackType[] keptByAdditionAttack =
    [
        SpecialAttackType.LifeSteal, SpecialAttackType.DeathBomb, SpecialAttackType.PoisonDeathBomb, SpecialAttackType.ElectricShockDeathBomb,
        SpecialAttackType.BleedingDeathBomb, SpecialAttackType.FreezeDeathBomb,
    ];

    void AddSkillsAsSpecialAttacks(SkillManager skills, SpecialAttackManager kept)
    {
        const int forEver = SpecialAttackData.InfiniteCount;
        if (skills.IsValidity(SkillType.LifeSteal))
            kept.AddSpecialAttack(new LifeStealSpecialAttackData(
                skills.GetMaxSecondPercentValue(SkillType.LifeSteal), skills.GetMaxFirstPercentValue(SkillType.LifeSteal), skills, forEver, forEver, null));
        if (BombOf(SkillType.DeathBomb) is { } plain)
            kept.AddSpecialAttack(new NormalDeathBombSpecialAttackData(plain.Range, plain.Chance, skills, forEver, forEver));
        if (BombOf(SkillType.PoisonDeathBomb) is { } poison)
            kept.AddSpecialAttack(new PoisonDeathBombSpecialAttackData(poison.Range, poison.Chance, poison.Rate, poison.Time, skills, forEver, forEver));
        if (BombOf(SkillType.ElectricShockDeathBomb) is { } shock)
            kept.AddSpecialAttack(new ElectricShockDeathBombSpecialAttackData(shock.Range, shock.Chance, shock.Time, skills, forEver, forEver));
        if (BombOf(SkillType.FreezeDeathBomb) is { } freeze)
            kept.AddSpecialAttack(new FreezeDeathBombSpecialAttackData(freeze.Range, freeze.Chance, freeze.Time, skills, forEver, forEver));
        if (BombOf(SkillType.BleedingDeathBomb) is { } bleeding)
            kept.AddSpecialAttack(new BleedingDeathBombSpecialAttackData(bleeding.Range, bleeding.Chance, bleeding.Rate, bleeding.Time, skills, forEver, forEver));
    }

    EffectController MakeInvincebleEffect()
    {
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.InvincibleTimeEffect, new Reference<Vector2>(() => soldierUnit?.SeenCenter.Value ?? default), isLoop: true);
        effect.IsUse = true;
        return effect;
    }

    /// <summary>What all usable special attacks of a type add.</summary>
    float Sum(SpecialAttackType type)
    {
        float sum = 0;
        if (SpecialAttackManager != null && SpecialAttackManager.TotalInvoke<CommonSpecialAttackData>(type, true, out var values))
            foreach (var value in values)
                sum += value.Common;
        return sum;
    }

    /// <summary>Uses up the first one of a type, if there is one.</summary>
    bool Has(SpecialAttackType type) => SpecialAttackManager?.Invoke(type) == true;

    bool Has<T>(SpecialAttackType type, out T? value) where T : SpecialAttackData
    {
        value = null;
        return SpecialAttackManager?.Invoke(type, out value) == true;
    }

    bool HasSkill(SkillType type) => SkillManager?.IsValidity(type) == true;

    float Skill(SkillType type) => SkillManager?.GetTotalFirstValue(type) ?? 0;

    /// <summary>1 and all that these add.</summary>
    float Rate(SpecialAttackType special, SkillType skill) => 1 + Sum(special) + Skill(skill) / 100;

    float Rate(SkillType skill) => 1 + Skill(skill) / 100;

    int Count(SpecialAttackType special, SkillType skill) => (int)Sum(special) + (int)Skill(skill);
}
