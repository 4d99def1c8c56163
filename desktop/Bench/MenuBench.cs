namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Globalization;
using Tessaron.Autoplay;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>How long players wait for Home, and whether its pages slide smoothly; without the graphics driver.</summary>
sealed class MenuBench : IDisposable
{
    /// <summary>Seconds of a frame on a usual display.</summary>
    const double Frame = 1 / 60.0;

    /// <summary>After so many frames, a slide and all that it started are over.</summary>
    const int SlideFrames = 30;

    readonly string folder = Directory.CreateTempSubdirectory("tessaron-bench-").FullName;

    /// <summary>A player who has been in a battle.</summary>
    public MenuBench()
    {
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder);
        Web.Use(new InsideServers(folder));
        _ = Scene.Load("First");
        var player = new Autoplayer();
        while (!Scene.IsLoaded("Battle"))
        {
            player.Advance();
            GameLoop.RunFrame();
        }
    }

    static bool IsHome => ScriptTarget.Find("Play") != null;

    public IEnumerable<string> Lines()
    {
        yield return Tell("from the end of a battle to Home", Wait(SceneName.MainMenu), "s", 1);
        Wait(SceneName.Splash);
        yield return Tell("from a tap on the logo to Home", WaitFor(() => IsHome), "s", 2);
        yield return Tell("the slowest frame on the way over all pages", SlideOverAll(), "ms", 8);
        long before = GC.GetAllocatedBytesForCurrentThread();
        GameLoop.RunFrame();
        yield return Tell("Home at rest allocates each frame", GC.GetAllocatedBytesForCurrentThread() - before, "B", 0);
    }

    public void Dispose()
    {
        GameLoop.Stop();
        Directory.Delete(folder, true);
    }

    static string Tell(string what, double value, string unit, double most) =>
        string.Create(CultureInfo.InvariantCulture, $"{what,-44}{value,9:0.##} {unit,-3} (at most {most} {unit})");

    /// <summary>To Home; on the way over the title up to the tap that leads on.</summary>
    static double Wait(SceneName scene)
    {
        Director.I.Scene.ChangeScene(scene, true);
        if (scene == SceneName.MainMenu)
            return WaitFor(() => Scene.IsLoaded("MainMenu") && IsHome);
        double time = WaitFor(() => !Scene.IsChanging && Scene.IsLoaded("Splash"));
        InputFeed.Touch(0, GameLoop.Host.WindowSize / 2);
        InputFeed.EndTouch(0, GameLoop.Host.WindowSize / 2);
        return time;
    }

    /// <summary>As long as a display shows it: no frame is shorter than one of its own.</summary>
    static double WaitFor(Func<bool> isDone)
    {
        double seconds = 0;
        while (!isDone())
            seconds += Math.Max(Frame, RunFrame() / 1000);
        return seconds;
    }

    static double SlideOverAll()
    {
        double slowest = 0;
        for (var page = MainMenuManager.PageIndex.Shop; page <= MainMenuManager.PageIndex.Event; page++)
        {
            MainMenuManager.I.OnClickPageButton((int)page, FooterButton.NoneEventId);
            for (int frame = 0; frame < SlideFrames; frame++)
                slowest = Math.Max(slowest, RunFrame());
        }
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Home, FooterButton.NoneEventId);
        for (int frame = 0; frame < SlideFrames; frame++)
            RunFrame();
        return slowest;
    }

    /// <summary>In milliseconds.</summary>
    static double RunFrame()
    {
        long start = Stopwatch.GetTimestamp();
        GameLoop.RunFrame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
