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
    int startRound;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.NoneMove;

    public override void StartMoveSetting()
    {
        startPosition = Enemy.Position;
        (IsEnd, moveTimer, Velocity) = (false, Math.Abs(moveTime), Vector2.Zero);
        startRound = GetRound(Late);
    }

    public override void Movement()
    {
        // Its own attacks are seen, though.
        if (!Enemy.IsAttackStayAction && !Enemy.IsAttackAction)
            Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        KeepPlace();
        moveTimer -= LocalDeltaTime;
        if (moveTimer > 0 && GetRound() == startRound)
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

    /// <summary>The music plays on while the game stands still, so the round is asked for at each step. Without a round it is always the same.</summary>
    int GetRound(double late = 0) => moveTime < 0 ? (int)Math.Floor((BattleUtility.I.Sound.BeatTime - late) / -moveTime) : 0;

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
