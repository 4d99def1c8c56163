namespace Tessaron.Desktop;

using System.Diagnostics;
using Tessaron.Engine;

/// <summary>How long a player waits from the command to the first picture, beside a program that only opens a window.</summary>
static class StartBench
{
    public static Measurement Measurement { get; } = new(
        "from the command to the first picture",
        () => RunProgram("--until", "0.001", "--data", Path.Combine(Path.GetTempPath(), "tessaron-bench")),
        () => RunProgram("--empty-window"))
    { Least = 5, Reason = "(it reads texts, screens and the player's files: an empty window has none of them)" };

    /// <summary>What the child process does for the bare row.</summary>
    public static void ShowEmptyWindow()
    {
        using var host = new WindowHost("Tessaron", 1136, 640);
        host.BeginFrame();
        host.Graphics.BeginFrame(Color.Black);
        host.EndFrame();
    }

    static void RunProgram(params string[] options)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardError = true };
        start.ArgumentList.Add(typeof(StartBench).Assembly.Location);
        foreach (string option in options)
            start.ArgumentList.Add(option);
        using var process = Process.Start(start)!;
        process.StandardError.ReadToEnd();
        process.WaitForExit();
    }
}
