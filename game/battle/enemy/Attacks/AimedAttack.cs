namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Shoots somewhere: in a direction of its own, at the target, or anywhere.</summary>
public abstract class AimedAttack : EnemyAttack
{
    protected float hitbackRate, shotAngle;

    /// <summary>How large the shots are.</summary>
    protected int scale;

    protected EnemyActionDirectionType attackDirection;
    protected DirectionType directionType;

    /// <summary>The direction is meant for an attacker that looks right, and mirrored for others.</summary>
    protected bool isAngleMirrored;

    protected bool isDestroy, isWallIgnore;

    /// <summary>Where it fires now, in degrees.</summary>
    protected float firstFiringAngle;

    protected AimedAttack() => SetDefaults();

    /// <summary>Whether a direction of its own is mirrored now.</summary>
    protected bool IsMirrored => isAngleMirrored && attackDirection == EnemyActionDirectionType.InputSelection && directionType switch
    {
        DirectionType.NoneChangeDirection => !Direction,
        DirectionType.TargetDirection => TargetPosition.X < Position.X,
        _ => false,
    };

    /// <summary>Whether the attacker looks where it fires.</summary>
    protected virtual bool IsFacingShots => true;

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
    }

    /// <summary>Finds out where to fire, and turns the attacker.</summary>
    protected void TakeAim()
    {
        if (attackDirection == EnemyActionDirectionType.Player)
            TargetDirection();
        firstFiringAngle = GetStartAngle();
        if (attackDirection != EnemyActionDirectionType.Player && directionType == DirectionType.TargetDirection)
            TargetDirection();
        FaceFiringDirection();
    }

    protected virtual float GetStartAngle() => GetFirstFiringAngle(attackDirection, shotAngle);

    protected void FaceFiringDirection()
    {
        if (IsFacingShots && attackDirection != EnemyActionDirectionType.Player && directionType == DirectionType.FiringDirection)
            SetDirection(firstFiringAngle);
    }

    /// <summary>The same direction for an attacker that looks the other way.</summary>
    protected static float Mirror(float angle)
    {
        float rest = angle % 180;
        return angle - rest + (rest >= 0 ? 1 : -1) * (180 - Math.Abs(rest));
    }

    /// <summary>Shots fan out to both sides of the first one in turn.</summary>
    /// <returns>How many times the angle between two neighbours.</returns>
    protected static int GetFanStep(int index) => index % 2 == 1 ? (index + 1) / 2 : -index / 2;

    void SetDefaults()
    {
        (hitbackRate, shotAngle, scale) = (1, 0, 1);
        (attackDirection, directionType, isAngleMirrored) = (EnemyActionDirectionType.InputSelection, DirectionType.FiringDirection, false);
        (isDestroy, isWallIgnore) = (true, true);
    }
}
