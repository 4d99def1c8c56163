/*
 * Measures the start of the game and the first opening of several screens in a fresh process,
 * since a screen is new to a process only once. Lines prepares a saved game in a temporary folder,
 * runs this program again with that folder, and returns what the child printed, line by line. Show
 * is the child's part: it goes from the start through the shop, the deck and a battle, and writes
 * each result to the console. Watch runs the frames for all of it and keeps those behind a closed
 * fade apart from those a player sees.
 */
namespace Tessaron.Desktop;

using System.Diagnostics;
using System.Runtime.CompilerServices;
using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>What a player who is back for another evening waits for, and the slowest frames while screens open that this process has never shown.</summary>
static class FirstSightBench
{
    const int Rank = 30, Weapons = 200;

    /// <summary>Enough for the first boon.</summary>
    const float Experience = 95;

    /// <summary>Seconds, in which a player looks around.</summary>
    const double LookAround = 2, LongestWait = 60;

    /// <summary>
    /// Shifts the child's calendar, so that the player comes back an hour after Grow has played.
    /// </summary>
    static readonly TimeSpan pause = TimeSpan.FromHours(1);

    public static IEnumerable<string> Lines
    {
        get
        {
            var folder = Directory.CreateTempSubdirectory("tessaron-bench-");
            // Grow closes its game before it returns, so the child opens the folder only when this
            // process is done with it.
            Grow(folder.FullName);
            string lines = RunProgram(folder.FullName);
            folder.Delete(recursive: true);
            return lines.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        }
    }

    /// <summary>What the child process does, at the pace of a display.</summary>
    public static void Show(string folder)
    {
        GameLoop.Start(new HeadlessHost { FrameSeconds = 1 / 60d, WaitsForBackground = false, CalendarShift = pause });
        GameStart.Prepare(folder);
        var servers = new InsideServers(folder);
        // They read their tables while the logo is seen, as for players.
        servers.Prepare();
        Web.Use(servers);
        _ = Scene.Load(nameof(SceneName.First));
        Watch(() => ScriptTarget.Find("Play") != null);
        // Counts from the start of the process, so loading the runtime is included.
        Console.WriteLine(Frames.Tell("from the start to Home, untouched", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds, "s", 4.5));
        // Home settles for two seconds unmeasured, so that its own first frames don't count for
        // the shop.
        Look();
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Shop, FooterButton.NoneEventId);
        Tell("the shop", Look());
        MainMenuManager.I.OnClickPageButton((int)MainMenuManager.PageIndex.Deck, FooterButton.NoneEventId);
        Look();
        Trip.Tap("Right/Edit");
        var opening = Watch(() => Scene.IsLoaded(nameof(SceneName.DeckEdit)));
        // Joins the frames up to the loaded scene with the two seconds after it, and keeps the
        // worse of each kind.
        Tell("the basket", Slower(opening, Look()));
        DataStore.Battle.DeleteSuspendBattleData();
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (1, 1, StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
        // Experience is given only when the battle runs and its resources are there, so their
        // loading doesn't count for the boons.
        Watch(() => Scene.Find<BattleManager>() is { IsPlayBattle: true } && BattleUtility.I.IsResourceLoadComplete);
        Look();
        Scene.Find<BattleManager>()!.PlayerObject.PutExperiencePoint(Experience);
        opening = Watch(() => ScriptTarget.Find("LevelUp/Right") != null);
        Tell("the first boons", Slower(opening, Look()));
        GameLoop.Stop();
        Storage.Close();
    }

    /// <summary>
    /// The second line is left out if no frame ran behind the curtain.
    /// </summary>
    static void Tell(string screen, (double Seen, double Covered) slowest)
    {
        Console.WriteLine(Frames.Tell($"the slowest frame at first sight of {screen}", slowest.Seen, "ms", 8));
        if (slowest.Covered > 0)
            Console.WriteLine(Frames.Tell("  behind the curtain before", slowest.Covered, "ms", 50));
    }

    static (double Seen, double Covered) Slower((double Seen, double Covered) one, (double Seen, double Covered) other) =>
        (Math.Max(one.Seen, other.Seen), Math.Max(one.Covered, other.Covered));

    /// <summary>
    /// Makes a player of rank 30 with up to 200 different weapons, who has entered once and
    /// finished the tutorial.
    /// </summary>
    static void Grow(string folder)
    {
        using var game = new PassingGame(folder);
        FirstSteps.Skip();
        _ = Scene.Load(nameof(SceneName.Splash));
        foreach (bool _ in new DailyRound().Enter())
            GameLoop.RunFrame();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.User.SetUserRank(Rank);
        // Rank and experience are stored apart, so the total is taken from the row of the same
        // rank.
        DataStore.User.SetUserExperience(DataStore.UserRank.LoadMaster().Find(row => row.Level == Rank)!.TotalExperience);
        var store = WeaponBehaviourManager.I;
        store.CreateWeaponByIdMulti([.. store.WeaponDataList!.Where(row => row.Id < WeaponBehaviourManager.StartIdDummy).Take(Weapons).Select(row => row.Id)], false);
    }

    static (double Seen, double Covered) Look()
    {
        long start = Stopwatch.GetTimestamp();
        return Watch(() => Stopwatch.GetElapsedTime(start).TotalSeconds > LookAround);
    }

    /// <returns>The slowest frame that showed the game, and the slowest one while scenes changed, in milliseconds of processor time.</returns>
    static (double Seen, double Covered) Watch(Func<bool> isDone, [CallerArgumentExpression(nameof(isDone))] string awaited = "")
    {
        // The wait is limited in real time, not in frames, to 60 seconds for each call.
        double seen = 0, covered = 0, end = Time.RealNow + LongestWait;
        while (!isDone())
        {
            if (Time.RealNow > end)
                throw new TimeoutException($"The game never came to this: {awaited}");
            long start = Stopwatch.GetTimestamp();
            // Is read before the frame runs, so a frame in which the fade opens or closes counts
            // as what it was at its start.
            bool isCovered = Director.I is { Fade.IsClosed: true };
            double frame = Frames.Slowest(1);
            if (isCovered)
                covered = Math.Max(covered, frame);
            else
                seen = Math.Max(seen, frame);
            // Sleeps for the rest of a display's frame: after 5 ms of work about 11.7 ms are left.
            // A longer frame is followed by the next at once.
            double left = 1 / 60d - Stopwatch.GetElapsedTime(start).TotalSeconds;
            if (left > 0)
                Thread.Sleep(TimeSpan.FromSeconds(left));
        }
        return (seen, covered);
    }

    static string RunProgram(string folder)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [typeof(FirstSightBench).Assembly.Location, "--first-sights", folder]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        // Reads to the end before waiting for the exit; a child that fills the pipe would
        // otherwise block, and neither process would go on.
        string lines = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return lines;
    }
}
