/*
 * Flees from the target while that is within a set distance, and otherwise stands. In each step
 * Movement asks SettingVelocity for the way: those on their feet run left or right, flyers head
 * straight out, and SlideAlong and ChooseWall bend that along the walls they touch. isTurningMove
 * and lastVelocity carry the choice of side from one step to the next. StartMoveSetting has to run
 * before the first step, as it sets the timer.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Runs away from whoever comes near. Flyers slide along walls.</summary>
public sealed class EscapeMove : EnemyMove
{
    readonly List<ContactPoint> contacts = [];

    /// <summary>
    /// The distance stands in tenths: at 40 it flees from a target within 4 units.
    /// </summary>
    float moveSpeedRate = 1, wallAccordanceTargetDistance = 40;
    bool isDirectionTarget, isDrop;

    float moveTimer;

    /// <summary>It slides along a wall against the way in which it would flee.</summary>
    bool isTurningMove;

    /// <summary>
    /// The flight straight out from the target, before any sliding.
    /// </summary>
    Vector2 lastVelocity;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.EscapeMove;

    public float MoveSpeed => moveSpeedRate * Enemy.Speed;

    public override void StartMoveSetting()
    {
        (IsEnd, moveTimer) = (false, moveTime);
        // The velocity is dropped here; the call only brings isTurningMove and lastVelocity up to
        // date.
        SettingVelocity();
    }

    public override void Movement()
    {
        moveTimer -= LocalDeltaTime;
        var velocity = SettingVelocity();
        if (moveTimer <= 0)
        {
            IsEnd = true;
            Velocity = new(0, Enemy.IsSky ? 0 : velocity.Y);
            return;
        }
        if (!isDrop && IsLedgeAhead(velocity))
            velocity.X = 0;
        Velocity = velocity;
        // Comes after Velocity is set, since it picks the animation by that.
        ShowGait();
        if (IsRunning())
            Enemy.SetDirection(isDirectionTarget ? TargetPosition.X - Enemy.Center.X : velocity.X);
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (moveSpeedRate, wallAccordanceTargetDistance, isDirectionTarget, isDrop) = (1, 40, false, true);
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref moveSpeedRate);
        items.Next(ref wallAccordanceTargetDistance);
        items.Next(ref isDirectionTarget);
        items.Next(ref isDrop);
        BindMovementAttack(items);
    }

    Vector2 SettingVelocity()
    {
        var away = Enemy.Center - TargetPosition;
        if (away.Length() > wallAccordanceTargetDistance * UnitRate)
        {
            isTurningMove = false;
            // Whoever was knocked up from afar would hang there.
            return new(0, Enemy.IsSky ? 0 : Velocity.Y);
        }
        if (!Enemy.IsSky)
            return new(away.X > 0 ? MoveSpeed : -MoveSpeed, Velocity.Y);
        var flight = away.Normalized() * MoveSpeed;
        // A changed sign means that the target is on another side now, so the old choice of a way
        // along the wall no longer holds.
        if (flight.X >= 0 != lastVelocity.X >= 0 || flight.Y >= 0 != lastVelocity.Y >= 0)
            isTurningMove = false;
        lastVelocity = flight;
        Enemy.WallCollider.GetContacts(contacts);
        if (contacts.Count > 0)
            return SlideAlong(flight);
        isTurningMove = false;
        return flight;
    }

    /// <summary>Along the walls that it touches nearest to its way on either side.</summary>
    Vector2 SlideAlong(Vector2 flight)
    {
        Vector2? left = null, right = null;
        float nearestLeft = float.NegativeInfinity, nearestRight = float.PositiveInfinity;
        foreach (var contact in contacts)
        {
            // The sign tells on which side of the flight the contact lies; the value closest to
            // zero wins on each side. A normal of (0, 1) becomes the way (-1, 0) on the left and
            // (1, 0) on the right. A contact exactly in line with the flight counts for neither.
            float side = BattleUtility.GetVectorCross(contact.Point - Enemy.Center, flight);
            if (side < 0 && side >= nearestLeft)
                (nearestLeft, left) = (side, new(-contact.Normal.Y, contact.Normal.X));
            else if (side > 0 && side < nearestRight)
                (nearestRight, right) = (side, new(contact.Normal.Y, -contact.Normal.X));
        }
        return left is { } onLeft && right is { } onRight
            ? ChooseWall(onLeft, onRight) * MoveSpeed
            : (left ?? right ?? Vector2.Zero) * MoveSpeed * (isTurningMove ? -1 : 1);
    }

    /// <summary>
    /// Takes the way that leads farther from the target, or the nearer one while isTurningMove. A
    /// single straight wall gives two opposite ways with equal parts; unequal parts come from walls
    /// at an angle. Having left a corner, it so keeps sliding past the target instead of turning
    /// back in.
    /// </summary>
    Vector2 ChooseWall(Vector2 left, Vector2 right)
    {
        bool isFarther = !isTurningMove;
        if (MathF.Abs(left.X) != MathF.Abs(right.X) || MathF.Abs(left.Y) != MathF.Abs(right.Y))
        {
            // A corner: out of it.
            (left, right) = (-left, -right);
            isTurningMove = isFarther = true;
        }
        float toLeft = DistanceAfter(left), toRight = DistanceAfter(right);
        bool isRight = isFarther ? toRight >= toLeft : toRight <= toLeft;
        if ((isRight ? toRight : toLeft) < DistanceAfter(Vector2.Zero))
            isTurningMove = true;
        return isRight ? right : left;
    }

    /// <summary>
    /// Squared, as it is only compared, and looks one second ahead.
    /// </summary>
    float DistanceAfter(Vector2 way) => Vector2.DistanceSquared(TargetPosition, Enemy.Center + way * MoveSpeed);
}
