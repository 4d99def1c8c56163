/*
 * Works out multipliers for damage, rolls for critical hits, kill shots and hearts, and finds the
 * extra effects of a hit. Most answers go through the shared helpers Rate, Sum and Skill, where
 * special attacks count as fractions and skills as percent, hence the divisions by 100. Some
 * effects draw on one of the two sources alone. Questions about special attacks may use them up,
 * even when the roll that follows fails.
 */
namespace Tessaron.Battle.Ability;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What hits do: how hard they are, and what they set off.
public sealed partial class AbilityManager
{
    /// <summary>Tables give ranges in tenths of a unit.</summary>
    const float RangeUnit = 0.1f;

    /// <summary>
    /// Bonuses add up and don't multiply: a special 0.5 and a skill of 20 give 1 + 0.5 + 0.2 = 1.7.
    /// </summary>
    public float GetAttackRate() => Rate(SpecialAttackType.AttackUp, SkillType.AttackUp);

    /// <summary>How much more an element that beats the other one does, if that isn't the usual.</summary>
    public bool IsAttributeMerit(out float rate)
    {
        // Counted up from 1, so 0.2 and 0.3 give 1.5; skills have no part in it.
        rate = 1;
        if (SpecialAttackManager == null || !SpecialAttackManager.TotalInvoke<CommonSpecialAttackData>(SpecialAttackType.AttributeMerit, true, out var values))
            return false;
        foreach (var value in values)
            rate += value.Common;
        return true;
    }

    /// <summary>
    /// The bane is found by its distance from Physical, so the banes in both enums must stand in
    /// the same order as the types. Types outside the range get 1 without asking any special
    /// attack.
    /// </summary>
    public float GetEnemyTypeBaneRate(Type type) => type is >= Type.Physical and <= Type.Creature
        ? Rate(SpecialAttackType.PhysicsBane + (type - Type.Physical), SkillType.PhysicsBane + (type - Type.Physical))
        : 1;

    public float GetMagikSkillAttributeRate(Attribute attribute) => attribute switch
    {
        Attribute.None => Rate(SkillType.NoneAttributeUp),
        Attribute.Fire => Rate(SkillType.FireAttributeUp),
        Attribute.Tree => Rate(SkillType.TreeAttributeUp),
        Attribute.Water => Rate(SkillType.WaterAttributeUp),
        Attribute.Light => Rate(SkillType.LightAttributeUp),
        Attribute.Dark => Rate(SkillType.DarkAttributeUp),
        _ => 1,
    };

    /// <summary>
    /// One roll on the sum of all three: 0.1 from the caller, 0.05 and a skill of 20 make 0.35.
    /// </summary>
    public bool IsCritical(float criticalRate, BattleRandom random) =>
        BattleUtility.IsProbability(criticalRate + Sum(SpecialAttackType.Critical) + Skill(SkillType.CriticalUp) / 100, random);

    public bool IsKillShot(BattleRandom random) =>
        BattleUtility.IsProbability(Sum(SpecialAttackType.KillShot) + Skill(SkillType.KillShot) / 100, random);

    /// <param name="recoveryRate">The share of the most hit points that the heart gives.</param>
    public bool IsLifeSteal(BattleRandom random, out float recoveryRate)
    {
        // The highest chance and the highest recovery are sought independently, so they may come
        // from different sources.
        float appearance = 0;
        recoveryRate = 0;
        if (SpecialAttackManager != null && SpecialAttackManager.TotalInvoke<LifeStealSpecialAttackData>(SpecialAttackType.LifeSteal, true, out var values))
            foreach (var value in values)
                (appearance, recoveryRate) = (Math.Max(appearance, value.AppearanceRate), Math.Max(recoveryRate, value.RecoveryRate));
        if (SkillManager != null)
        {
            // The skill's first value is the recovery and its second the chance.
            recoveryRate = Math.Max(recoveryRate, SkillManager.GetMaxFirstPercentValue(SkillType.LifeSteal));
            appearance = Math.Max(appearance, SkillManager.GetMaxSecondPercentValue(SkillType.LifeSteal));
        }
        // recoveryRate stays filled when the roll fails, so it means something only together with
        // true.
        return BattleUtility.IsProbability(appearance, random);
    }

    public bool IsSparkShot(out float damageRate, out float range)
    {
        (damageRate, range) = (0, 0);
        // HasSkill is false without a SkillManager, which is why it can be used below without a
        // check.
        if (!HasSkill(SkillType.SparkShot))
            return false;
        (damageRate, range) = (SkillManager!.GetTotalFirstPercentValue(SkillType.SparkShot), SkillManager.GetMaxSecondValue(SkillType.SparkShot) * RangeUnit);
        return true;
    }

    public bool IsExplosion(out float damageRate, out float range)
    {
        // Takes the first usable explosion and doesn't total several. Its range is used as it is,
        // without RangeUnit.
        bool isExplosion = Has<ExplosionSpecialAttackData>(SpecialAttackType.Explosion, out var explosion);
        (damageRate, range) = (explosion?.AttackRate ?? 0, explosion?.EffectiveRange ?? 0);
        return isExplosion;
    }

    /// <summary>Whether hits bring a further one of this element.</summary>
    public bool IsAdditionalAttack(Attribute attribute, out float damageRate)
    {
        // None and any unknown element fall to the skill without an element.
        var skill = attribute switch
        {
            Attribute.Fire => SkillType.AddFireAttributeDamage,
            Attribute.Tree => SkillType.AddTreeAttributeDamage,
            Attribute.Water => SkillType.AddWaterAttributeDamage,
            Attribute.Light => SkillType.AddLightAttributeDamage,
            Attribute.Dark => SkillType.AddDarkAttributeDamage,
            _ => SkillType.AddNoneAttributeDamage,
        };
        damageRate = HasSkill(skill) ? Skill(skill) / 100 : 0;
        return HasSkill(skill);
    }
}
