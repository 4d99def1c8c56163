/*
 * Works out what one hit does to an enemy and what follows from it. ProvideUnit settles rates,
 * conditions, critical and kill shot first, then MeritAfterDamage, of which spark shots,
 * explosions and further elements take their share. For a killed enemy, EnemyDeath prepares bombs
 * and a healing heart that wait for OnDeathEndCallback. Both work on the same struct, so
 * EnemyDeath needs the value on which ProvideUnit ran, not a copy made before.
 */
namespace Tessaron.Battle;

using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;

// What a hit does to an enemy. The abilities are asked, and the enemy's chances drawn, in this very order: replays rest on it.
public partial struct AttackRelay
{
    static readonly Attribute[] additionalAttributes = [Attribute.Fire, Attribute.Water, Attribute.Tree, Attribute.Light, Attribute.Dark, Attribute.None];

    /// <summary>Works out the damage that the enemy takes, and sets off what the attacker's abilities add.</summary>
    public int ProvideUnit(EnemyObject enemyObject)
    {
        float bane = AbilityManager.GetEnemyTypeBaneRate(enemyObject.Type);
        float merit = GetAttributeMeritRate(enemyObject);
        // Named only when the rate is an advantage; a rate of 1 or less still goes into the damage
        // below.
        BaneType = bane > 1 ? enemyObject.Type : Type.None;
        SetConditionAttack(enemyObject.Random);
        IsCritical = AbilityManager.IsCritical(CriticalRate, enemyObject.Random);
        // A stage boss ends the test early, so the ability isn't asked and takes nothing from the
        // enemy's Random.
        IsKillShot = !enemyObject.IsStageBoss && AbilityManager.IsKillShot(enemyObject.Random);
        float damage = IsCritical ? Damage * Critical : Damage;
        // Defence comes off after the factors and isn't multiplied: damage 100, defence 30, bane
        // 1.5 and merit 2 give 70 before and 270 after. The casts drop the fraction.
        MeritBeforeDamage = (int)(damage - enemyObject.Defense);
        MeritAfterDamage = (int)(bane * merit * damage - enemyObject.Defense);
        SetSparkShot(enemyObject);
        SetExplosion();
        SetMagicSkillAdditionalAttack(enemyObject);
        if (IsEffect)
            SetEffect(enemyObject);
        return MeritAfterDamage;
    }

    /// <summary>
    /// The ability's rate replaces the usual advantage instead of multiplying it; a disadvantage
    /// asks no ability.
    /// </summary>
    public float GetAttributeMeritRate(EnemyObject enemyObject) => GetAttributeMerits(enemyObject.Attribute) switch
    {
        1 => AbilityManager.IsAttributeMerit(out float rate) ? rate : AttributeAdvantageRate,
        -1 => AttributeDisadvantageRate,
        _ => 1,
    };

    /// <summary>To be called by an enemy that this hit killed.</summary>
    public void EnemyDeath(EnemyObject enemyObject)
    {
        SetDeathBomb(enemyObject);
        SetLifeSteal(enemyObject);
    }

    /// <summary>
    /// All four are asked even when one has come, so a single hit can bring several conditions.
    /// </summary>
    void SetConditionAttack(BattleRandom random)
    {
        if (AbilityManager.IsPoisonCondition(random, out float poisonTime, out float damageRate))
            Bring(new(ConditionType.Poison, poisonTime, damageRate));
        if (AbilityManager.IsElectricCondition(random, out float shockTime))
            Bring(new(ConditionType.ElectricShock, shockTime, 0));
        if (AbilityManager.IsFreezeCondition(random, out float freezeTime))
            Bring(new(ConditionType.Freeze, freezeTime, 0));
        if (AbilityManager.IsBleedingCondition(random, out float bleedingTime, out float downRate))
            Bring(new(ConditionType.Bleeding, bleedingTime, downRate));
    }

    void SetSparkShot(EnemyObject enemyObject)
    {
        if (AbilityManager.IsSparkShot(out float damageRate, out float range))
            Release<SparkShot>()?.SetStatus([enemyObject], MeritAfterDamage * damageRate, range, enemyObject.Center);
    }

    void SetExplosion()
    {
        // Release stands last so that an explosion is fetched only when the ability grants one.
        if (!AbilityManager.IsExplosion(out float damageRate, out float range) || Release<BombExplosion>() is not { } explosion)
            return;
        explosion.Position = ProvidePosition;
        explosion.SetStatus(MeritAfterDamage * damageRate, range, Attribute, Ability.AbilityManager.NoneData);
    }

    /// <summary>Each further element is a hit of its own, which the enemy takes in the same step.</summary>
    void SetMagicSkillAdditionalAttack(EnemyObject enemyObject)
    {
        // Made at the first element granted and shared by the rest, so a hit without any allocates
        // nothing. The enemy receives these hits before ProvideUnit returns the damage of the
        // first.
        AdditionAttack? attacker = null;
        foreach (var attribute in additionalAttributes)
            if (AbilityManager.IsAdditionalAttack(attribute, out float damageRate))
            {
                attacker ??= new(AttackerUnit, AbilityManager.GetAdditionAttack());
                enemyObject.ReceiveAttack(new(attacker, TargetType, damageRate * MeritAfterDamage, attribute, attacker.AbilityManager, 0) { SoldierUnit = SoldierUnit });
            }
    }

    void SetEffect(EnemyObject enemyObject)
    {
        var hub = BattleUtility.I;
        float scale = enemyObject.EffectScale(MeritAfterDamage);
        if (IsCritical)
        {
            hub.Effect.GetEffect(EffectType.CriticalHitEffect, enemyObject.SeenCenter.Value, scale);
            hub.Sound.PlaySe3D(SeDefine.Critical, enemyObject.Object);
        }
        // Stands beside the critical sign, not instead of it: one hit can show both, and its
        // element's effect follows in either case.
        if (IsKillShot)
        {
            hub.Effect.GetEffect(EffectType.KillShotEffect, enemyObject.SeenCenter.Value);
            hub.Sound.PlaySe3D(SeDefine.KillShot, enemyObject.Object);
        }
        hub.Effect.GetEffect(HitEffect, enemyObject.SeenCenter.Value, scale);
    }

    EffectType HitEffect => Attribute switch
    {
        Attribute.Fire => EffectType.FireHitEffect,
        Attribute.Tree => EffectType.TreeHitEffect,
        Attribute.Water => EffectType.WaterHitEffect,
        Attribute.Light => EffectType.LightHitEffect,
        Attribute.Dark => EffectType.DarkHitEffect,
        _ => EffectType.NoneHitEffect,
    };

    void SetDeathBomb(EnemyObject enemy)
    {
        // Only this bomb carries damage: at a rate of 0.5, a killing hit of 270 gives it 135. The
        // others carry a condition and its chance. They share the out variables, so each must be
        // armed before the next question overwrites them.
        if (AbilityManager.IsNormalDeathBomb(out float range, out float damageRate))
            Arm(enemy, BattleUnitType.NormalDeathBomb, damageRate * MeritAfterDamage, null, range, 0);
        if (AbilityManager.IsPoisonDeathBomb(out range, out float chance, out float time, out damageRate))
            Arm(enemy, BattleUnitType.PoisonDeathBomb, 0, new(ConditionType.Poison, time, damageRate), range, chance);
        if (AbilityManager.IsElectricDeathBomb(out range, out chance, out time))
            Arm(enemy, BattleUnitType.ElectricDeathBomb, 0, new(ConditionType.ElectricShock, time, 0), range, chance);
        if (AbilityManager.IsFreezeDeathBomb(out range, out chance, out time))
            Arm(enemy, BattleUnitType.FreezeDeathBomb, 0, new(ConditionType.Freeze, time, 0), range, chance);
        if (AbilityManager.IsBleedingDeathBomb(out range, out chance, out time, out float downRate))
            Arm(enemy, BattleUnitType.BleedingDeathBomb, 0, new(ConditionType.Bleeding, time, downRate), range, chance);
    }

    /// <summary>The bomb lies ready now and goes off when the enemy is gone.</summary>
    void Arm(EnemyObject enemy, BattleUnitType kind, float damage, ConditionData? condition, float range, float occurrenceRate)
    {
        if (Release<DeathBomb>(kind) is not { } bomb)
            return;
        // The place is fixed now, while the enemy is still there, not when the bomb goes off.
        bomb.Position = enemy.Center;
        bomb.SetStatus(damage, condition, range, occurrenceRate);
        enemy.OnDeathEndCallback += bomb.Explosion;
    }

    void SetLifeSteal(EnemyObject enemy)
    {
        // The ability is asked last: without a soldier to heal, or with an enemy that doesn't
        // count, nothing is drawn from Random.
        if (SoldierUnit is not { } healed || !enemy.EnemyData.IsLifestealSubject || !AbilityManager.IsLifeSteal(enemy.Random, out float recoveryRate))
            return;
        // Unlike a bomb, the heart is fetched and placed only when the callback comes. It heals at
        // least 1: a rate of 0.02 of 30 hit points would be 0.6.
        LeaveHeart(enemy, healed, recoveryRate);
    }

    /// <summary>Stands alone so that only enemies who leave one cost a callback.</summary>
    static void LeaveHeart(EnemyObject enemy, ISoldierUnit healed, float recoveryRate) =>
        enemy.OnDeathEndCallback += _ => BattleUtility.I.BattleUnit.GetBattleUnit<LifeStealHeart>(healed, healed.AttackerType)
            ?.SetStatus(enemy.Center, Math.Max(recoveryRate * healed.MaxHitPoint, 1), new(enemy.Random));

    /// <summary>
    /// Null without a soldier as owner, or when no unit is handed out; callers then leave out the
    /// extra and the hit itself still counts.
    /// </summary>
    T? Release<T>(BattleUnitType kind = BattleUnitType.None) where T : BaseBattleUnit =>
        SoldierUnit is { } owner ? BattleUtility.I.BattleUnit.GetBattleUnit<T>(owner, TargetType, kind) : null;
}
