namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Rams ahead; its body hurts.</summary>
// To come: all that it does.
public class EnemyCharge : EnemyAttack
{
    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.EnemyCharge;

    /// <summary>The factors of what a touch does meanwhile.</summary>
    public float CollisionAttackRate { get; protected set; } = 1;

    public float CollisionHitbackRate { get; protected set; } = 1;

    /// <param name="sideNotice">Feels walls and others ahead.</param>
    /// <param name="getMoveRaycastHit2D">Finds the ground that lies so far ahead.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, bool isSky, float speed, Notice sideNotice,
        Action<Vector2> setVelocity, Reference<Vector2> getVelocity, Reference<bool> isGround, Func<Vector2, Hit?> getMoveRaycastHit2D) =>
        Initialize(enemyAttackStatusData);

    public void OnPlayerCollision(PlayerObject playerObject) { }

    public override void AttackUpdate() => IsEnd = true;
}
