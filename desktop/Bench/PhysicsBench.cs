/*
 * Times one physics step in two forms: scene objects driven by Physics.Simulate, and twins in a
 * separate PhysicsWorld. Measurements starts a headless game, then Measure fills both sides
 * through AddGround and AddCrowd and returns the two actions to time. Each CrowdMember is given
 * that world and can move its object or its twin, so a change to the crowd or the ground has to
 * reach both sides for the times to stay comparable.
 */
namespace Tessaron.Desktop;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>One step of a busy battle over 3,000 cells of ground: with all the objects of its scene, and in a bare physics world.</summary>
static class PhysicsBench
{
    const int Width = 250, Height = 12;

    static readonly Vector2 unitSize = new(0.5f, 0.8f);

    /// <summary>The second row shows how the cost grows. One game runs at a time, until the next measurement is asked for.</summary>
    public static IEnumerable<Measurement> Measurements
    {
        get
        {
            foreach (int times in new[] { 1, 4 })
            {
                GameLoop.Start(new HeadlessHost());
                // The measurement has to be run before the enumeration moves on, since its actions
                // work on the game that is stopped next.
                yield return Measure(times);
                GameLoop.Stop();
            }
        }
    }

    static Measurement Measure(int times)
    {
        CollisionMatrix.Apply();
        var world = new PhysicsWorld(Physics.Layers);
        AddGround(world);
        var crowd = AddCrowd(world, times);
        return new($"a step, {40 * times} enemies, {13 * times} weapons, {400 * times:N0} shots", () =>
        {
            foreach (var member in crowd)
                member.MoveObject();
            Physics.Simulate(Time.FullStep);
        }, () =>
        {
            foreach (var member in crowd)
                member.MoveTwin();
            world.Step(Time.FullStep);
        });
    }

    static void AddGround(PhysicsWorld world)
    {
        var map = new SceneObject("Ground") { Layer = Layer.GetLayerID(Layer.Ground) }.Add<TileMap>();
        map.Object.Add<TileCollider>();
        var twin = new GroundCollider { Layer = map.Object.Layer };
        var block = new Tile("Block", Shape: TileShape.Full);
        var tiles = new List<GroundTile>();
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
            {
                // Each cell goes into both grounds, 250 × 12 = 3,000 in each, so that the twins
                // meet the same shape as the objects.
                map[x, y] = block;
                tiles.Add(new(x, y, TileShape.Full));
            }
        twin.SetTiles(StageMapCompiler.CellSize, tiles);
        world.Add(twin);
    }

    /// <summary>
    /// An enemy brings four colliders, a weapon two and a shot one: 586 at times 1, and 2,344 at
    /// times 4.
    /// </summary>
    static List<CrowdMember> AddCrowd(PhysicsWorld world, int times)
    {
        // The constant seed repeats the same places and speeds in each run. One more draw anywhere
        // shifts the values of all members added after it.
        var random = new RandomGenerator(1);
        // A little more than the camera shows, and a little of the ground.
        var arena = new Rect(10, Height * StageMapCompiler.CellSize - 0.5f, 30, 10);
        var crowd = new List<CrowdMember>();
        // Enemies start at most 0.1 above the top of the ground, and AddEnemy gives them a small
        // downward speed, so they meet it at once.
        for (int i = 0; i < 40 * times; i++)
            crowd.Add(AddEnemy(world, random, arena with { Y = Height * StageMapCompiler.CellSize, Height = 0.1f }));
        for (int i = 0; i < 13 * times; i++)
        {
            var weapon = Add(BodyKind.Kinematic, arena, speed: 6);
            weapon.AddBox(Layer.EnemyHitAttack, default, new(0.2f, 0.8f), isTrigger: true);
            weapon.AddBox(Layer.GroundCheck, default, new(0.2f, 0.2f), isTrigger: true);
            crowd.Add(weapon);
        }
        for (int i = 0; i < 400 * times; i++)
        {
            var shot = Add(BodyKind.Kinematic, arena, speed: 4);
            shot.AddCircle(i % 2 == 0 ? Layer.PlayerHitAttack : Layer.EnemyHitAttack, 0.1f);
            crowd.Add(shot);
        }
        return crowd;

        CrowdMember Add(BodyKind kind, Rect within, float speed) =>
            new(world, kind, Any(random, within), new(random.Range(-speed, speed), random.Range(-speed, speed)), within);
    }

    static CrowdMember AddEnemy(PhysicsWorld world, RandomGenerator random, Rect arena)
    {
        // GetLayerID gives the number of a bit, which the shift turns into a mask. The shift binds
        // tighter than the |, so no brackets are needed.
        int senses = Layer.GroundPlatformLayerMask | 1 << Layer.GetLayerID(Layer.Enemy);
        var enemy = new CrowdMember(world, BodyKind.Dynamic, Any(random, arena), new(random.Range(-2f, 2f), -0.1f), arena);
        enemy.AddBox(Layer.Enemy, new(0, unitSize.Y / 2), unitSize, isTrigger: false);
        enemy.AddBox(Layer.GroundCheck, new(0, 0.46f), new(0.16f, 0.68f), isTrigger: false);
        enemy.AddBox(Layer.NoneCollision, default, new(0.2f, 0.1f), isTrigger: true, senses);
        enemy.AddBox(Layer.NoneCollision, new(0, 0.4f), new(0.6f, 0.4f), isTrigger: true, senses);
        return enemy;
    }

    static Vector2 Any(RandomGenerator random, Rect area) => new(random.Range(area.X, area.Right), random.Range(area.Y, area.Top));
}
