/*
 * Runs the benches one after another and prints what they found as a table. A bench either hands
 * over a Measurement, whose two sides are timed here, or finished lines for which it did the
 * timing itself. With makes a bench, shows it and disposes it before the next one begins. The
 * static isOnce is set first in Run and decides how often each measurement repeats.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;

/// <summary>Measures what our layers cost: each piece of work beside the bare library doing the same in the same run.</summary>
static class Bench
{
    /// <summary>
    /// For one of the two sides; a measurement lasts at least twice as long.
    /// </summary>
    static readonly TimeSpan timeForEach = TimeSpan.FromSeconds(0.5);

    static bool isOnce;

    /// <param name="isOnce">Whether each piece of work is done once, and whole evenings of the game are left out. That only shows if all of it can still be measured.</param>
    public static void Run(bool isOnce)
    {
        // Stored before anything is printed, since the loop in Print reads it.
        Bench.isOnce = isOnce;
        Console.WriteLine($"{"",-44}{"ours",12}{"bare library",16}{"ratio",8}{"we allocate",14}");
        if (!isOnce)
        {
            Print(StartBench.Measurement);
            Print(StillBench.Lines());
            Print(FirstSightBench.Lines);
        }
        With<FileBench>(static files => Print(files.Measurements));
        With<PlayerBench>(static player => Print(player.Measurements));
        using (var things = new ThingsBench())
        {
            Print(things.Measurement);
            Print(things.Screens.Concat(things.Calls));
        }
        With<ServerBench>(static servers => Print(servers.Measurements));
        With<TemplateBench>(static templates => Print(templates.Measurements));
        Print(PhysicsBench.Measurements);
        // One battle serves all four, and the crowd comes last because it would weigh on the
        // others.
        using (var battle = new BattleBench(world: 1))
        {
            Print(battle.Measurement);
            Console.WriteLine(battle.Factor);
            Console.WriteLine(battle.Panel);
            Print(battle.CrowdMeasurement);
        }
        // World 1 has just been measured; each further world gets a battle of its own.
        foreach (int world in isOnce ? [] : (int[])[2, 3, 4, 5])
        {
            using var battle = new BattleBench(world);
            Print(battle.CrowdMeasurement);
        }
        With<DuelBench>(static duels => Print(duels.Lines));
        With<ResultBench>(static result => Print(result.Lines));
        With<BasketBench>(static basket => Print(basket.Lines));
        With<HeroBench>(static heroes => Print(heroes.Lines));
        With<BoughBench>(static boughs => Print(boughs.Lines));
        With<FindBench>(static finds => Print(finds.Lines));
        With<DrawingBench>(static drawing => Print(drawing.Measurements));
        With<FigureBench>(static figures => Print(figures.Measurement));
        With<CanvasBench>(static canvas => Print(canvas.Measurements));
        Print(new SoundBench().Measurements);
        With<MenuBench>(static menu => Print(menu.Lines()));
        if (isOnce)
            return;
        Console.WriteLine(MemoryBench.Climb());
        Console.WriteLine(MemoryBench.Travel());
    }

    /// <summary>In milliseconds.</summary>
    public static double Time(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void With<TBench>(Action<TBench> show) where TBench : IDisposable, new()
    {
        using var bench = new TBench();
        // Lines and measurements may do their work only while they are walked, so show has to
        // reach their end before the bench is disposed.
        show(bench);
    }

    static void Print(IEnumerable<string> lines)
    {
        // Each line appears as soon as its work is done, not when all are.
        foreach (string line in lines)
            Console.WriteLine(line);
    }

    static void Print(IEnumerable<Measurement> measurements)
    {
        foreach (var measurement in measurements)
            Print(measurement);
    }

    static void Print(Measurement measurement)
    {
        // In turns, so that both meet the same weather on the machine.
        var ours = new List<double>();
        var bare = new List<double>();
        var watch = Stopwatch.StartNew();
        // The body runs at least once, so the medians have a value. After that both conditions
        // must be met: a full second, and at least measurement.Least rounds. The time of Prepare
        // uses up the second but is in neither result.
        do
        {
            measurement.Prepare();
            ours.Add(Time(measurement.Ours));
            bare.Add(Time(measurement.Bare));
        }
        while (!isOnce && (watch.Elapsed < timeForEach * 2 || ours.Count < measurement.Least));
        // One more run only for the memory, apart from the timed ones, so the precise count
        // doesn't disturb them. Prepare comes before the first reading and isn't counted.
        measurement.Prepare();
        // Also on other threads: servers answer there.
        long before = GC.GetTotalAllocatedBytes(precise: true);
        measurement.Ours();
        long allocated = GC.GetTotalAllocatedBytes(precise: true) - before;

        double ourTime = Median(ours), bareTime = Median(bare);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{measurement.Name,-44}{ourTime,9:0.000} ms{bareTime,13:0.000} ms{ourTime / bareTime,8:0.00}{allocated,12:N0} B"));
        if (measurement.Reason != null)
            Console.WriteLine($"  {measurement.Reason}");
    }

    static double Median(List<double> values)
    {
        values.Sort();
        // Of an even number this is the upper of the two in the middle: of 4 values the one at
        // index 2. A few slow rounds don't move it as they would an average. The caller's list
        // ends up sorted.
        return values[values.Count / 2];
    }
}
