/*
 * Checks how the manager of enemies brings them in, counts them out and stops their time. Begin
 * builds a walled field, waits for its resources and hooks the callbacks that fill added, removed
 * and eliminated. Place generates foes and runs three steps, after which the tests pick them out
 * of added by the order of their ids. The nested Manager updates itself in each step of the field.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyManagerTests : IDisposable
{
    const int Foe = 101, Boss = 106, Unknown = 9999;

    BattleField ground = null!;
    Manager manager = null!;
    readonly List<EnemyObject> added = [], removed = [];
    readonly List<bool> eliminated = [];

    void Begin()
    {
        ground = new([.. Enumerable.Repeat("#                            #", 8), new('#', 30)], []);
        ground.Hub.AwakeResourceLoadStart();
        while (!ground.Hub.IsResourceLoadComplete)
            ground.Run();
        manager = new SceneObject("Enemies").Add<Manager>();
        manager.enemyTemplate = Template.Find("battle/Enemy").Prototype.Get<BattleEnemyObject>()!;
        manager.Initialize(new(() => true));
        manager.TargetPosition.SetReference(() => new(5, 1));
        manager.AddEnemyCallback += added.Add;
        manager.RemoveEnemyCallback += removed.Add;
        manager.AllEliminateCallback += eliminated.Add;
    }

    public void Dispose()
    {
        // An unknown id is logged as an error in one test; the count is static and would reach the
        // next one.
        Log.ResetErrors();
        // Still null after the test of experience, which doesn't call Begin.
        ground?.Dispose();
    }

    /// <summary>
    /// The shares add up to the whole, and the last foe gets what rounding leaves: 10 gives 3, 3
    /// and 4. One point for three is split into quarters instead, so nobody goes empty.
    /// </summary>
    [Theory]
    [InlineData(10, "3 3 4")]
    [InlineData(1, "0.25 0.25 0.5")]
    [InlineData(0, "0 0 0")]
    public void Foes_share_the_experience_of_their_floor(int experience, string expected) =>
        Assert.Equal(expected, string.Join(' ', BattleEnemyManager.DivideExperience(experience, 3)));

    [Fact]
    public void Each_leaves_once_and_a_floor_is_cleared_once()
    {
        Begin();
        Place(Foe, Unknown, Foe);
        // The unknown id in the middle costs one error and doesn't keep the third foe from coming.
        Assert.Equal((2, 1), (added.Count, Log.ErrorCount));
        added[0].EnforceDelete();
        // One foe is still there, so the floor isn't cleared yet.
        Assert.Empty(eliminated);
        manager.AllEnforceDelete();
        // The first foe was gone before AllEnforceDelete and mustn't be reported a second time.
        Assert.Equal(added, removed);
        Assert.Equal([true], eliminated);
        manager.Object.Destroy();
        // Both foes of id 101 are counted under the one number 1, and the unknown id leaves no
        // entry.
        Assert.Equal([(1, true, 2)], DataStore.Battle.GetUserEnemyDataList().Select(kind => (kind.EnemyNumber, kind.IsEncount, kind.KnockDownCount)));
    }

    [Fact]
    public void Foes_come_out_of_their_effect_and_sleep_until_they_are_seen_or_hit()
    {
        Begin();
        // Looks far away from the field, so that the foe comes out unseen.
        ground.Hub.MainCamera.Position = new(100, 0);
        Place(Foe);
        var foe = (BattleEnemyObject)added[0];
        Assert.True(foe.IsHide);
        Run(100);
        // Its effect is over and it has appeared, but it isn't active as long as the camera is
        // elsewhere.
        Assert.Equal((false, true, false), (foe.IsHide, foe.IsAppearance, foe.IsActive));
        var start = foe.Position;
        Run(100);
        Assert.Equal(start, foe.Position);
        ground.Hub.MainCamera.Position = foe.Position;
        Run(100);
        Assert.NotEqual(start, foe.Position);
    }

    /// <summary>The gate waits for them.</summary>
    [Fact]
    public void Foes_that_come_later_come_also_out_of_a_freeze()
    {
        Begin();
        manager.GenerateEnemy([new() { Id = Foe, PosX = 8, PosY = BattleField.Cell, StartWaitTime = 0.5f }]);
        Run(3);
        var foe = (BattleEnemyObject)added[0];
        // Strikes after three steps, 0.06 seconds, long before the wait of 0.5 is over: the foe is
        // frozen while it has yet to appear.
        foe.ConditionManager.SetIgnoreImmunity(new(ConditionType.Freeze, 1, 0), foe.Object, null);
        Run(100);
        Assert.True(foe.IsAppearance);
    }

    [Fact]
    public void The_last_boss_takes_all_others_along()
    {
        Begin();
        manager.FloorData.SetReference(() =>
            new(1, 1, 1, 1, new Data.StageData { FloorType = StageFloorType.Boss, RateHp = 1, RateAttack = 1, RateDefense = 1 }, false, false));
        Place(Boss, Boss, Foe);
        Run(5);
        added[0].EnforceDeadlyMotion();
        Run(5);
        // Slow motion would only make a time stop longer.
        manager.AddTimeScale(this, new(true, new(static () => 0), 1), static _ => true);
        Run(5);
        // A second boss still lives, so the death of the first takes nobody along.
        Assert.Equal((false, 1), (added[1].IsDeadlyMotion || added[2].IsDeadlyMotion, ground.Hub.Time.TimeScale));
        manager.RemoveTimeScale(this);
        added[1].EnforceDeadlyMotion();
        // Checked without a step in between: the foe follows in the same call as the last boss.
        Assert.True(added[2].IsDeadlyMotion);
        // A freeze that strikes the whole field doesn't hold them in the air.
        added[2].ReceiveAbnormalIgnoreImmunity(added[0].GetAttackRelay(added[0], new Battle.ConditionData(ConditionType.Freeze, 1, 0), 0, 0));
        // Time enough for all deadly motions to end, after which the field has to run at full pace
        // again.
        Run(600);
        Assert.False(manager.IsExist());
        Assert.Equal(1, ground.Hub.Time.TimeScale);
    }

    [Fact]
    public void Time_that_stands_still_stands_still_for_newcomers_too()
    {
        Begin();
        var stop = new TimeScaleData(true, new(() => 0), 1);
        // Given while there are no foes yet, so the manager has to keep the stop and its condition
        // for those who come later. The first argument is the key by which RemoveTimeScale finds
        // it.
        manager.AddTimeScale(this, stop, static enemy => !enemy.IsBoss);
        Place(Foe, Boss);
        Assert.Equal((0, 1), (added[0].LocalTimeScale, added[1].LocalTimeScale));
        manager.RemoveTimeScale(this);
        Assert.Equal(1, added[0].LocalTimeScale);
    }

    [Fact]
    public void The_later_one_of_two_at_the_same_place_is_nearest()
    {
        Begin();
        Place(Foe, Foe, Foe);
        // They are still hidden in their effect, so even a range of 99 finds nobody.
        Assert.Null(manager.GetNearEnemyInRange(default, 99));
        foreach (var enemy in added)
        {
            enemy.Show();
            enemy.Position = new(2, 1);
        }
        Assert.Equal(added[2], manager.GetNearEnemyInRange(default, 99));
        // The last argument leaves out the nearest one, and the next later one takes its place.
        Assert.Equal(added[1], manager.GetNearEnemyInRange(default, 99, added[2]));
        // The foes at (2, 1) are about 2.2 from the origin, beyond a range of 1.
        Assert.Null(manager.GetNearEnemyInRange(default, 1));
    }

    void Place(params int[] ids)
    {
        // Side by side from x = 8, one unit apart, on top of the ground row.
        manager.GenerateEnemy([.. ids.Select((id, i) => new SetEnemyData { Id = id, PosX = 8 + i, PosY = BattleField.Cell })]);
        // Until their figures are there.
        Run(3);
    }

    void Run(int steps) => ground.Run(steps);

    sealed class Manager : BattleEnemyManager
    {
        protected internal override void OnStep() => ObjectFixedUpdate();
    }
}
