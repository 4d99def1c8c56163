namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>Where an attack fires: in a direction of its own, at the target, or anywhere. It also turns the attacker.</summary>
public sealed class ShotAim(EnemyAttack attack)
{
    EnemyActionDirectionType attackDirection = EnemyActionDirectionType.InputSelection;
    DirectionType directionType;
    float shotAngle;

    /// <summary>The direction is meant for an attacker that looks right, and mirrored for others.</summary>
    bool isAngleMirrored;

    /// <summary>Where it fires now, in degrees.</summary>
    public float FiringAngle { get; set; }

    /// <summary>The direction of its own, in degrees.</summary>
    public float OwnAngle => shotAngle;

    public bool IsOwnDirection => attackDirection == EnemyActionDirectionType.InputSelection;
    public bool IsAtTarget => attackDirection == EnemyActionDirectionType.Player;
    public bool IsAnywhere => attackDirection == EnemyActionDirectionType.Random;

    /// <summary>Whether a direction of its own is mirrored now.</summary>
    public bool IsMirrored => isAngleMirrored && IsOwnDirection && directionType switch
    {
        DirectionType.NoneChangeDirection => !attack.Direction,
        DirectionType.TargetDirection => attack.TargetPosition.X < attack.Position.X,
        _ => false,
    };

    /// <summary>What a direction is for an attacker that looks the other way.</summary>
    public static float Mirror(float angle)
    {
        float rest = angle % 180;
        return angle - rest + (rest >= 0 ? 1 : -1) * (180 - Math.Abs(rest));
    }

    /// <summary>Shots fan out to both sides of the first one in turn.</summary>
    /// <returns>How many times the angle between two neighbours.</returns>
    public static int GetFanStep(int index) => index % 2 == 1 ? (index + 1) / 2 : -index / 2;

    /// <summary>Goes back to the usual parameters.</summary>
    public void Reset(float shotAngle = 0)
    {
        (attackDirection, this.shotAngle) = (EnemyActionDirectionType.InputSelection, shotAngle);
        (directionType, isAngleMirrored) = (DirectionType.FiringDirection, false);
    }

    public void BindDirection(ParameterCursor items)
    {
        items.Next(ref attackDirection);
        if (IsOwnDirection)
            items.Next(ref shotAngle);
    }

    public void BindFacing(ParameterCursor items) => items.Next(ref directionType);

    public void BindMirroring(ParameterCursor items)
    {
        if (IsOwnDirection)
            items.Next(ref isAngleMirrored);
    }

    /// <summary>Finds out where to fire, and turns an attacker that watches its target.</summary>
    /// <param name="ownAngle">The direction of its own as it is now.</param>
    public void Take(float ownAngle)
    {
        if (IsAtTarget)
            attack.TargetDirection();
        FiringAngle = attack.GetFirstFiringAngle(attackDirection, ownAngle);
        if (!IsAtTarget && directionType == DirectionType.TargetDirection)
            attack.TargetDirection();
    }

    /// <summary>Finds out once more where the target is, or what comes by chance.</summary>
    public void Renew() => FiringAngle = attack.GetFirstFiringAngle(attackDirection, shotAngle);

    /// <summary>Turns an attacker that watches its shots.</summary>
    public void FaceShots()
    {
        if (!IsAtTarget && directionType == DirectionType.FiringDirection)
            attack.SetDirection(FiringAngle);
    }
}
