namespace Tessaron.Tests;

using System.Diagnostics;

/// <summary>Does the work of <see cref="Program"/> in a process of its own, where another machine can be imitated, or which can be killed.</summary>
static class OtherProcess
{
    /// <summary>Gives what it writes.</summary>
    /// <param name="work">Words as <see cref="Program"/> takes them.</param>
    public static async Task<string> Run(string work, params (string Name, string Value)[] environment)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, .. work.Split(' ')]) { RedirectStandardOutput = true };
        foreach (var (name, value) in environment)
            start.Environment[name] = value;
        using var process = Process.Start(start)!;
        return await process.StandardOutput.ReadToEndAsync();
    }

    /// <summary>Kills it so long after it has written its first line.</summary>
    /// <returns>The last whole line.</returns>
    public static string Kill(string work, string folder, int milliseconds)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, work, folder]) { RedirectStandardOutput = true })!;
        string first = process.StandardOutput.ReadLine()!;
        Thread.Sleep(milliseconds);
        process.Kill();
        process.WaitForExit();
        string[] rest = process.StandardOutput.ReadToEnd().Split('\n');
        return rest.Length > 1 ? rest[^2] : first;
    }
}
