namespace Tessaron.Pvp.Input;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Item;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;
using Tessaron.Pvp.Route;
using Tessaron.Util;

// What it does when nothing threatens it.
public sealed partial class AutoPlayerController
{
    /// <summary>So close it has reached a point of its way.</summary>
    const float RoutePointRange = 1;

    /// <summary>Of two goals at about the same distance it keeps to the one that it had.</summary>
    const float SameCostRange = 1;

    static readonly Func<ItemObject, bool> isWorthWalking = static item => item is not GatheringItemObjectBase;

    static readonly List<IPvpAiRecognitionObject> noAttacks = [];

    readonly List<Hit> hits = [];

    /// <summary>An enemy or an item.</summary>
    Component? lastSearchObject;

    /// <summary>It goes for an item though an enemy was in reach, and doesn't turn back as soon as that one is out of reach.</summary>
    bool isPassing;

    RoutePointData? routePointData;

    /// <summary>Goes to the nearest enemy of the other side or the nearest item, and stops where its weapons reach.</summary>
    Vector2 SearchMove(ref Component? target)
    {
        var enemy = FindEnemy(AttackTarget);
        var item = itemManager.GetNearItemInRange(Center, MemberType | MemberType.None, float.PositiveInfinity, isWorthWalking);
        if (enemy == null && item == null)
            enemy = FindEnemy(MemberType.None);
        if (enemy == null && item == null)
        {
            target = null;
            return Rest();
        }
        float distance = enemy == null ? float.MaxValue : Distance(Center, enemy.Center);
        bool isInReach = enemy != null && playerObject.Distance >= distance;
        isPassing = item != null && item == lastSearchObject && (isPassing || isInReach);
        target = isPassing ? item : Choose(enemy, isInReach ? float.MaxValue : distance, item);
        if (target == enemy && isInReach)
            return Rest();
        var vector = GetWay(target == enemy ? enemy!.Center : item!.Center);
        if (MoveRestrictions(ref vector))
            return vector;
        lastMoveType = MoveType.None;
        return lastVector = vector;
    }

    PvpEnemyObject? FindEnemy(MemberType members) => pvpEnemyManager.GetNearEnemyInRange(Center, members, float.PositiveInfinity);

    Vector2 Rest()
    {
        lastMoveType = MoveType.None;
        return lastVector = Vector2.Zero;
    }

    Component? Choose(PvpEnemyObject? enemy, float enemyCost, ItemObject? item)
    {
        float itemCost = item == null ? float.MaxValue : Distance(Center, item.Center);
        if (Math.Abs(itemCost - enemyCost) >= SameCostRange || !lastSearchObject.IsAlive())
            return itemCost >= enemyCost ? enemy : item;
        if (lastSearchObject == enemy)
            return enemy;
        return itemCost < enemyCost || lastSearchObject == item ? item : enemy;
    }

    /// <summary>Straight on, or from point to point where ground lies between.</summary>
    Vector2 GetWay(Vector2 goal)
    {
        var straight = goal - Center;
        if (!Physics.Raycast(Center, straight.Normalized(), straight.Length(), Layer.GroundLayerMask, out _))
            return straight.Normalized();
        if (routePointData == null || !routePointData.EndPosition().IsNear(routePointManager.GetNearestRoutePointPosition(goal)))
            routePointData = routePointManager.GetRoute(Center, goal);
        if (Distance(Center, routePointData.TargetPoint()) < RoutePointRange)
        {
            if (routePointData.IsLast)
                return straight.Normalized();
            routePointData.Next();
        }
        var vector = (routePointData.TargetPoint() - Center).Normalized();
        // It goes on jumping until it is up.
        return vector.Y > 0 && !playerObject.IsGround ? vector with { Y = 1 } : vector;
    }

    /// <summary>Keeps it from walking back into what it has just left. True when it stands still for that.</summary>
    bool MoveRestrictions(ref Vector2 vector)
    {
        if (playerObject.AbilityManager.IsShadowShift() || BattleUtility.GetVectorDot(lastVector, vector) >= 0)
            return false;
        bool isHeldBack = lastMoveType switch
        {
            MoveType.HazardousAreaStayEnemyOrAttack => IsEnemyWithin(HazardousRadius * KnowMarginRate) || GetAttackDistance() < HazardousRadius * KnowMarginRate,
            MoveType.HazardousAreaStayGimmick => true,
            MoveType.ExplosionPredictionInside => IsInExplosion(playerObject.MoveSpeed * playerObject.LocalDeltaTime),
            MoveType.GetToKnowStopAreaStayEnemy => IsEnemyWithin(GetToKnowRadius * KnowMarginRate),
            _ => false,
        };
        if (isHeldBack)
            vector = Vector2.Zero;
        return isHeldBack;
    }

    bool IsEnemyWithin(float range) => pvpEnemyManager.GetNearEnemyInRange(Center, Hostile, range) != null;

    /// <summary>Lets its weapons fight those whom it has noticed.</summary>
    Vector2 GetToKnowStopEnemyMove(List<PvpEnemyObject> enemies)
    {
        foreach (var enemy in enemies)
            PredictExplosion(enemy);
        if (awayEnemyObject.IsAlive() && Distance(awayEnemyObject!.Center, Center) < HazardousRadius * 2)
        {
            enemies.Add(awayEnemyObject);
            bool isImportant = false;
            return AwayForTheEnemys(ref isImportant, enemies, noAttacks);
        }
        if (enemies.Count > 1 || enemies is [{ IsStageBoss: false }])
        {
            lastMoveType = MoveType.GetToKnowStopAreaStayEnemy;
            return lastVector = Vector2.Zero;
        }
        Component? target = null;
        var vector = SearchMove(ref target);
        return target switch
        {
            null or PvpEnemyObject { IsStageBoss: true } => Vector2.Zero,
            PvpEnemyObject enemy => PassBoss(vector, enemy.Center),
            ItemObject item => PassBoss(vector, item.Center),
            _ => vector,
        };
    }

    void PredictExplosion(PvpEnemyObject enemy)
    {
        if (!enemy.IsAttackStayAction || enemy.ActionPattern.Attack is not EnemyExplosion explosion)
            return;
        foreach (var known in explosionPredictionList)
            if (known.TriggerObject == enemy.Object)
                return;
        explosionPredictionList.Add(PredictExplosion(enemy, explosion.ExplosionRange));
    }

    static ExplosionPrediction PredictExplosion(PvpEnemyObject enemy, float range) =>
        new(enemy.Object, enemy.LiveCenter, range, new(() => enemy.IsAlive() && enemy.IsAttackStayAction));

    /// <summary>Makes a detour when the boss stands in the way.</summary>
    Vector2 PassBoss(Vector2 vector, Vector2 goal)
    {
        Physics.Raycast(Center, vector, Distance(goal, Center), 1 << Layer.GetLayerID(Layer.Enemy), hits);
        foreach (var hit in hits)
        {
            if (BattleUtility.I.Component.GetSoldierUnit(hit.Collider.MainObject()) is not PvpEnemyObject enemy)
                continue;
            if (enemy.MemberType == AttackTarget)
                return vector;
            if (enemy.IsStageBoss)
                return BattleUtility.GetVectorCross(enemy.Center - Center, vector) >= 0 ? new(-vector.Y, vector.X) : new(vector.Y, -vector.X);
        }
        return vector;
    }
}
