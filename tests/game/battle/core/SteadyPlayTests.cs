namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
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

    [Fact]
    public void What_flies_and_glows_allocates_nothing()
    {
        using var room = new ShotField();
        var gunner = new SceneObject("Gunner").Add<Gunner>();
        gunner.Room = room;
        room.Run(1000);
        long before = GC.GetAllocatedBytesForCurrentThread();
        room.Run(300);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Fires all around, with effects that follow and end.</summary>
    sealed class Gunner : Component
    {
        readonly Reference<Vector2> muzzle = new(static () => new(5, 3));

        [Derived] public ShotField? Room { get; set; }

        protected internal override void OnStep()
        {
            var velocity = BattleUtility.GetVector(Time.StepNumber * 7) * 20;
            Room!.Take<KunaiObject>().SetStatus(1, velocity, muzzle);
            Room.Take<ArrowObject>().SetStatus(1, Attribute.None, 1, false, false, AbilityManager.NoneData, muzzle, velocity, 0.04f);
            Room.Hub.Effect.GetEffect(EffectType.WallReflectionEffect, muzzle).Angle = 30;
            if (Time.StepNumber % 10 == 0)
                Room.Take<SniperShot>().SetStatus(1, muzzle, 0.3f);
        }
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
