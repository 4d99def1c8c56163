namespace Tessaron.Tests;

using System.Diagnostics;

/// <summary>Does the work of <see cref="Program"/> in a process of its own, where another machine can be imitated.</summary>
static class OtherProcess
{
    /// <summary>Gives what it writes.</summary>
    public static async Task<string> Run(string work, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, work]) { RedirectStandardOutput = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var process = Process.Start(start)!;
        return await process.StandardOutput.ReadToEndAsync();
    }
}
