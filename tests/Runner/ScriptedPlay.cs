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
        [$"--data '{folder}/data' --input '{script}' --pictures '{folder}' --every 2 --until {Limit} {OptionsOf(script)}"]);

    /// <summary>
    /// Somebody strikes keys and taps at random: with an even number somebody new, with an odd one somebody who comes back on the next day,
    /// to mail, gifts and a climb left halfway.
    /// </summary>
    public static TestResult Hammer(string program, int number) => Run($"hammer-{number}", program, folder =>
    {
        File.WriteAllLines($"{folder}/in.txt", RestlessFingers.Write(number));
        string start = $"--headless --data '{folder}/data' --input '{folder}/in.txt'";
        return number % 2 == 0 ? [start] : [$"--headless --data '{folder}/data' --scene Menu/Home --autoplay --until 40", $"{start} --date 2025-04-02"];
    }, "The game ended before") with { Name = $"./test --hammer {number}" };

    /// <summary>Does each piece of work that is measured once: one that hangs or fails would else be found only when somebody wants to measure.</summary>
    public static TestResult Measure(string program) => Run("bench", program, _ => ["--bench --once"]);

    /// <summary>Somebody lives through the first days, with nearly all that a day brings. Whoever begins on the same date sees it again.</summary>
    public static TestResult Live(string program, DateOnly first)
    {
        string life = $"--days 3 --date {first:O}";
        return Run("days", program, folder => [$"{life} --data '{folder}/data'"]) with { Name = $"./play {life}" };
    }

    /// <summary>The log and the pictures of a play that fails are kept.</summary>
    /// <param name="tellStarts">The options of each start, one after the other.</param>
    /// <param name="forgiven">Part of an error that is none here: whoever presses anything may also leave the game.</param>
    static TestResult Run(string name, string program, Func<string, string[]> tellStarts, string? forgiven = null)
    {
        string folder = Path.Combine(Remains, Path.GetFileNameWithoutExtension(name)), log = Path.Combine(folder, "log");
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);
        Directory.CreateDirectory(folder);
        long start = Stopwatch.GetTimestamp();
        var starts = tellStarts(folder).Select(options => $"xvfb-run -a -s '-screen 0 1920x1080x24' dotnet \"$0\" {options} >'{log}' 2>&1");
        using var process = Process.Start(new ProcessStartInfo("bash", ["-c", string.Join(" && ", starts), program])
        {
            // Each has one core for itself, and none runs for so long that counting for the best code pays.
            Environment = { ["DOTNET_TieredPGO"] = "0", ["LP_NUM_THREADS"] = "1" },
        })!;
        bool hasEnded = process.WaitForExit(patience);
        if (!hasEnded)
            process.Kill(entireProcessTree: true);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        string[] lines = File.ReadAllLines(log), faults = Array.FindAll(lines, line => line.Split(' ')[0] is "error:" or "Unhandled");
        if (hasEnded && (process.ExitCode == 0 || forgiven != null && faults is [var fault] && fault.Contains(forgiven, StringComparison.Ordinal)))
        {
            Directory.Delete(folder, true);
            return new(name, seconds);
        }
        return new(name, seconds, $"{string.Join('\n', faults.Union(lines.TakeLast(LinesShown)))}\n{(hasEnded ? "" : "The game hung. ")}Its log and pictures lie in {folder}.");
    }

    static string OptionsOf(string script) =>
        File.ReadLines(script).FirstOrDefault(line => line.StartsWith(OptionsMark, StringComparison.Ordinal))?[OptionsMark.Length..] ?? "";
}
