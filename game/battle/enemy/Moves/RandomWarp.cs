/*
 * Picks random spots around the target until one leaves room for the enemy's body, and for those
 * not in the sky drops it to the ground below. WarpMove calls SetWarpPosition as the warp begins
 * and SetEnemyWarpPosition once the enemy is hidden; warpPosition carries the choice from one to
 * the other.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Comes out somewhere around its target.</summary>
public sealed class RandomWarp : WarpMove
{
    const float MinWidth = 1, MaxWidth = 6, MinHeight = 1, MaxHeight = 2.5f;

    /// <summary>Times that it looks for ground below a spot, and spots that it tries each time.</summary>
    const int MaxSearches = 10, MaxTries = 300;

    static readonly int[] sides = [-1, 1];

    Vector2 warpPosition;

    public override EnemyMovePattern MovePattern => EnemyMovePattern.RandomWarp;

    protected override void SetWarpPosition()
    {
        // The work is done in the condition: it stops at the first success, and after the last
        // failure warpPosition is where the enemy already stands.
        for (int i = 0; i < MaxSearches && !MovePoint(); i++) { }
    }

    protected override void SetEnemyWarpPosition() => Enemy.Position = warpPosition;

    bool MovePoint()
    {
        warpPosition = FindSpot() ?? Enemy.Position;
        if (Enemy.IsSky)
            return true;
        var ground = Enemy.GetMoveRaycastHit2D(warpPosition - Enemy.Position, distanceInfinity: true, Layer.GroundPlatformLayerMask);
        warpPosition = ground?.Point ?? Enemy.Position;
        return ground != null;
    }

    /// <summary>Neither too close to where it is nor in a wall.</summary>
    Vector2? FindSpot()
    {
        // With a CenterOffset 0.8 long, spots nearer than 1.6 to the enemy are passed over.
        float shortestWay = 2 * Enemy.CenterOffset.Length();
        for (int i = 0; i < MaxTries; i++)
        {
            float x = Random.Range(MinWidth, MaxWidth) * Random.Select<int>(sides), y = Random.Range(MinHeight, MaxHeight) * Random.Select<int>(sides);
            var spot = TargetPosition + new Vector2(x, y);
            if (Vector2.DistanceSquared(Enemy.Position, spot) >= shortestWay * shortestWay && IsFree(spot))
                return spot;
        }
        return null;
    }

    bool IsFree(Vector2 spot)
    {
        var stage = BattleUtility.I.Stage;
        var body = Enemy.PolygonCollider2D;
        foreach (var point in body.Points)
        {
            // The spot stands for the enemy's Position, so the collider's points are scaled and
            // laid around it.
            var corner = spot + point * body.Object.Place.Scale;
            if (stage.IsTouchingGroundNonePlatform(corner) || !stage.IsContainsWorldCollider(corner))
                return false;
        }
        return stage.IsContainsWorldCollider(spot + Enemy.CenterOffset);
    }
}
