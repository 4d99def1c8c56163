namespace Tessaron.Tests;

using System.Diagnostics;

/// <summary>Plays the real game by a script, in a window on a virtual screen.</summary>
static class ScriptedPlay
{
    const string Scripts = "tests/plays", Remains = "artifacts/plays", OptionsMark = "# options:";

    /// <summary>Seconds of the game after which nobody waits any longer for what a script needs.</summary>
    const int Limit = 600;

    /// <summary>For a game that hangs.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(10);

    const int LinesShown = 15;

    /// <summary>What goes at the pace of the display takes longest and stands first, then all else that is drawn.</summary>
    public static IEnumerable<string> Files =>
        from script in Directory.GetFiles(Scripts, "*.txt")
        let options = OptionsOf(script)
        orderby options.Contains("--headless", StringComparison.Ordinal), options.Contains("--steady", StringComparison.Ordinal)
        select script;

    public static TestResult Run(string program, string script) => Run(script, program, folder =>
        $"--data '{folder}/data' --input '{script}' --pictures '{folder}' --every 2 --until {Limit} {OptionsOf(script)}");

    /// <summary>Does each piece of work that is measured once: one that hangs or fails would else be found only when somebody wants to measure.</summary>
    public static TestResult Measure(string program) => Run("bench", program, _ => "--bench --once");

    /// <summary>The log and the pictures of a play that fails are kept.</summary>
    static TestResult Run(string name, string program, Func<string, string> tellOptions)
    {
        string folder = Path.Combine(Remains, Path.GetFileNameWithoutExtension(name)), log = Path.Combine(folder, "log");
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);
        Directory.CreateDirectory(folder);
        long start = Stopwatch.GetTimestamp();
        using var process = Process.Start(new ProcessStartInfo("bash", ["-c", $"xvfb-run -a -s '-screen 0 1920x1080x24' dotnet \"$0\" {tellOptions(folder)} >'{log}' 2>&1", program])
        {
            // Each has one core for itself, and none runs for so long that counting for the best code pays.
            Environment = { ["DOTNET_TieredPGO"] = "0", ["LP_NUM_THREADS"] = "1" },
        })!;
        bool hasEnded = process.WaitForExit(patience);
        if (!hasEnded)
            process.Kill(entireProcessTree: true);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        if (hasEnded && process.ExitCode == 0)
        {
            Directory.Delete(folder, true);
            return new(name, seconds);
        }
        string[] lines = File.ReadAllLines(log);
        var shown = lines.Where((line, i) => i >= lines.Length - LinesShown || line.StartsWith("error", StringComparison.Ordinal));
        return new(name, seconds, $"{string.Join('\n', shown)}\n{(hasEnded ? "" : "The game hung. ")}Its log and pictures lie in {folder}.");
    }

    static string OptionsOf(string script) =>
        File.ReadLines(script).FirstOrDefault(line => line.StartsWith(OptionsMark, StringComparison.Ordinal))?[OptionsMark.Length..] ?? "";
}
