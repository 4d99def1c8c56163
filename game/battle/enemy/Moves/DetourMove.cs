namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Flies to its target on an arc. Those on their feet just run there.</summary>
public sealed class DetourMove : EnemyMove
{
    const float RandomChooseInterval = 5;
    const float Circle = 360;

    /// <summary>Whose way leads less than this share of it to a side goes on looking where it did.</summary>
    const float SteepShare = 0.1f;

    /// <summary>So close to its target it flies on along its arc, even if that moves: a new one in each step would lead to and fro.</summary>
    const float PassRange = 0.5f;

    static readonly DetourDirection[] sides = [DetourDirection.Right, DetourDirection.Left];

    float detourRange, moveSpeedRate = 1;
    DetourDirection detourDirection;

    DetourDirection direction;
    Vector2 lastTargetPosition, centerPosition;
    float randomChooseTimer, moveTimer, range;

    /// <summary>Right leads counter-clockwise around the middle of the arc.</summary>
    public enum DetourDirection { Random, Right, Left }

    public override EnemyMovePattern MovePattern => EnemyMovePattern.DetourMove;

    public float DetourRange => detourRange * UnitRate;
    public float MoveSpeed => Enemy.Speed * (moveSpeedRate == 0 ? 1 : moveSpeedRate);

    public override void StartMoveSetting()
    {
        (IsEnd, randomChooseTimer, moveTimer) = (false, 0, moveTime);
        CenterPositionUpdate();
    }

    public override void Movement()
    {
        moveTimer -= LocalDeltaTime;
        randomChooseTimer -= LocalDeltaTime;
        if (moveTimer <= 0)
            (moveTimer, IsEnd) = (0, true);
        Velocity = DetourMovement();
        if (Enemy.SkeletonAnimation.FirstItem?.Name == EnemyObject.AnimationRun && MathF.Abs(Velocity.X) > SteepShare * MoveSpeed)
            Enemy.SetDirection(Velocity.X);
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (detourRange, detourDirection, moveSpeedRate) = (10, DetourDirection.Random, 1);
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref detourRange);
        items.Next(ref detourDirection);
        items.Next(ref moveSpeedRate);
        BindMovementAttack(items);
    }

    /// <summary>Lays a circle through the enemy and its target, so large that it reaches both.</summary>
    void CenterPositionUpdate()
    {
        if (randomChooseTimer <= 0)
        {
            direction = detourDirection == DetourDirection.Random ? Random.Select<DetourDirection>(sides) : detourDirection;
            randomChooseTimer = RandomChooseInterval;
        }
        var center = Center;
        lastTargetPosition = TargetPosition;
        float distance = Vector2.Distance(center, lastTargetPosition);
        range = distance / 2 > DetourRange ? 2 * distance / 3 : DetourRange;
        if (range == 0)
            return;
        float cosine = distance / (2 * range);
        float opening = BattleUtility.GetAngle(new(cosine, MathF.Sqrt(1 - cosine * cosine)));
        float angle = BattleUtility.GetAngle(lastTargetPosition, center) + (direction == DetourDirection.Right ? opening : -opening);
        centerPosition = center + BattleUtility.GetVector(angle) * range;
    }

    Vector2 DetourMovement()
    {
        if (moveTimer <= 0)
            return Vector2.Zero;
        var center = Center;
        if (!Enemy.IsSky)
            return new(TargetPosition.X > center.X ? MoveSpeed : -MoveSpeed, Velocity.Y);
        if (!TargetPosition.IsNear(lastTargetPosition) && Vector2.Distance(TargetPosition, center) > PassRange)
            CenterPositionUpdate();
        if (range == 0 || LocalDeltaTime == 0)
            return Vector2.Zero;
        float turn = LocalDeltaTime * MoveSpeed / (2 * MathF.PI * range) * Circle;
        float angle = BattleUtility.GetAngle(center, centerPosition) + (direction == DetourDirection.Right ? turn : -turn);
        var velocity = (centerPosition + BattleUtility.GetVector(angle) * range - center) / LocalDeltaTime;
        // Whoever was thrown off the arc, or held up by a wall, would leap back to it, even through walls.
        return velocity.Length() > MoveSpeed ? velocity.Normalized() * MoveSpeed : velocity;
    }
}
