namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Comes out where its target stood when it vanished.</summary>
public sealed class PlayerWarp : WarpMove
{
    Vector2 warpPosition;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.PlayerWarp;

    protected override void SetWarpPosition() => warpPosition = TargetPosition;

    protected override void SetEnemyWarpPosition() => Enemy.Center = warpPosition;

    protected override Vector2 GetWarpEffectPosition() => warpPosition;
}
