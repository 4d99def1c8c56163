namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Stands still. A negative time is a round of the music: it stands until the next one begins, so that all who do this keep time.</summary>
public sealed class NoneMove : EnemyMove
{
    const float ReturnDistance = 0.1f;

    /// <summary>Whoever is less late than that still belongs to the round that has begun.</summary>
    const double Late = 0.1;

    FixedPositionPattern fixedPosition;
    Vector2 startPosition;
    float moveTimer;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.NoneMove;

    public override void StartMoveSetting()
    {
        startPosition = Enemy.Position;
        (IsEnd, moveTimer, Velocity) = (false, moveTime < 0 ? GetTimeToRound(-moveTime) : moveTime, Vector2.Zero);
    }

    public override void Movement()
    {
        // Its own attacks are seen, though.
        if (!Enemy.IsAttackStayAction && !Enemy.IsAttackAction)
            Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        KeepPlace();
        moveTimer -= LocalDeltaTime;
        if (moveTimer > 0)
            return;
        (moveTimer, IsEnd) = (0, true);
        Stop();
    }

    public override void StatusReset()
    {
        base.StatusReset();
        fixedPosition = FixedPositionPattern.None;
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref fixedPosition);
        BindMovementAttack(items);
    }

    static float GetTimeToRound(double round)
    {
        double late = BattleUtility.I.Sound.BeatTime % round;
        return late < Late ? 0 : (float)(round - late);
    }

    void KeepPlace()
    {
        if (fixedPosition == FixedPositionPattern.Fixed)
            Enemy.Position = startPosition;
        if (fixedPosition != FixedPositionPattern.Return)
            return;
        var way = startPosition - Enemy.Position;
        var velocity = way.Length() > ReturnDistance ? way.Normalized() : Vector2.Zero;
        Velocity = Enemy.IsSky ? velocity : new(velocity.X, Velocity.Y);
    }
}
