namespace Tessaron.Tests;

using System.Collections.Concurrent;
using System.Globalization;

/// <summary>Runs all plays and tests in several processes side by side, since one process holds one game.</summary>
sealed class TestRun(string program)
{
    const int SlowestShown = 10;

    /// <summary>Between two lines on how far it has come.</summary>
    static readonly TimeSpan pause = TimeSpan.FromSeconds(30);

    /// <summary>Each time somebody else hammers.</summary>
    static readonly int hammer = Random.Shared.Next(5_000) * 2;

    /// <summary>And somebody else lives.</summary>
    static readonly DateOnly life = new DateOnly(2026, 1, 1).AddDays(Random.Shared.Next(3_650));

    readonly ConcurrentQueue<Func<TestResult>> plays = new(
    [
        () => ScriptedPlay.Measure(program),
        () => ScriptedPlay.Live(program, life),
        .. ScriptedPlay.Files.Select<string, Func<TestResult>>(script => () => ScriptedPlay.Run(program, script)),
        () => ScriptedPlay.Hammer(program, hammer),
        () => ScriptedPlay.Hammer(program, hammer + 1),
    ]);
    readonly ConcurrentQueue<string> classes = new(ClassRunner.ClassNames);
    readonly ConcurrentBag<TestResult> results = [];

    /// <summary>Whether nothing failed.</summary>
    public bool Run()
    {
        var workers = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(worker => worker.Start());
        using (new Timer(_ => Console.WriteLine($"{results.Count} done, {plays.Count + classes.Count} plays and classes to go"), null, pause, pause))
            workers.ForEach(worker => worker.Join());
        Console.WriteLine("The slowest:");
        foreach (var result in results.OrderByDescending(result => result.Seconds).Take(SlowestShown))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{result.Seconds,6:0.0} s  {result.Name}"));
        int failed = results.Count(result => result.Fault != null);
        Console.WriteLine($"{results.Count - failed} passed, {failed} failed");
        return failed == 0;
    }

    /// <summary>Takes the next piece of work as soon as the last one is done. The plays last longest, so they begin.</summary>
    void Work()
    {
        while (plays.TryDequeue(out var play))
            Add(play());
        ClassProcess? process = null;
        while (classes.TryDequeue(out string? name))
        {
            process ??= new();
            if (process.Run(name, Add))
                continue;
            process.Dispose();
            process = null;
        }
        process?.End(Add);
        process?.Dispose();
    }

    void Add(TestResult result)
    {
        results.Add(result);
        if (result.Fault != null)
            Console.WriteLine($"Failed: {result.Name}\n{result.Fault}\n");
    }
}
