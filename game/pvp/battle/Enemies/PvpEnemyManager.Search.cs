/*
 * Answers which enemies of given sides stand near a point, by walking the inherited enemyList anew
 * at each call. Both range searches share one filter, CanBeFound, while IsExist and ListOf look at
 * the side alone, so they also take in enemies that are hidden or out of hit points as long as the
 * list holds them.
 */
namespace Tessaron.Pvp.Enemy;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Pvp;

// Who of which side is near.
public partial class PvpEnemyManager
{
    public int GetEnemyCountInRange(Vector2 position, MemberType members, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        int count = 0;
        foreach (var item in enemyList)
            if (item is PvpEnemyObject enemy && CanBeFound(enemy, members, ignoreEnemyList) && Vector2.Distance(enemy.Center, position) <= range)
                count++;
        return count;
    }

    /// <summary>Of two at the same distance the later one.</summary>
    public PvpEnemyObject? GetNearEnemyInRange(Vector2 position, MemberType members, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        PvpEnemyObject? nearest = null;
        // Each match narrows range to its own distance, so a later enemy must be as near or
        // nearer: with range 5 and distances 4, 4 and 4.5 the second is returned. Null if nobody
        // passes.
        foreach (var item in enemyList)
            if (item is PvpEnemyObject enemy && CanBeFound(enemy, members, ignoreEnemyList) && Vector2.Distance(enemy.Center, position) is var distance && distance <= range)
                (nearest, range) = (enemy, distance);
        return nearest;
    }

    /// <summary>Whether it fights for these members and can be hit.</summary>
    static bool CanBeFound(PvpEnemyObject enemy, MemberType members, ReadOnlySpan<ISoldierUnit?> ignoreEnemyList) =>
        enemy.HitPoint >= 1 && !enemy.IsHide && enemy.Object.IsActive && PvpDefine.IsMember(members, enemy.MemberType) && !ignoreEnemyList.Contains(enemy);

    /// <summary>Whether anybody fights for this side.</summary>
    public bool IsExist(MemberType side)
    {
        foreach (var item in enemyList)
            if (item is PvpEnemyObject enemy && enemy.MemberType == side)
                return true;
        return false;
    }

    /// <summary>
    /// Lazy: the list is read while the caller enumerates, not when this is called.
    /// </summary>
    IEnumerable<PvpEnemyObject> ListOf(MemberType side)
    {
        foreach (var item in enemyList)
            if (item is PvpEnemyObject enemy && enemy.MemberType == side)
                yield return enemy;
    }
}
