/*
 * Keeps a boomerang and its clones circling the hero, and strikes enemies by touch instead of by a
 * timed attack. The origin alone runs KeepFormation, which compares the skill counts with those of
 * its last change and lets clones join or leave through boomerangList. Each boomerang, clone or
 * not, then works out its own place in Fly and remembers in its own enemyDataList whom it struck.
 * SetPlayerWeaponData must run first, as it puts the origin into the list that the formation
 * builds on. A leaving clone stays listed until it has flown home and no longer has this origin.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using System.Runtime.InteropServices;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Always spins on its way round the hero and reaches out to enemies that it passes. Its clones stay with it in rows: each row
/// follows a little behind, and each place in a row lies a little further out.
/// </summary>
public class Boomerang : Weapon
{
    const float RadiusDistance = 0.4f;
    const float AngleDistance = -10;
    const float RotationSpeed = -600;
    const float CloneMoveTime = 0.5f;

    /// <summary>Seconds until it may strike the same enemy again.</summary>
    const float AttackInterval = 1;

    /// <summary>How far an enemy may stand off the line from the hero through the boomerang.</summary>
    const float CrossValue = 0.6f;

    /// <summary>
    /// Kept by each boomerang for itself, so one that has just struck an enemy doesn't keep its
    /// clones from striking it too.
    /// </summary>
    readonly List<(EnemyObject Enemy, float Interval)> enemyDataList = [];
    readonly List<ISoldierUnit?> recentlyStruck = [];

    /// <summary>Of an origin: each row with its places, itself at the beginning of the first one.</summary>
    readonly List<List<Boomerang>> boomerangList = [];

    /// <summary>
    /// Angle and radius are offsets from the plain place on the ring. In the origin they stay 0, so
    /// its moveTimer may run below 0 without effect.
    /// </summary>
    float moveTimer, startAngle, targetAngle, startRadius, targetRadius;

    /// <summary>How far it reaches out now.</summary>
    float addDistance;

    int lastTimeChain, lastTimeMulti;

    /// <summary>It flies back into its origin and ends there.</summary>
    bool isEnd;

    Vector2 lastBoomerangPosition;

    public override WeaponType WeaponType => WeaponType.Boomerang;
    public override bool IsReady => false;

    float MoveShare => Math.Clamp(1 - moveTimer / CloneMoveTime, 0, 1);

    public override void SetPlayerWeaponData(PlayerWeaponData playerWeaponData, UnitSearch searchUnitLocalMethod)
    {
        base.SetPlayerWeaponData(playerWeaponData, searchUnitLocalMethod);
        boomerangList.Clear();
        boomerangList.Add([this]);
        enemyDataList.Clear();
        WaitRateCallback?.Invoke(1);
    }

    public override void ObjectFixedUpdate()
    {
        base.ObjectFixedUpdate();
        moveTimer -= LocalDeltaTime;
        // Checked before anything else moves, so a clone that has come home isn't placed or drawn
        // for another step.
        if (isEnd && moveTimer <= 0)
        {
            Destroy();
            return;
        }
        ForgetStruck();
        if (PlayerObject is not { PlayerWeaponManager.IsLaidDown: true })
            Object.Rotation += RotationSpeed * LocalDeltaTime;
        if (!IsClone)
            KeepFormation();
        Fly();
        EndStep();
    }

    /// <summary>Strikes each enemy that it touches, but not again and again.</summary>
    public virtual void OnHitEnemy(EnemyObject enemyObject)
    {
        // Touches are reported for as long as they last, so without this list an enemy would be
        // struck again at each of them.
        if (enemyDataList.Exists(struck => struck.Enemy == enemyObject))
            return;
        enemyDataList.Add((enemyObject, AttackInterval));
        Hit(enemyObject);
    }

    public override void WeaponReset()
    {
        (addDistance, waitTimer) = (0, 0);
        enemyDataList.Clear();
        PlaceAt(GetWeaponPosition(), Object.Rotation);
        // The origin is skipped, since it's the one that the others copy.
        foreach (var row in boomerangList)
            foreach (var boomerang in row)
                if (boomerang != this)
                    boomerang.Copy(this);
        OrderFormation();
    }

    public override void Clear()
    {
        enemyDataList.Clear();
        boomerangList.Clear();
        moveTimer = startAngle = targetAngle = startRadius = targetRadius = addDistance = 0;
        lastTimeChain = lastTimeMulti = 0;
        isEnd = false;
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (PlayerWeaponData != null && other.Object.Tag == "Enemy" && GetEnemyUnit(other.MainObject()) is { } enemy)
            OnHitEnemy(enemy);
    }

    void ForgetStruck()
    {
        // Runs backwards, so that removing an entry doesn't shift those still to be visited.
        for (int i = enemyDataList.Count - 1; i >= 0; i--)
        {
            var (enemy, interval) = enemyDataList[i];
            if (interval > LocalDeltaTime)
                enemyDataList[i] = (enemy, interval - LocalDeltaTime);
            else
                enemyDataList.RemoveAt(i);
        }
    }

    void Fly()
    {
        float addAngle = BattleUtility.GetBetween(startAngle, targetAngle, MoveShare), addRadius = BattleUtility.GetBetween(startRadius, targetRadius, MoveShare);
        var place = GetWeaponPosition(addAngle, addRadius);
        var center = OwnerCenter;
        // Measured with the place's own offset, so clones further out have less of Distance left
        // to search in.
        float radius = Vector2.Distance(place, center);
        recentlyStruck.Clear();
        foreach (var (enemy, _) in enemyDataList)
            recentlyStruck.Add(enemy);
        // The span looks straight into the list's storage, so recentlyStruck mustn't change while
        // the search runs.
        var target = SearchEnemy(place, Distance - radius, CollectionsMarshal.AsSpan(recentlyStruck));
        // The share of a whole reach that one step covers: a rate of 1, a MoveTime of 0.5 and a
        // step of 0.02 seconds give 0.04.
        float step = AbilityManager.GetAttackSpeedRate() / MoveTime * LocalDeltaTime;
        if (target != null && IsOnTheWay(target.Center, place, GetWeaponPosition(addAngle), center))
        {
            float distance = Vector2.Distance(center, target.Center);
            // addDistance counts from the boomerang's place, not from the hero: with the enemy 4
            // units away and a radius of 1.5, it grows towards 2.5.
            addDistance = MoveTowards(addDistance, distance - radius, Math.Max(distance, MinimumDistance) * step);
        }
        else
        {
            // With nobody to reach for, it draws back at a pace set by MinimumDistance, and the
            // limit below stops it at its place.
            addDistance -= MinimumDistance * step;
        }
        addDistance = Math.Max(0, addDistance);
        Position = place + (place - center).Normalized() * addDistance;
        // Stores the place without the reach, so that IsOnTheWay judges the circling and not the
        // reaching out.
        lastBoomerangPosition = place;
    }

    /// <summary>Whether it comes towards the enemy and finds it straight out from the hero.</summary>
    bool IsOnTheWay(Vector2 enemy, Vector2 place, Vector2 placeOnRing, Vector2 center) =>
        Vector2.Dot(enemy - lastBoomerangPosition, place - lastBoomerangPosition) > 0
        && Vector2.Dot(place - center, enemy - center) > 0
        && Math.Abs(BattleUtility.GetVectorCross(placeOnRing - center, (enemy - center).Normalized())) < CrossValue;

    /// <summary>Has as many rows and places as the skills say now.</summary>
    void KeepFormation()
    {
        ForgetThoseWhoLeft();
        // Whoever leaves goes first.
        if (boomerangList.Exists(static row => row.Exists(static boomerang => boomerang.isEnd)))
            return;
        int chainCount = AbilityManager.GetChainCount(), multiCount = AbilityManager.GetMultiCount();
        if (chainCount == lastTimeChain && multiCount == lastTimeMulti)
            return;
        (lastTimeChain, lastTimeMulti) = (chainCount, multiCount);
        // Rows come before places, since SetPlaceCount needs its row to exist. A chainCount of 1
        // and a multiCount of 2 make two rows of three.
        SetRowCount(chainCount + 1);
        for (int row = 0; row <= chainCount; row++)
            SetPlaceCount(row, multiCount + 1);
        OrderFormation();
    }

    void ForgetThoseWhoLeft()
    {
        for (int row = boomerangList.Count - 1; row >= 0; row--)
        {
            var places = boomerangList[row];
            // A clone whose OriginWeapon is no longer this one has gone, and its entry is dropped
            // here.
            for (int place = places.Count - 1; place >= 0; place--)
                if (places[place] != this && places[place].OriginWeapon != this)
                    places.RemoveAt(place);
            if (places.Count == 0)
                boomerangList.RemoveAt(row);
        }
    }

    void SetRowCount(int count)
    {
        while (boomerangList.Count < count)
        {
            var row = new List<Boomerang>();
            boomerangList.Add(row);
            // A new row is filled to the width of the first one; SetPlaceCount then brings both to
            // the new width.
            while (row.Count < boomerangList[0].Count)
                row.Add(Join(boomerangList.Count - 1, row.Count));
        }
        // Surplus rows stay listed while their clones fly home; ForgetThoseWhoLeft removes them
        // afterwards.
        for (int row = boomerangList.Count - 1; row >= count; row--)
            foreach (var boomerang in boomerangList[row])
                boomerang.Leave();
    }

    void SetPlaceCount(int row, int count)
    {
        var places = boomerangList[row];
        for (int place = places.Count - 1; place >= count; place--)
            places[place].Leave();
        while (places.Count < count)
            places.Add(Join(row, places.Count));
    }

    Boomerang Join(int row, int place)
    {
        // Row 1, place 2 leads to 10 degrees behind and 0.8 further out, reached in half a second.
        var clone = BattleUtility.I.WeaponObject.GetCloneWeapon(this, Object.Parent!);
        (clone.targetAngle, clone.targetRadius, clone.moveTimer) = (AngleDistance * row, RadiusDistance * place, CloneMoveTime);
        return clone;
    }

    void Leave()
    {
        // A second call would start the flight home anew, and the origin itself must not leave.
        if (!IsClone || isEnd)
            return;
        (startAngle, startRadius, targetAngle, targetRadius) = (targetAngle, targetRadius, 0, 0);
        (moveTimer, isEnd) = (CloneMoveTime, true);
    }

    /// <summary>Those in front are drawn over the others.</summary>
    void OrderFormation()
    {
        // Two rows of three get 6, 5, 4 and then 3, 2, 1, so the origin lies on top.
        int order = boomerangList.Count == 0 ? 0 : boomerangList.Count * boomerangList[0].Count;
        foreach (var row in boomerangList)
            foreach (var boomerang in row)
                boomerang.spriteRenderer.SortingOrder = order--;
    }

    /// <summary>
    /// Never passes its goal: from 1 to 3 with a most of 0.5 gives 1.5, from 1 to 1.2 gives 1.2.
    /// </summary>
    static float MoveTowards(float from, float to, float most) => from + Math.Clamp(to - from, -most, most);
}
