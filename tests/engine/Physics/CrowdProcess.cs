namespace Tessaron.Tests;

using System.Diagnostics;

/// <summary>Runs the crowd in a process of its own, where another machine can be imitated.</summary>
static class CrowdProcess
{
    /// <summary>The other process starts here.</summary>
    public static void Run() => Console.Write(new CrowdScene().Run(CrowdScene.Steps));

    /// <summary>Gives the hash of all steps.</summary>
    public static async Task<string> Start(params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(CrowdProcess).Assembly.Location, "crowd"]) { RedirectStandardOutput = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var process = Process.Start(start)!;
        return await process.StandardOutput.ReadToEndAsync();
    }
}
