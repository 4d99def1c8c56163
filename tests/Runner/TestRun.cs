namespace Tessaron.Tests;

using System.Collections.Concurrent;
using System.Globalization;

/// <summary>Runs all tests in several processes side by side, since one process holds one game.</summary>
sealed class TestRun
{
    const int SlowestShown = 10;

    readonly ConcurrentQueue<string> classes = new(ClassRunner.ClassNames);
    readonly ConcurrentBag<TestResult> results = [];

    /// <summary>Whether nothing failed.</summary>
    public static bool Run()
    {
        var run = new TestRun();
        Task.WaitAll(Enumerable.Range(0, Environment.ProcessorCount).Select(_ => Task.Factory.StartNew(run.RunClasses, TaskCreationOptions.LongRunning)).ToArray());
        return run.Summarise();
    }

    /// <summary>Each process takes the next class as soon as it is free.</summary>
    void RunClasses()
    {
        ClassProcess? process = null;
        while (classes.TryDequeue(out string? name))
        {
            process ??= new();
            if (process.Run(name, Add))
                continue;
            process.Dispose();
            process = null;
        }
        process?.Dispose();
    }

    void Add(TestResult result)
    {
        results.Add(result);
        if (result.Fault != null)
            Console.WriteLine($"Failed: {result.Name}\n{result.Fault}\n");
    }

    bool Summarise()
    {
        Console.WriteLine("The slowest:");
        foreach (var result in results.OrderByDescending(result => result.Seconds).Take(SlowestShown))
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{result.Seconds,6:0.0} s  {result.Name}"));
        int failed = results.Count(result => result.Fault != null);
        Console.WriteLine($"{results.Count - failed} passed, {failed} failed");
        return failed == 0;
    }
}
