namespace Tessaron.Battle.Weapon;

using System.Diagnostics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What an attack may need at once, so that the pools have it before it is needed.
public abstract partial class Weapon
{
    /// <summary>The skills that leave a bomb where somebody died.</summary>
    static readonly (SkillType Skill, BattleUnitType Bomb)[] deathBombs =
    [
        (SkillType.DeathBomb, BattleUnitType.NormalDeathBomb),
        (SkillType.PoisonDeathBomb, BattleUnitType.PoisonDeathBomb),
        (SkillType.ElectricShockDeathBomb, BattleUnitType.ElectricDeathBomb),
        (SkillType.FreezeDeathBomb, BattleUnitType.FreezeDeathBomb),
        (SkillType.BleedingDeathBomb, BattleUnitType.BleedingDeathBomb),
    ];

    /// <summary>The skills that add a hit, and how that one looks.</summary>
    static readonly (SkillType Skill, EffectType Effect)[] addedHits =
    [
        (SkillType.AddFireAttributeDamage, EffectType.FireHitEffect),
        (SkillType.AddWaterAttributeDamage, EffectType.WaterHitEffect),
        (SkillType.AddTreeAttributeDamage, EffectType.TreeHitEffect),
        (SkillType.AddLightAttributeDamage, EffectType.LightHitEffect),
        (SkillType.AddDarkAttributeDamage, EffectType.DarkHitEffect),
        (SkillType.AddNoneAttributeDamage, EffectType.NoneHitEffect),
        (SkillType.SparkShot, EffectType.SparkShotHitEffect),
    ];

    /// <summary>What it releases when it attacks; none if it strikes by itself.</summary>
    protected BattleUnitType ShotType => BattleUnitManager.GetBattleUnitType(WeaponType, MagicType);

    /// <summary>How many weapons or shots one attack has, itself included. Asking costs.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    protected int ShotCount => AbilityManager.GetWayCount() + (AbilityManager.GetChainCount() + 1) * (AbilityManager.GetMultiCount() + 1);

    /// <summary>How many weapons or shots one attack has by skills alone, itself included.</summary>
    int SkillShotCount => SkillManager is { } skills
        ? (int)skills.GetTotalFirstValue(SkillType.WayUp) + (skills.GetChainCount() + 1) * (skills.GetMultiCount() + 1)
        : 1;

    /// <summary>Names its clones.</summary>
    public void WeaponGenerateRequest(List<WeaponType> weaponObjectList) => Request(weaponObjectList, WeaponType, ShotCount - 1);

    /// <summary>Names what it may release, once for each that may fly at once.</summary>
    public virtual void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList)
    {
        if (WeaponType != WeaponType.Shield && SkillManager is { } skills)
            RequestAttackObjects(skills, attackObjectList, SkillShotCount);
    }

    public virtual void EffectGenerateRequest(List<EffectType> effectList)
    {
        if (SkillManager is not { } skills)
            return;
        bool isThrown = WeaponType is not (WeaponType.Cane or WeaponType.Magic or WeaponType.Bow or WeaponType.Shield);
        for (int i = SkillShotCount; i > 0; i--)
        {
            RequestHitEffects(skills, effectList, Attribute);
            if (isThrown)
                RequestTimeEffects(skills, effectList);
        }
        if (!isThrown)
            RequestTimeEffects(skills, effectList);
    }

    /// <summary>What hits set off by skills release.</summary>
    internal static void RequestAttackObjects(SkillManager skills, List<BattleUnitType> attackObjectList, int shotCount)
    {
        if (skills.IsValidity(SkillType.SparkShot))
            Request(attackObjectList, BattleUnitType.SparkShot, shotCount);
        foreach (var (skill, bomb) in deathBombs)
            if (skills.IsValidity(skill))
                attackObjectList.Add(bomb);
    }

    internal static void RequestHitEffects(SkillManager skills, List<EffectType> effectList, Attribute attribute)
    {
        effectList.Add(attribute switch
        {
            Attribute.Fire => EffectType.FireHitEffect,
            Attribute.Tree => EffectType.TreeHitEffect,
            Attribute.Water => EffectType.WaterHitEffect,
            Attribute.Light => EffectType.LightHitEffect,
            Attribute.Dark => EffectType.DarkHitEffect,
            _ => EffectType.NoneHitEffect,
        });
        foreach (var (skill, effect) in addedHits)
            if (skills.IsValidity(skill))
                effectList.Add(effect);
    }

    /// <summary>The glow of skills that are on for some seconds.</summary>
    internal static void RequestTimeEffects(SkillManager skills, List<EffectType> effectList)
    {
        for (int i = 0; i <= MagicSkillType.AttackSpeedTime - MagicSkillType.AttackTime; i++)
            if (skills.IsContains(MagicSkillType.AttackTime + i, SpecialSkillType.AttackTime + i))
                effectList.Add(EffectType.WeaponAttackTimeEffect + i);
    }

    protected static void Request<T>(List<T> list, T item, int count)
    {
        for (; count > 0; count--)
            list.Add(item);
    }
}
