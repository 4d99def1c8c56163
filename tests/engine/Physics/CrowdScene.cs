/*
 * Simulates a crowded battle whose course depends only on its fixed seed. The constructor fills
 * the stage; Step moves walkers, shots, blades and drops and then runs the physics once; Run
 * repeats Step and gives a hash of all that happened. One generator serves all random choices, so
 * adding, removing or reordering a draw changes everything after it and the hash. Hashes can only
 * be compared between new scenes that ran the same number of steps.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Numerics;
using Tessaron.Engine;

/// <summary>A wild battle without a game: walkers that run and jump at random, shots, growing blades and bouncing drops.</summary>
sealed class CrowdScene
{
    public const int Steps = 10_000;

    readonly RandomGenerator random = new(7);
    readonly float[] speeds = new float[40];
    /// <summary>
    /// Where each walker stood just before the physics ran.
    /// </summary>
    readonly Vector2[] places = new Vector2[40];
    readonly List<ShapeCollider> blades = [], shots = [], drops = [];

    public CrowdScene()
    {
        // The walkers start 0.6 apart in three heights. The first weighs 1 and the others 500, so
        // light and heavy bodies push each other.
        Walkers = [.. speeds.Select((_, i) => new Walker(Stage, new(1 + i * 0.6f, 6.4f - i % 3 * 0.2f), mass: i == 0 ? 1 : 500))];
        Stage.Layers.LetMeet(Walker.Layer, TestStage.Shot);
        // Twenty columns for sixty shots, so three start at the same place.
        for (int i = 0; i < 60; i++)
            shots.Add(Stage.AddCircle(new(i % 20 + 2, 5), 0.1f, TestStage.Shot, BodyKind.Kinematic));
        // The boxes begin with no width; Swing gives them their size in each step.
        for (int i = 0; i < 10; i++)
            blades.Add(Stage.AddBox(new(i * 2 + 2, 3), 0, 0.2f, TestStage.Shot, BodyKind.Kinematic));
        foreach (var trigger in shots.Concat(blades))
            trigger.IsTrigger = true;
        for (int i = 0; i < 10; i++)
        {
            drops.Add(Stage.AddCircle(new(i * 2 + 3, 7), 0.1f, TestStage.Probe));
            drops[i].Body!.GravityFactor = 1;
        }
    }

    /// <summary>
    /// A doubled backslash is one character, so these rows look longer here but have 40 like the
    /// others.
    /// </summary>
    public TestStage Stage { get; } = new(
        "########################################",
        "#......................................#",
        "#..............====....................#",
        "#...........................##.........#",
        "#......##......................====....#",
        "#....................##................#",
        "#....====.....#####....................#",
        "#............/#####\\........===...##...#",
        "#.....uU##############\\...............##",
        "#..uU###################\\....##......###",
        "########################################",
        "########################################");

    public List<Walker> Walkers { get; }

    /// <summary>The longest way that a step has pushed a walker, once those that began inside each other have parted.</summary>
    public float LongestPush { get; private set; }

    /// <summary>How often a walker's middle was in the ground.</summary>
    public int Buried { get; private set; }

    public void Step(int number)
    {
        for (int i = 0; i < Walkers.Count; i++)
        {
            // A walker changes its speed once in 40 steps on average and keeps it in between.
            if (random.Range(0, 40) == 0)
                speeds[i] = random.Range(-4f, 4f);
            Walkers[i].Step(speeds[i], jumps: random.Range(0, 60) == 0);
            // Noted after the walker's own step, so that only what Stage.Run does to it is
            // measured as a push.
            places[i] = Walkers[i].Body.Position;
        }
        // The factors 7 and 31 give each shot and blade another age, so they don't all start anew
        // in the same step.
        for (int i = 0; i < shots.Count; i++)
            MoveShot(shots[i], number + i * 7);
        for (int i = 0; i < blades.Count; i++)
            Swing(blades[i], number + i * 31);
        if (number % 200 == 0)
            foreach (var drop in drops)
                drop.Body!.Velocity = new(random.Range(-3f, 3f), random.Range(1f, 3f));
        Stage.Run();
        for (int i = 0; i < Walkers.Count; i++)
        {
            if (number > 50)
                LongestPush = MathF.Max(LongestPush, (Walkers[i].Body.Position - places[i]).Length());
            // Adds one for each walker and step, so a walker that stays in the ground is counted
            // again and again.
            if (Stage.Solid.Contains(Walkers[i].Center))
                Buried++;
        }
    }

    /// <summary>Mixes the bits of all places and events of many steps into one number.</summary>
    public string Run(int steps)
    {
        ulong hash = 14695981039346656037;
        for (int step = 0; step < steps; step++)
        {
            Step(step);
            // Bodies and events are mixed in the order of their lists, so a changed order changes
            // the hash even if the places are the same.
            foreach (var body in Stage.World.Bodies)
            {
                Mix(BitConverter.SingleToUInt32Bits(body.Position.X));
                Mix(BitConverter.SingleToUInt32Bits(body.Position.Y));
            }
            foreach (var touch in Stage.World.Events)
                Mix((uint)touch.Kind | (uint)BitConverter.SingleToInt32Bits(touch.First.Bounds.Min.X) << 2);
        }
        return hash.ToString("X16", CultureInfo.InvariantCulture);

        void Mix(uint bits) => hash = (hash ^ bits) * 1099511628211;
    }

    void MoveShot(ShapeCollider shot, int age)
    {
        // A new place comes every 400 steps, and for the last 50 before it the shot is disabled.
        if (age % 400 == 0)
            shot.Body!.Place(new(random.Range(1f, 24f), random.Range(3f, 6f)));
        shot.IsEnabled = age % 400 < 350;
        // Sideways it goes 0.05, 0 and -0.05 in turn, which adds up to nothing, while it sinks by
        // 2 in 400 steps.
        shot.Body!.Position += new Vector2(0.05f - age % 3 * 0.05f, -0.005f);
    }

    static void Swing(ShapeCollider blade, int age)
    {
        // The width grows from 0 to 1.98 in 100 steps and then starts again. The blade turns all
        // the while, and is mirrored in every second hundred.
        blade.SetBox(default, new(age % 100 * 0.02f, 0.2f));
        blade.Placement = Affine.From(default, age * 9, new(age % 200 < 100 ? 1 : -1, 1));
    }
}
