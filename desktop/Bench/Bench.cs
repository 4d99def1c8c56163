namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;

/// <summary>Measures what our layers cost: each piece of work beside the bare library doing the same in the same run.</summary>
static class Bench
{
    static readonly TimeSpan timeForEach = TimeSpan.FromSeconds(0.5);

    static bool isOnce;

    /// <param name="isOnce">Whether each piece of work is done once, and whole evenings of the game are left out. That only shows if all of it can still be measured.</param>
    public static void Run(bool isOnce)
    {
        Bench.isOnce = isOnce;
        Console.WriteLine($"{"",-44}{"ours",12}{"bare library",16}{"ratio",8}{"we allocate",14}");
        if (!isOnce)
        {
            Print(StartBench.Measurement);
            foreach (string line in StillBench.Lines())
                Console.WriteLine(line);
            foreach (string line in FirstSightBench.Lines)
                Console.WriteLine(line);
        }
        using (var files = new FileBench())
            Print(files.Measurements);
        using (var player = new PlayerBench())
            Print(player.Measurements);
        using (var things = new ThingsBench())
        {
            Print(things.Measurement);
            foreach (string line in things.Screens.Concat(things.Calls))
                Console.WriteLine(line);
        }
        using (var servers = new ServerBench())
            Print(servers.Measurements);
        using (var templates = new TemplateBench())
            Print(templates.Measurements);
        Print(PhysicsBench.Measurements);
        using (var battle = new BattleBench(world: 1))
        {
            Print(battle.Measurement);
            Console.WriteLine(battle.Factor);
            Console.WriteLine(battle.Panel);
            Print(battle.CrowdMeasurement);
        }
        foreach (int world in isOnce ? [] : (int[])[2, 3, 4, 5])
        {
            using var battle = new BattleBench(world);
            Print(battle.CrowdMeasurement);
        }
        using (var duels = new DuelBench())
            foreach (string line in duels.Lines)
                Console.WriteLine(line);
        using (var result = new ResultBench())
            foreach (string line in result.Lines)
                Console.WriteLine(line);
        using (var basket = new BasketBench())
            foreach (string line in basket.Lines)
                Console.WriteLine(line);
        using (var heroes = new HeroBench())
            foreach (string line in heroes.Lines)
                Console.WriteLine(line);
        using (var boughs = new BoughBench())
            foreach (string line in boughs.Lines)
                Console.WriteLine(line);
        using (var finds = new FindBench())
            foreach (string line in finds.Lines)
                Console.WriteLine(line);
        using (var drawing = new DrawingBench())
            Print(drawing.Measurements);
        using (var figures = new FigureBench())
            Print([figures.Measurement]);
        using (var canvas = new CanvasBench())
            Print(canvas.Measurements);
        Print(new SoundBench().Measurements);
        using (var menu = new MenuBench())
            foreach (string line in menu.Lines())
                Console.WriteLine(line);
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
        do
        {
            measurement.Prepare();
            ours.Add(Time(measurement.Ours));
            bare.Add(Time(measurement.Bare));
        }
        while (!isOnce && (watch.Elapsed < timeForEach * 2 || ours.Count < measurement.Least));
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
        return values[values.Count / 2];
    }
}
