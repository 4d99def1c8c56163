/*
 * Adds up the hit points of a floor's bosses into one gauge. SettingBossHitPoint enters each boss
 * that comes, and AddIncrease enters those it will call at its death as places without an enemy,
 * so that the total includes them from the start. MoveStart slides the bar in, OnFrame then fills
 * and updates it, and OnEnemyDeadCallback slides it out after the last boss. Clear empties the
 * list and resets the bar.
 */
namespace Tessaron.Battle.UI;

using System.Runtime.InteropServices;
using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>One large bar for all bosses of a floor, also for those that only come when another one dies.</summary>
public sealed class EnemyBossHitPoint : Component
{
    const float SlideTime = 0.5f;

    /// <summary>Seconds in which the bar fills at first.</summary>
    const float MoveTime = 0.75f;

    [Field] SlideIn slideIn;
    [Field] Image gaugeImage;
    [Field] GaugeTrail gaugeTrail;

    readonly List<EnemyBossData> enemyBossDataList = [];

    bool isGaugeStart, isDisplay;
    float moveTimer = MoveTime;

    [Derived] public Reference<FloorData> FloorData { get; set; } = new();

    public void Initialize() => slideIn.Initialize();

    /// <summary>To be told of each enemy that comes.</summary>
    public void SettingBossHitPoint(EnemyObject enemy)
    {
        if (!enemy.IsStageBoss)
            return;
        // A boss that was foreseen takes one open place of its group and kind. If two of a kind
        // are expected, the first to come fills one place and the second the other, so neither is
        // counted twice.
        int expected = enemyBossDataList.FindIndex(boss => boss.EnemyGroup == enemy.Group && boss.EnemyData == enemy.EnemyData && !boss.IsSetAlready);
        if (expected >= 0)
            enemyBossDataList[expected] = new(enemy.Group, enemy.EnemyData, enemy);
        else if (!enemyBossDataList.Exists(boss => boss.EnemyGroup == enemy.Group))
        {
            enemyBossDataList.Add(new(enemy.Group, enemy.EnemyData, enemy));
            AddIncrease(enemy.EnemyData, enemy.Group, []);
        }
    }

    /// <summary>The fight begins.</summary>
    public void MoveStart()
    {
        if (enemyBossDataList.Count == 0)
            return;
        isDisplay = true;
        gaugeImage.FillAmount = 0;
        gaugeTrail.Jump();
        slideIn.SlideStart(SlideTime, () => isGaugeStart = true);
    }

    /// <summary>To be told of each enemy that is gone.</summary>
    public void OnEnemyDeadCallback()
    {
        // An open place keeps the bar on screen between the death of a boss and the coming of
        // those it calls; one in its deadly motion already counts as gone.
        if (!isDisplay || enemyBossDataList.Exists(static boss => !boss.IsSetAlready || boss.Enemy.IsAlive() && !boss.Enemy.IsDeadlyMotion))
            return;
        isDisplay = false;
        slideIn.BackStart(SlideTime, null);
    }

    public void Clear()
    {
        enemyBossDataList.Clear();
        isGaugeStart = isDisplay = false;
        gaugeImage.FillAmount = 1;
        slideIn.Clear();
        // Without this the next bar would skip its filling, as the timer stays at 0 once it has
        // run out.
        moveTimer = MoveTime;
    }

    protected override void OnFrame()
    {
        if (!isGaugeStart || BattleUtility.I.Time.IsStop || enemyBossDataList.TrueForAll(static boss => boss.IsSetAlready && !boss.Enemy.IsAlive()))
            return;
        float rate = FloorData.Value.RateHp, total = 0, left = 0;
        foreach (var boss in CollectionsMarshal.AsSpan(enemyBossDataList))
        {
            float whole = boss.EnemyData.Hp * rate;
            total += whole;
            // One still to come counts in full. With a boss of 1000 and two expected of 500 the
            // total is 2000; when the first is down to 400, 1400 are left and the bar stands at
            // 0.7.
            left += !boss.IsSetAlready ? whole : boss.Enemy.IsAlive() ? Math.Max(boss.Enemy.HitPoint, 0) : 0;
        }
        if (total <= 0)
            return;
        moveTimer = Math.Max(moveTimer - BattleUtility.I.Time.DeltaTime, 0);
        // The timer caps the bar while it fills: after 0.3 of the 0.75 seconds it shows at most
        // 0.4.
        gaugeImage.FillAmount = Math.Min(left / total, 1 - moveTimer / MoveTime);
    }

    /// <summary>Adds the bosses that one leaves behind when it dies, and those that they leave.</summary>
    /// <param name="ancestors">Tables may name one that calls itself; it counts once.</param>
    void AddIncrease(EnemyData enemyData, int group, HashSet<EnemyData> ancestors)
    {
        if (!ancestors.Add(enemyData)
            || BattleUtility.I.GetEnemyActionData(enemyData.ActionId)?.LastAction.EnemyAttackData is not { EnemyAttackPattern: EnemyAttackPattern.Increase } attack)
            return;
        var increase = new Increase();
        increase.SetStatus(attack, isOutput: false);
        // If this enemy is found, it takes the place of every id in the call, and only the numbers
        // of the call still matter.
        var substitute = BattleUtility.I.GetEnemyData(enemyData.IncreaseEnemyId);
        foreach (var (enemyId, number) in increase.GetFirstCall())
            if ((substitute ?? BattleUtility.I.GetEnemyData(enemyId)) is { IsBoss: true } child)
                for (int count = number; count > 0; count--)
                {
                    enemyBossDataList.Add(new(group, child, null));
                    AddIncrease(child, group, ancestors);
                }
        // Only the line of callers counts as ancestors, so a second child of the same kind gets
        // its own followers too.
        ancestors.Remove(enemyData);
    }

    /// <param name="Enemy">Null for one that hasn't come yet.</param>
    readonly record struct EnemyBossData(int EnemyGroup, EnemyData EnemyData, EnemyObject? Enemy)
    {
        public bool IsSetAlready => Enemy is not null;
    }
}
