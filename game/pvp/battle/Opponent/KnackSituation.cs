/*
 * Turns a hero's state into a weight for each technical attack. GetPriority picks a formula by
 * type: healing and escapes grow as hit points fall, many others have a fixed weight, banes go
 * through CountAgainst and weapon moves through CountWeapons. Several cases are ranges over the
 * values of TechnicalAttackType, so inserting or reordering members there can change weights here.
 */
namespace Tessaron.Pvp.Input;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Weighs the great moves of a hero by what is going on around it.</summary>
/// <param name="attackCount">Attacks that the hero sees coming.</param>
/// <param name="closeEnemyCount">Enemies that come close.</param>
sealed class KnackSituation(PvpPlayerObject hero, IReadOnlyList<EnemyObject> enemies, int attackCount, int closeEnemyCount)
{
    /// <summary>
    /// Read once, so an instance describes the moment it was made. Need turns it into a share: at
    /// 0.55 with a worst of 0.4 it gives 0.15 / -0.3 + 1 = 0.5, so Healing weighs 2.5, but from 0.4
    /// downward it jumps to 30.
    /// </summary>
    readonly float hitPointRate = hero.GetHitPointRate();

    /// <summary>How likely it is to be chosen, against that of the others.</summary>
    public float GetPriority(TechnicalAttackData knack) => knack.TechnicalAttackType switch
    {
        TechnicalAttackType.Healing => hitPointRate <= 0.4f ? 30 : Need(0.4f) * 5,
        TechnicalAttackType.Warp => hitPointRate <= 0.3f ? 25 : (attackCount * 0.3f + closeEnemyCount * 0.35f) * Need(0.3f),
        TechnicalAttackType.ShadowShift => hitPointRate <= 0.3f ? 2 : (attackCount * 0.05f + closeEnemyCount * 0.1f) * Need(0.3f),
        TechnicalAttackType.WaveMotion => attackCount * 0.3f + closeEnemyCount * 0.35f,

        TechnicalAttackType.TimeStop => 4,
        TechnicalAttackType.Slow or TechnicalAttackType.AbsoluteZero or TechnicalAttackType.WorldSpark or TechnicalAttackType.MovementAttack => 3.5f,
        TechnicalAttackType.Thunder or TechnicalAttackType.MissileBoisterousDance => 3,
        TechnicalAttackType.SummonDragonGod or TechnicalAttackType.SummonScarecrow or TechnicalAttackType.InvincibleTime => 2.5f,
        TechnicalAttackType.Meteor or TechnicalAttackType.RollingMegalith => 1.5f,
        TechnicalAttackType.Hyperdash => 1,
        >= TechnicalAttackType.Freeze and <= TechnicalAttackType.InfiniteJump or TechnicalAttackType.Hypersense => 2,

        TechnicalAttackType.PhysicsBane => CountAgainst(Type.Physical, knack),
        TechnicalAttackType.SpiritualBane => CountAgainst(Type.Spiritual, knack),
        TechnicalAttackType.DemiHumanBane => CountAgainst(Type.DemiHuman, knack),
        TechnicalAttackType.HolyAndEvilBane => CountAgainst(Type.HolyAndEvil, knack),
        TechnicalAttackType.CreatureBane => CountAgainst(Type.Creature, knack),
        TechnicalAttackType.LifeStealer => CountWeapons(knack) * 0.2f,
        >= TechnicalAttackType.WayUp and <= TechnicalAttackType.ContinuousAttack => CountWeapons(knack) * knack.Common1 * 0.35f,
        TechnicalAttackType.AttackSpeedRush or TechnicalAttackType.SuperBoomerang or TechnicalAttackType.ShieldUltimate
            or >= TechnicalAttackType.PoisonConditionRush and <= TechnicalAttackType.BleedingDeathBomber => CountWeapons(knack) * 0.15f,
        >= TechnicalAttackType.AttributeRush and <= TechnicalAttackType.Assassination or TechnicalAttackType.InfiniteRange => CountWeapons(knack) * 0.25f,
        >= TechnicalAttackType.SwordUltimate and <= TechnicalAttackType.BoomerangUltimate => CountWeapons(knack) * 0.5f,
        _ => 1.5f,
    };

    /// <summary>From 1 at this share of hit points down to 0 at seven tenths.</summary>
    float Need(float worst) => hitPointRate > 0.7f ? 0 : (hitPointRate - worst) / (worst - 0.7f) + 1;

    /// <summary>
    /// One enemy of the type is enough, and more of them add nothing; the weight then grows with
    /// the fitting weapons, so two give 0.4.
    /// </summary>
    float CountAgainst(Type type, TechnicalAttackData knack)
    {
        foreach (var enemy in enemies)
            if (enemy.Type == type)
                return CountWeapons(knack) * 0.2f;
        // Without such an enemy the weight is zero, however many weapons fit.
        return 0;
    }

    /// <summary>Those that the move is meant for; a shield counts half.</summary>
    float CountWeapons(TechnicalAttackData knack)
    {
        float count = 0;
        // Empty slots are skipped. The cast to SpecialAttackInvokeType relies on both enums giving
        // a weapon the same number.
        foreach (var entry in hero.PlayerWeaponManager.PlayerWeaponInformationList)
            if (entry.PlayerWeaponData.WeaponType is not WeaponType.None and var type && TechnicalAttackManager.IsMeantFor(knack, (SpecialAttackInvokeType)type))
                count += type == WeaponType.Shield ? 0.5f : 1;
        // A unique weapon adds one even when nothing else fits. A fitting sword and shield make
        // 1.5, or 2.5 with it, which an ultimate's factor of 0.5 turns into 1.25.
        return knack.IsUniqueWeapon ? count + 1 : count;
    }
}
