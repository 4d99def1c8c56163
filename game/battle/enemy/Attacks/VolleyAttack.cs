namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Fires bullets, volley by volley.</summary>
public abstract class VolleyAttack : EnemyAttack
{
    protected readonly ShotAim aim;

    protected float hitbackRate, speed, gravityAcceleration, existenceTime, attackInterval;
    protected int attackCount;

    /// <summary>How large the shots are.</summary>
    protected int scale;

    protected bool isDestroy, isWallIgnore;

    /// <summary>By how much each volley turns on from the one before, if the attack has a direction of its own.</summary>
    protected float addShotFiringAngle;

    /// <summary>Whether each volley takes aim anew: anywhere, or at the target.</summary>
    protected bool angleUpdate, isPlayerPursuing;

    /// <summary>How strong the poison of its gas is.</summary>
    protected float poisonDamageRate;

    /// <summary>Volleys to come.</summary>
    protected int attackCounter;

    /// <summary>Volleys follow each other the other way round, too.</summary>
    protected bool isAngleReverse;

    EnemyShotType shotType;
    int occurrenceShotId;
    bool isDependsAttackDirection;
    float explosionDamageRate, effectiveRange, abnormalConditionOccurrenceRate, appearanceTime, attackTimer;

    protected VolleyAttack()
    {
        aim = new(this);
        SetDefaults();
    }

    /// <summary>The direction of whatever set it off is added to its own.</summary>
    public float DefaultAngle { get; set; }

    protected float Speed => speed * BattleUtility.DistanceSpeedRate;
    protected float GravityAcceleration => gravityAcceleration * BattleUtility.DistanceSpeedRate;
    protected float Damage => Attack * attackRate;
    protected float Hitback => ProvideHitback * hitbackRate;

    /// <summary>Volleys without a pause between them all come in one step.</summary>
    protected virtual bool IsFiringAtOnce => false;

    /// <summary>It goes on until it is cut off.</summary>
    protected virtual bool InfinityAttack => false;

    /// <summary>Whether the attacker looks where it fires.</summary>
    protected virtual bool IsFacingShots => speed != 0;

    ConditionData Poison =>
        field is { } known && known.Common == poisonDamageRate ? known : field = new(ConditionType.Poison, GasEffectTime, poisonDamageRate);

    public override void AttackStart(Action? callback)
    {
        (IsEnd, attackTimer, attackCounter) = (false, 0, attackCount);
        isAngleReverse = aim.IsMirrored;
        aim.Take((isAngleReverse ? ShotAim.Mirror(aim.OwnAngle) : aim.OwnAngle) + DefaultAngle);
        FaceShots();
        base.AttackStart(callback);
    }

    public override void AttackUpdate()
    {
        attackTimer -= LocalDeltaTime;
        // Without an end and without a pause it would fire for ever in this one step.
        while (attackTimer <= 0 && !IsEnd)
        {
            FireVolley();
            if (!IsFiringAtOnce || InfinityAttack)
                return;
        }
    }

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
    }

    /// <summary>Fires all bullets of a volley.</summary>
    protected abstract void Fire();

    /// <summary>Before each volley.</summary>
    protected virtual void Face() { }

    protected void FaceShots()
    {
        if (IsFacingShots)
            aim.FaceShots();
    }

    /// <param name="position">Where it begins.</param>
    protected T GetShot<T>(Vector2 position) where T : BaseEnemyShotObject
    {
        var shot = BattleUtility.I.BattleUnit.GetBattleUnit<T>(SoldierUnit, TargetAttacker)!;
        shot.Position = position;
        return shot;
    }

    /// <summary>Gives a bullet what doesn't hang on its kind.</summary>
    /// <param name="index">Its place in the volley.</param>
    /// <param name="count">How many there are in the volley.</param>
    protected void Finish(BaseEnemyShotObject shot, int index, int count)
    {
        shot.SetDamageUpperLimit(DamageUpperLimit);
        float range = effectiveRange * BattleUtility.DistanceSpeedRate;
        if (shotType == EnemyShotType.Shot)
            shot.SetShot(occurrenceShotId, isDependsAttackDirection, enemyAttackStatusData);
        else if (shotType == EnemyShotType.Exploding)
            shot.SetExplosion(range, Attack * explosionDamageRate);
        else if (shotType == EnemyShotType.Gas)
            shot.SetGas(range, Poison, appearanceTime, abnormalConditionOccurrenceRate);
        if (attackCount != 1)
            (index, count) = (attackCount - attackCounter, attackCount);
        if (GetColor(count, index, out var color))
            shot.SetColor(color);
    }

    /// <summary>How the records of most kinds begin.</summary>
    protected void BindBullet(ParameterCursor items)
    {
        items.Next(ref hitbackRate);
        items.Next(ref speed);
        items.Next(ref scale);
        BindShotType(items);
        aim.BindDirection(items);
    }

    protected void BindShotType(ParameterCursor items)
    {
        items.Next(ref shotType);
        if (shotType == EnemyShotType.Shot)
        {
            items.Next(ref occurrenceShotId);
            items.Next(ref isDependsAttackDirection);
        }
        else if (shotType == EnemyShotType.Exploding)
        {
            items.Next(ref explosionDamageRate);
            items.Next(ref effectiveRange);
        }
        else if (shotType == EnemyShotType.Gas)
        {
            items.Next(ref abnormalConditionOccurrenceRate);
            items.Next(ref poisonDamageRate);
            items.Next(ref appearanceTime);
            items.Next(ref effectiveRange);
        }
    }

    protected void BindFlight(ParameterCursor items)
    {
        items.Next(ref isDestroy);
        items.Next(ref isWallIgnore);
        items.Next(ref existenceTime);
    }

    /// <summary>How it takes aim for further volleys.</summary>
    protected void BindAiming(ParameterCursor items)
    {
        if (aim.IsAtTarget)
        {
            items.Next(ref isPlayerPursuing);
            return;
        }
        if (aim.IsAnywhere)
            items.Next(ref angleUpdate);
        else
            items.Next(ref addShotFiringAngle);
        aim.BindFacing(items);
    }

    void FireVolley()
    {
        if (aim.IsAnywhere && angleUpdate || aim.IsAtTarget && isPlayerPursuing)
            aim.Renew();
        Face();
        attackTimer = attackInterval;
        Fire();
        attackCounter--;
        if (aim.IsOwnDirection)
            aim.FiringAngle += isAngleReverse ? -addShotFiringAngle : addShotFiringAngle;
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyFiringShot, OwnerComponent.Object);
        IsEnd = attackCounter <= 0 && !InfinityAttack;
    }

    void SetDefaults()
    {
        aim.Reset();
        (hitbackRate, scale, isDestroy, isWallIgnore) = (1, 1, true, true);
        (speed, gravityAcceleration, existenceTime, attackInterval, attackCount) = (10, 0, 10, 0.5f, 1);
        (addShotFiringAngle, angleUpdate, isPlayerPursuing) = (10, true, true);
        (shotType, occurrenceShotId, isDependsAttackDirection) = (EnemyShotType.Normal, 1, true);
        (explosionDamageRate, effectiveRange) = (1, 10);
        (abnormalConditionOccurrenceRate, poisonDamageRate, appearanceTime) = (0.5f, 0.02f, 5);
    }
}
