/*
 * Fires a fan of beams in two phases, first as warning lines, then for real. AttackStart takes
 * aim, makes the beams and holds the callback back in windUp, while WatchPrediction looks again
 * and again whether the lines are done, then changes the beams and calls it. AttackUpdate releases
 * the beams and ends the attack when they are over. The beams report both moments through the
 * delegates they were given, which count down laserPredictionEndCount and laserEndCount.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Fires a fan of beams, each shown by a thin line before.</summary>
public class WayLaserShot : EnemyAttack
{
    readonly ShotAim aim;
    readonly List<EnemyLaserObject> enemyLaserObjectList = [];
    readonly Action endPrediction, endLaser, watchPrediction;

    /// <summary>How wide the beams are.</summary>
    int scale;

    int wayNumber;
    float hitbackRate, wayAngle, rotationSpeed, laserTime;
    bool isDestroy, isWallIgnore;

    /// <summary>The beams turn to their target.</summary>
    bool isPursuing;

    /// <summary>
    /// Both start at wayNumber and lose one with each report, so three beams need three reports
    /// before a phase is over.
    /// </summary>
    int laserPredictionEndCount, laserEndCount;
    /// <summary>
    /// Null when no callback is pending: before the start, after the call, or after the attack was
    /// cut off.
    /// </summary>
    Action? windUp;

    /// <summary>
    /// Initialize replaces these with the attacker's own references; until then they only keep the
    /// fields from being null.
    /// </summary>
    Reference<float> timeScale = new(), attackAnimationTimer = new();
    Reference<bool> enemyAttackFlag = new();
    float attackAnimationEndTime;

    public WayLaserShot()
    {
        aim = new(this);
        (endPrediction, endLaser, watchPrediction) = (() => laserPredictionEndCount--, () => laserEndCount--, WatchPrediction);
        SetDefaults();
    }

    /// <summary>The beams come with the end of the wind-up.</summary>
    public override bool IsPreliminary => true;

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.WayLaserShot;

    /// <param name="attackAnimationEndTime">How long the wind-up of the attacker is.</param>
    /// <param name="attackAnimationTimer">How far it is.</param>
    /// <param name="enemyAttackFlag">Whether the attacker is winding up.</param>
    public void Initialize(
        EnemyAttackStatusData enemyAttackStatusData, Reference<float> timeScale, float attackAnimationEndTime,
        Reference<float> attackAnimationTimer, Reference<bool> enemyAttackFlag)
    {
        Initialize(enemyAttackStatusData);
        (this.timeScale, this.attackAnimationEndTime) = (timeScale, attackAnimationEndTime);
        (this.attackAnimationTimer, this.enemyAttackFlag) = (attackAnimationTimer, enemyAttackFlag);
    }

    /// <param name="callback">Called when the lines have been seen: the attacker winds up now.</param>
    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        // Set before the beams exist, because these get the delegates that count down. With a
        // wayNumber of 0 the callback comes at the first look, and the first AttackUpdate ends the
        // attack.
        laserEndCount = laserPredictionEndCount = wayNumber;
        enemyLaserObjectList.Clear();
        // The angle goes in without mirroring, since GenerateLaserAttack mirrors each beam's final
        // angle; doing both would turn it back.
        aim.Take(aim.OwnAngle);
        aim.FaceShots();
        for (int i = 0; i < wayNumber; i++)
            AddLaser(i);
        Sort();
        // An empty action stands for a missing callback, as WatchPrediction takes null for an
        // attack that was cut off and would never change the beams.
        windUp = callback ?? (static () => { });
        WaitForBattleUpdate.Update.Call(BattleUtility.I, watchPrediction);
    }

    public override void AttackUpdate()
    {
        IsEnd = laserEndCount < 1;
        if (IsEnd)
        {
            enemyLaserObjectList.Clear();
            return;
        }
        if (isPursuing && aim.IsAtTarget)
            TargetDirection();
        // Comes with each update until the end, not just the first, so EndWaiting must bear being
        // called repeatedly.
        foreach (var laser in enemyLaserObjectList)
            laser.EndWaiting();
    }

    public override void AttackForcedTermination()
    {
        // Makes a look that is still waiting return without calling back.
        windUp = null;
        foreach (var laser in enemyLaserObjectList)
            laser.Destroy();
        enemyLaserObjectList.Clear();
        base.AttackForcedTermination();
    }

    /// <summary>
    /// Fresh references let go of the attacker's and still leave something to read.
    /// </summary>
    public override void Destroy() => (timeScale, attackAnimationTimer, enemyAttackFlag) = (new(), new(), new());

    public override void StatusReset()
    {
        base.StatusReset();
        SetDefaults();
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref hitbackRate);
        items.Next(ref scale);
        aim.BindDirection(items);
        items.Next(ref wayNumber);
        items.Next(ref wayAngle);
        items.Next(ref isPursuing);
        items.Next(ref rotationSpeed);
        items.Next(ref isDestroy);
        items.Next(ref isWallIgnore);
        items.Next(ref laserTime);
        if (!aim.IsAtTarget)
            aim.BindFacing(items);
        aim.BindMirroring(items);
    }

    protected override void DropUnusedItems()
    {
        if (wayNumber <= 1)
            wayAngle = 0;
    }

    void AddLaser(int index)
    {
        // The list is still empty for the first beam, so it gets null and becomes the parent; the
        // others are handed that first beam.
        var laser = GenerateLaserAttack(aim.FiringAngle + ShotAim.GetFanStep(index) * wayAngle, enemyLaserObjectList.FirstOrDefault());
        enemyLaserObjectList.Add(laser);
        if (GetColor(wayNumber, index, out var color))
            laser.SetColor(color);
    }

    EnemyLaserObject GenerateLaserAttack(float angle, EnemyLaserObject? first)
    {
        var laser = BattleUtility.I.BattleUnit.GetBattleUnit<EnemyLaserObject>(SoldierUnit, TargetAttacker)!;
        // Mirrors the whole fan, not just its middle: 30, 60 and 0 degrees become 150, 120 and
        // 180.
        if (aim.IsMirrored)
            angle = ShotAim.Mirror(angle);
        laser.SetStatus(timeScale, Attribute, attackAnimationEndTime, attackAnimationTimer, enemyAttackFlag);
        if (first != null)
        {
            // Later beams get only their angle relative to the first: a first beam at 90 and this
            // one at 120 give -30. Size, damage and duration are set on the first alone.
            laser.SetParentLaser(first, first.Object.Rotation - angle, endPrediction, endLaser);
            return laser;
        }
        laser.SetStatus(
            OwnerComponent.Object, GetShootPositionReference(), angle, Math.Max(scale, 1), laserTime, Attack * attackRate, ProvideHitback * hitbackRate,
            isPursuing, rotationSpeed, isWallIgnore, isDestroy, enemyAttackStatusData.TargetPosition, endPrediction, endLaser);
        laser.SetDamageUpperLimit(DamageUpperLimit);
        return laser;
    }

    /// <summary>The first beam covers the others.</summary>
    void Sort()
    {
        // Hands out orders from the lowest one upwards, last beam first: with 7, 5 and 6 the third
        // gets 5, the second 6 and the first 7. Min would throw on an empty list.
        int order = enemyLaserObjectList.Count == 0 ? 0 : enemyLaserObjectList.Min(laser => laser.SortingOrder);
        for (int i = enemyLaserObjectList.Count - 1; i >= 0; i--)
            enemyLaserObjectList[i].SetSortingOrder(order++);
    }

    /// <summary>Looks at the end of each step whether all lines have been seen long enough.</summary>
    void WatchPrediction()
    {
        // It was cut off, or the attacker is gone.
        if (windUp == null || !OwnerComponent.IsAlive())
            return;
        if (laserPredictionEndCount > 0)
        {
            WaitForBattleUpdate.Update.Call(BattleUtility.I, watchPrediction);
            return;
        }
        foreach (var laser in enemyLaserObjectList)
            laser.ChangeHideType();
        // Cleared before the call, so that a new windUp set during the callback isn't wiped
        // afterwards.
        var callback = windUp;
        windUp = null;
        callback();
    }

    void SetDefaults()
    {
        aim.Reset();
        (hitbackRate, scale, isDestroy, isWallIgnore) = (1, 1, true, true);
        (wayNumber, wayAngle, isPursuing, rotationSpeed, laserTime) = (1, 30, false, 100, 10);
    }
}
