/*
 * Removes or reflects enemy attacks that come near its place on the ring, without taking turns.
 * Each step ObjectFixedUpdate moves it, runs down a rest, and lets StopAttacks pass attacks in
 * reach to OnHitEnemyAttack. LoseOne then takes one from shieldCount and starts the rest in
 * waitTimer when none is left. ShieldReset fills the count and ends the rest.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Stays on the ring and stops what enemies throw; after some hits it has to rest.</summary>
public class Shield : Weapon
{
    /// <summary>At size 1.</summary>
    const float ShieldRange = 0.4f;

    /// <summary>What reflected shots may do at most, in attacks of the hero.</summary>
    const float ReflectionLimit = 2;

    const float SameAttributeCoolTimeRate = 0.9f;

    /// <summary>How many hits it still stops.</summary>
    int shieldCount;

    public override WeaponType WeaponType => WeaponType.Shield;
    public override bool IsReady => false;
    /// <summary>
    /// A hero of the same attribute shortens a rest of 10 seconds to 9; without a hero the rate is
    /// 1.
    /// </summary>
    public override float CoolTime => base.CoolTime * (PlayerObject?.CharacterData?.Attribute == Attribute ? SameAttributeCoolTimeRate : 1);

    public override void SetPlayerWeaponData(PlayerWeaponData playerWeaponData, UnitSearch searchUnitLocalMethod)
    {
        base.SetPlayerWeaponData(playerWeaponData, searchUnitLocalMethod);
        Object.Rotation = 0;
        ShieldReset();
    }

    public override void ObjectFixedUpdate()
    {
        base.ObjectFixedUpdate();
        // Moves first, since StopAttacks measures from Position.
        Position = GetWeaponPosition();
        if (waitTimer > 0)
        {
            ShortenWait();
            if (waitTimer <= 0)
                ShieldReset();
        }
        if (shieldCount > 0 && StopAttacks())
            LoseOne();
        EndStep();
    }

    public override void Clear() => ShieldReset();

    public void ShieldReset() => (shieldCount, waitTimer) = (PlayerWeaponData?.Shield ?? 0, 0);

    /// <summary>Stops one attack if it can.</summary>
    public bool OnHitEnemyAttack(BaseAttackObject attackObject)
    {
        // shieldCount is only tested here; LoseOne lowers it after all attacks of the step.
        if (SoldierUnit is not { } owner || !BattleDefine.IsAttacker(attackObject.TargetAttacker, owner.AttackerType) || shieldCount < 1)
            return false;
        // Shots count as stopped in any case, other attacks only when Cancelout succeeds.
        if (attackObject is BaseEnemyShotObject shot)
            shot.Reflection(owner, Attribute, ReflectionLimit * (PlayerObject?.Attack ?? 0));
        else if (!attackObject.Cancelout(CanceloutLevel.HoldBack))
            return false;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.ShieldSound, Object, isOverride: true);
        BattleUtility.I.Effect.GetEffect(EffectType.ShieldEffect, Position, Size);
        return true;
    }

    public override void EffectGenerateRequest(List<EffectType> effectList)
    {
        base.EffectGenerateRequest(effectList);
        Request(effectList, EffectType.ShieldEffect, PlayerWeaponData?.Attack ?? 0);
    }

    /// <summary>Whether an attack is meant for its owner.</summary>
    protected virtual bool ShieldTerms(BaseAttackObject attackObject) => BattleDefine.IsAttacker(attackObject.TargetAttacker, AttackerType.Player);

    bool StopAttacks()
    {
        // At Size 1.5 the reach is 0.6, measured to the attack's Position, so its own size doesn't
        // count.
        float range = Size * ShieldRange;
        bool hasStopped = false;
        var units = BattleUtility.I.BattleUnit.BattleUnitList;
        // Goes on after the first success, and the count doesn't fall meanwhile: with one hit
        // left, three attacks in reach can all be stopped.
        for (int i = 0; i < units.Count; i++)
            if (units[i] is BaseAttackObject { IsDestroy: false } attack && Vector2.DistanceSquared(attack.Position, Position) < range * range && ShieldTerms(attack))
                hasStopped |= OnHitEnemyAttack(attack);
        return hasStopped;
    }

    /// <summary>However many attacks it stopped at once.</summary>
    void LoseOne()
    {
        if (--shieldCount > 0)
            return;
        waitTimer = CoolTime;
        // A cooldown of 0 leaves nothing to count down, so the count is refilled at once.
        if (waitTimer <= 0)
            ShieldReset();
    }
}
