namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Pvp;

/// <summary>The enemies of a match: some fight for one of the players, the others for themselves.</summary>
// To come: making them, and all else that matches ask of them.
public class PvpEnemyManager : EnemyManager
{
    /// <summary>Of those who fight for these members and can be hit; of two at the same distance the later one.</summary>
    public EnemyObject? GetNearEnemyInRange(Vector2 position, MemberType members, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        EnemyObject? nearest = null;
        foreach (var enemy in enemyList)
        {
            if (!enemy.IsAlive || enemy.IsHide || !enemy.Object.IsActive || enemy is not IPvpMode mode || !PvpDefine.IsMember(members, mode.MemberType))
                continue;
            float distance = Vector2.Distance(enemy.Center, position);
            if (distance > range || ignoreEnemyList.Contains(enemy))
                continue;
            (nearest, range) = (enemy, distance);
        }
        return nearest;
    }
}
