namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Comes out where its target stood when it vanished.</summary>
public sealed class PlayerWarp : WarpMove
{
    Vector2 warpPosition;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.PlayerWarp;

    protected override void SetWarpPosition() => warpPosition = TargetPosition;

    /// <summary>Its feet come out on the ground below its target, however large it is.</summary>
    protected override void SetEnemyWarpPosition()
    {
        var ground = Enemy.GetMoveRaycastHit2D(warpPosition - Enemy.Position, distanceInfinity: true, Layer.GroundPlatformLayerMask);
        Enemy.Center = warpPosition;
        if (ground is { } below && below.Point.Y > Enemy.Position.Y)
            Enemy.Position = Enemy.Position with { Y = below.Point.Y };
    }
}
