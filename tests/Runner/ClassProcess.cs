namespace Tessaron.Tests;

using System.Diagnostics;
using System.Text;
using System.Text.Json;

/// <summary>A process in which a <see cref="ClassRunner"/> works. If it crashes or hangs, that is a failure of the test that it ran.</summary>
sealed class ClassProcess : IDisposable
{
    /// <summary>The longest that a single test may take, on a machine that has other work.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    readonly Process process;
    readonly StringBuilder errors = new();

    public ClassProcess()
    {
        process = Process.Start(new ProcessStartInfo("dotnet", [typeof(ClassProcess).Assembly.Location, "classes"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        process.ErrorDataReceived += (_, line) => errors.AppendLine(line.Data);
        process.BeginErrorReadLine();
    }

    /// <summary>False when the process can't be used any more.</summary>
    public bool Run(string className, Action<TestResult> report)
    {
        errors.Clear();
        process.StandardInput.WriteLine(className);
        string running = className;
        while (ReadLine() is { } line)
        {
            if (line == "")
                return true;
            if (line[0] == '{')
                report(JsonSerializer.Deserialize<TestResult>(line)!);
            else
                running = line;
        }
        string end = process.WaitForExit(1000) ? $"Its process ended with code {process.ExitCode}." : $"Nothing came from it for {patience.TotalMinutes} minutes.";
        report(new(running, 0, $"{end}\n{errors}"));
        return false;
    }

    public void Dispose()
    {
        process.Kill(entireProcessTree: true);
        process.Dispose();
    }

    string? ReadLine()
    {
        var reading = process.StandardOutput.ReadLineAsync();
        return reading.Wait(patience) ? reading.Result : null;
    }
}
