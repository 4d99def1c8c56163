/*
 * Finds enemies around a point by comparing squared distances to their Center, which spares the
 * square root. The searches for one enemy pass a running best through Compare, the others collect
 * into a new list. CanBeHit decides who counts where a blow is meant. Nothing here changes
 * enemyList.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;

// Who is near. Of two at the same distance it is the later one.
public partial class EnemyManager
{
    public EnemyObject? GetNearEnemyInList(Vector2 position, IReadOnlyList<EnemyObject> enemyList)
    {
        EnemyObject? nearest = null;
        float best = float.MaxValue;
        for (int i = 0; i < enemyList.Count; i++)
            Compare(enemyList[i], position, ref nearest, ref best);
        return nearest;
    }

    /// <summary>Only those that can be hit.</summary>
    public EnemyObject? GetNearEnemyInRange(Vector2 position, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        EnemyObject? nearest = null;
        // Starting from the squared range makes Compare turn away whoever is too far. With range 3
        // best is 9: an enemy at exactly 3 still counts, and null comes back when nobody does.
        float best = range * range;
        foreach (var enemy in enemyList)
            if (CanBeHit(enemy, ignoreEnemyList))
                Compare(enemy, position, ref nearest, ref best);
        return nearest;
    }

    /// <summary>All of them.</summary>
    public List<EnemyObject> GetNearEnemyInRangeToList(Vector2 position, float range, params ReadOnlySpan<ISoldierUnit?> ignoreEnemyList)
    {
        // A new list, so a caller may strike down those in it while walking through it, though
        // their deaths shorten enemyList.
        var found = new List<EnemyObject>();
        foreach (var enemy in enemyList)
            if (CanBeHit(enemy, ignoreEnemyList) && Vector2.DistanceSquared(enemy.Center, position) <= range * range)
                found.Add(enemy);
        return found;
    }

    /// <summary>Also dying and hidden ones.</summary>
    public EnemyObject? GetNearAllEnemyInRange(Vector2 position, float range, EnemyObject? ignoreEnemy)
    {
        EnemyObject? nearest = null;
        float best = range * range;
        foreach (var enemy in enemyList)
            if (enemy != ignoreEnemy && enemy.Object.IsActive)
                Compare(enemy, position, ref nearest, ref best);
        return nearest;
    }

    public List<EnemyObject> GetEnemyBossList() => enemyList.FindAll(static enemy => enemy.IsStageBoss);

    /// <summary>
    /// Those in their death flight fall out through IsHide, which StartDeadlyMotion sets, those
    /// that took leave through their zero hit points. A null in the ignore list matches nobody.
    /// </summary>
    static bool CanBeHit(EnemyObject enemy, ReadOnlySpan<ISoldierUnit?> ignoreEnemyList) =>
        enemy.HitPoint >= 1 && !enemy.IsHide && enemy.Object.IsActive && !ignoreEnemyList.Contains(enemy);

    static void Compare(EnemyObject enemy, Vector2 position, ref EnemyObject? nearest, ref float best)
    {
        float distance = Vector2.DistanceSquared(enemy.Center, position);
        if (distance > best)
            return;
        (nearest, best) = (enemy, distance);
    }
}
