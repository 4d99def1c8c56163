namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using Tessaron.Define;

/// <summary>What the whole program takes from the machine in a window: its processor time where nothing moves, and its memory.</summary>
static class StillBench
{
    /// <summary>In seconds: until a screen is open and has calmed down, and how long it is watched then.</summary>
    const int Rest = 20, Watched = 5;

    const int Minute = 60;

    /// <summary>In seconds of the game, which take a tenth of that.</summary>
    const int ClimbSeconds = 300;

    const double Megabyte = 1 << 20;

    const string WayThroughClimb = """
        +0    wait MainMenuManager.NowPage Home
        +1    tap Home/Stage/PlayStage/Play
        +1    tap Go
        +0    wait Result.ResultPhaseStatus End
        +0    tap Continue
        +0    wait MainMenu
        +15   close
        """;

    public static IEnumerable<string> Lines()
    {
        // All at the same time: processor time doesn't hang on it.
        var home = Task.Run(() => Stand("Menu/Home"));
        var basket = Task.Run(() => Stand($"Baskets/{Define.MaxWeapon}"));
        var pause = Task.Run(() => Stand("Pauses/Some"));
        var climb = Task.Run(Climb);
        var back = Task.Run(Return);
        yield return Tell("processor time of a still minute at Home", home.Result.Seconds, "s");
        yield return Frames.Tell("  in a basket of 1,800 weapons", basket.Result.Seconds, "s", 5);
        yield return Tell("  in the pause", pause.Result.Seconds, "s");
        yield return Tell("memory of the program at Home", home.Result.Memory, "MB");
        yield return Tell("  of rank 15, after a climb", back.Result, "MB");
        yield return Frames.Tell("  late in a climb of world 8", climb.Result, "MB", 400);
    }

    /// <summary>Something always moves there, so that it hangs on the graphics driver how much that takes.</summary>
    static string Tell(string what, double value, string unit) => string.Create(CultureInfo.InvariantCulture, $"{what,-44}{value,9:0.##} {unit}");

    static (double Seconds, double Memory) Stand(string scene) => Play(game =>
    {
        Thread.Sleep(TimeSpan.FromSeconds(Rest));
        game.Refresh();
        var before = game.TotalProcessorTime;
        Thread.Sleep(TimeSpan.FromSeconds(Watched));
        game.Refresh();
        return ((game.TotalProcessorTime - before).TotalSeconds * Minute / Watched, game.WorkingSet64 / Megabyte);
    }, "--scene", scene);

    static double Climb() => WatchEnd("--scene", "BattleStart/8.12", "--autoplay", "--steady", "--until", $"{ClimbSeconds}");

    /// <summary>Somebody who is known already that day climbs, falls and stands at Home again.</summary>
    static double Return()
    {
        string script = Path.GetTempFileName();
        File.WriteAllText(script, WayThroughClimb);
        double held = WatchEnd("--scene", "Falls/Fall", "--input", script);
        File.Delete(script);
        return held;
    }

    /// <returns>What was held in the middle of the last moments: a floor that is just loaded takes more for a while.</returns>
    static double WatchEnd(params string[] options) => Play(game =>
    {
        var held = new List<long>();
        for (; !game.WaitForExit(100); game.Refresh())
            held.Add(game.WorkingSet64);
        long[] last = [.. held.TakeLast(held.Count / 5).Order()];
        return last[last.Length / 2] / Megabyte;
    }, options);

    static T Play<T>(Func<Process, T> measure, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory("tessaron-bench-");
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(StillBench).Assembly.Location, "--data", folder.FullName, .. options])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        // Players don't have what keeps the measuring of single frames even.
        start.Environment.Remove("MALLOC_TOP_PAD_");
        using var game = Process.Start(start)!;
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        try
        {
            return measure(game);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            folder.Delete(recursive: true);
        }
    }
}
