/*
 * Runs busy battle scenes until they are warm and then measures with Allocations.InSteady what
 * further steps allocate. Gunner and Shots are components that make work in every step, by firing
 * or by borrowing from the pool; the other scenes use real attacks or a crowd of enemies. Whatever
 * the scenes need only once must be made before the measuring, so the warm-up runs come first and
 * the helpers keep their delegates and references in fields.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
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
        Assert.Equal(0, Allocations.InSteady(() => battle.Run(300)));
        // Warm-up and measuring make at least 600 steps, each asking for one delayed call. More
        // than 500 hits show that the calls really came and that the zero was not measured on an
        // idle scene.
        Assert.True(shots.Hits > 500);
    }

    [Fact]
    public void What_flies_and_glows_allocates_nothing()
    {
        using var room = new ShotField();
        var gunner = new SceneObject("Gunner").Add<Gunner>();
        // Must be set before the first step, as OnStep uses the room without asking for null.
        gunner.Room = room;
        // Long enough for shots and effects to end and return, so that later steps find used ones
        // instead of making new ones.
        room.Run(1000);
        Assert.Equal(0, Allocations.InSteady(() => room.Run(300)));
    }

    [Fact]
    public void Enemies_that_fire_without_a_pause_allocate_nothing()
    {
        using var room = new ShotField();
        room.Hero.Body.Enabled = false;
        var enemy = new Attacker(room, new(6, 3));
        EnemyAttack[] attacks =
        [
            enemy.Start(new WayShot(), 1, 40, 1, 2, 0.5f, 0.1f, 0.2f, 10, 2, 2, 20, 999, 0, 0, 0, 0.2f, 1, 0, 0),
            enemy.Start(new WayShot(), 1, 40, 1, 3, 1, 10, 2, 2, 20, 999, 0, 0, 0, 0.2f, 1, 0, 1),
            enemy.Start(new Shotgun(), 1, 40, 2, 1, 2, 9999, 0, 3, 50, 25, 0, 0, 0.3f, 0),
            enemy.Start(new PursuingShot(), 1, 28, 3, 1, 2, 2, 50, 9999, 0, 0, 1, 0.3f, 1, 110),
            enemy.Start(new RotatingBallShot(), 1, 2, 1, 1, 20, -180, 8, 9999, 1, 0, 1, 0.5f, 2, 0.5f),
        ];
        Fire(1000);
        Assert.Equal(0, Allocations.InSteady(() => Fire(300)));

        void Fire(int steps)
        {
            for (int i = 0; i < steps; i++)
            {
                // The attacks are driven by hand, each once before every step of the room. Walking
                // through an array needs no enumerator object, so the loop adds nothing to what is
                // measured.
                foreach (var attack in attacks)
                    attack.AttackUpdate();
                room.Run();
            }
        }
    }

    /// <summary>Less than the smallest object in each step: the hero still cries and heals once a second.</summary>
    [Fact]
    public void A_crowd_that_beats_the_hero_allocates_next_to_nothing()
    {
        using var game = new StartedGame();
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true });
        var battle = Scene.Find<BattleManager>()!;
        battle.enemyManager.AllEnforceDelete();
        // The crowd pushes him on to the bud beside the start.
        foreach (var thing in battle.gimmickManager.GimmickObjectList)
            thing.Object.IsActiveSelf = false;
        // Twenty enemies of five kinds, numbers 101 to 105, are spread from 0 to 3 units beside
        // the hero in steps of a half, one unit above his centre.
        for (int i = 0; i < 20; i++)
            battle.enemyManager.GenerateEnemy(101 + i % 5, 1, isIncrease: false, enemy => enemy.Position = battle.PlayerObject.Center + new Vector2(i % 7 / 2f, 1));
        for (int i = 0; i < 20; i++)
            Fight();
        // An object takes at least 24 bytes in a 64-bit process, and a fight has 50 steps, so the
        // limit is 1200 bytes.
        Assert.InRange(Allocations.InSteady(Fight), 0, 50 * 24);

        void Fight()
        {
            // Healed before each round, so that he lives through the next 50 steps of blows.
            battle.PlayerObject.Recovery(battle.PlayerObject.MaxHitPoint);
            for (int step = 0; step < 50; step++)
            {
                for (int i = 0; i < battle.enemyManager.EnemyList.Count; i++)
                    battle.enemyManager.EnemyList[i].OnCollisionPlayer(battle.PlayerObject);
                game.Run();
            }
        }
    }

    /// <summary>Fires all around, with effects that follow and end.</summary>
    sealed class Gunner : Component
    {
        /// <summary>
        /// One reference serves all shots and effects; making it within OnStep would allocate in
        /// each step.
        /// </summary>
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
        /// <summary>
        /// Made once in the constructor. A lambda written in OnStep that counts Hits would be a new
        /// object each time.
        /// </summary>
        readonly Action hit;
        Shot template = null!;

        public int Hits;

        public Shots() => hit = () => Hits++;

        protected internal override void OnCreated() => template = new SceneObject("Shot") { IsActiveSelf = false }.Add<Shot>();

        protected internal override void OnStep()
        {
            var hub = BattleUtility.I;
            var pool = hub.BattleUnit.objectPool;
            // Borrowed here and returned at the end of the same step, so after the first step
            // there is a free one and the template is no longer copied.
            var shot = pool.GetObject<Shot>(BattleUnitType.Arrow, template)!;
            shot.AddTimeScale(this, slow);
            // In about half of the steps the time scale is taken off again; in the others the shot
            // goes back with it still on, so the pool's return is tried both ways.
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
