namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class SteadyPlayTests
{
    [Fact]
    public void What_happens_in_each_step_allocates_nothing()
    {
        using var battle = new StartedBattle();
        var shots = new SceneObject("Shots").Add<Shots>();
        battle.Run(300);
        long before = GC.GetAllocatedBytesForCurrentThread();
        battle.Run(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.True(shots.Hits > 500);
    }

    /// <summary>Takes, slows, searches and returns as battles do.</summary>
    sealed class Shots : Component
    {
        readonly TimeScaleData slow = new(false, new(() => 0.5f), 1);
        readonly BattleRandom random = new(1);
        readonly Action hit;
        Shot template = null!;

        public int Hits;

        public Shots() => hit = () => Hits++;

        protected internal override void OnCreated() => template = new SceneObject("Shot") { IsActiveSelf = false }.Add<Shot>();

        protected internal override void OnStep()
        {
            var hub = BattleUtility.I;
            var pool = hub.BattleUnit.objectPool;
            var shot = pool.GetObject<Shot>(BattleUnitType.Arrow, template)!;
            shot.AddTimeScale(this, slow);
            if (BattleUtility.IsProbability(0.5f, random) && hub.Component.GetComponent<Shot>(shot.Object) == shot)
                shot.RemoveTimeScale(this);
            hub.Time.SetTimeScale(Object, 0.5f + random.GetValue() / 2);
            WaitForBattleUpdate.Update.Call(this, hit);
            pool.ReturnObject(BattleUnitType.Arrow, shot);
        }
    }

    sealed class Shot : BaseBattleObject
    {
        public override bool IsAntiTimeStop => false;
    }
}
