namespace Tessaron.Tests;

using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;

/// <summary>A process in which a <see cref="ClassRunner"/> works. If it crashes or hangs, that is a failure of the test that it ran.</summary>
sealed class ClassProcess : IDisposable
{
    const int ErrorLinesKept = 40;

    /// <summary>The longest that a single test may take, on a machine that has other work.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    static readonly TimeSpan timeToEnd = TimeSpan.FromSeconds(5);

    static readonly string[] usualErrors = ["info:", "warning:", "   at Xunit.", "   at System."];

    readonly Process process;
    readonly ConcurrentQueue<string> errors = [];
    readonly ManualResetEventSlim hasSaidAll = new();
    string classBefore = "nothing";

    public ClassProcess()
    {
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ClassProcess).Assembly.Location, "classes"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // Counting for the best code costs more than that code brings in such a short run.
            Environment = { ["DOTNET_TieredPGO"] = "0" },
        })!;
        process.StandardInput.AutoFlush = true;
        process.ErrorDataReceived += (_, line) => Keep(line.Data);
        process.BeginErrorReadLine();
    }

    /// <summary>False when the process can't be used any more.</summary>
    public bool Run(string className, Action<TestResult> report)
    {
        string running = className;
        try
        {
            process.StandardInput.WriteLine(className);
            while (ReadLine() is { } line)
            {
                if (line == "")
                {
                    classBefore = className;
                    return true;
                }
                if (line[0] == '{')
                    report(JsonSerializer.Deserialize<TestResult>(line)!);
                else
                    running = line;
            }
        }
        catch (IOException)
        {
            // It ended between two classes.
        }
        report(new(running, 0, DescribeEnd()));
        return false;
    }

    /// <summary>Lets the process end, and tells if something left behind brings it down.</summary>
    public void End(Action<TestResult> report)
    {
        process.StandardInput.Close();
        if (process.WaitForExit(timeToEnd) && process.ExitCode != 0)
            report(new(classBefore, 0, DescribeEnd()));
    }

    public void Dispose()
    {
        if (!process.HasExited)
            process.Kill(entireProcessTree: true);
        process.Dispose();
    }

    string? ReadLine()
    {
        var reading = process.StandardOutput.ReadLineAsync();
        return reading.Wait(patience) ? reading.Result : null;
    }

    string DescribeEnd()
    {
        bool hasEnded = process.WaitForExit(timeToEnd);
        if (hasEnded)
            hasSaidAll.Wait(timeToEnd);
        string end = hasEnded ? $"Its process ended with code {process.ExitCode}." : $"It hung: nothing came for {patience.TotalMinutes} minutes.";
        return $"{end} Before it ran {classBefore}.\n{string.Join('\n', errors)}";
    }

    /// <summary>Leaves out the usual messages of games, and the runner's own part of a stack.</summary>
    void Keep(string? error)
    {
        if (error == null)
            hasSaidAll.Set();
        else if (!usualErrors.Any(start => error.StartsWith(start, StringComparison.Ordinal)))
            errors.Enqueue(error);
        if (errors.Count > ErrorLinesKept)
            errors.TryDequeue(out _);
    }
}
