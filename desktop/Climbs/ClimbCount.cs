namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Lets the scripted player climb a world again and again, and prints how hard it is.</summary>
static class ClimbCount
{
    /// <summary>Seconds of the game after which a climb counts as stuck.</summary>
    const double LongestClimb = 3600;

    /// <summary>The title screen stands by then.</summary>
    const int TitleFrames = 600;

    /// <summary>Whoever takes more seconds from the last kill to the gate has looked for it.</summary>
    const int LongWay = 20;

    public static void Run(Options options)
    {
        string[] words = options.World == "" ? [] : ["--world", options.World];
        if (GameJobs.Run<ClimbReport>(options, take => Play(options, take), options.Climbs, "--climbs", words) is { Count: > 0 } climbs)
            Print(climbs);
    }

    static void Play(Options options, Action<ClimbReport> take)
    {
        using var game = new PassingGame(isUnseen: true);
        if (options.World != "")
            game.Servers.Prepare();
        else
        {
            // Otherwise the title would ask a newcomer's questions before he is there to answer.
            FirstSteps.Skip();
            _ = Scene.Load("First");
            for (int frames = TitleFrames; frames > 0; frames--)
                GameLoop.RunFrame();
        }
        var bough = options.World == "" ? new ClimbWeapons() : null;
        for (int i = 0; i < options.Climbs; i++)
        {
            // Chances are drawn by the moment at which somebody plays.
            game.Host.CalendarShift += TimeSpan.FromMilliseconds(Random.Shared.Next(1000));
            if (options.World != "")
                Begin(options.World);
            else if (i > 0)
                ForgetWorlds();
            take(Play(options.World.Split('.') is [_, var floor, ..] ? int.Parse(floor, CultureInfo.InvariantCulture) : 0, bough));
        }
    }

    static void Begin(string place)
    {
        GalleryMenu.FirstPage = place;
        var loading = Scene.Load("BattleStart");
        while (!loading.IsCompleted || Scene.IsLoaded("Battle"))
            GameLoop.RunFrame();
    }

    /// <param name="bough">Gives new players other weapons each time.</param>
    static ClimbReport Play(int onlyFloor, ClimbWeapons? bough)
    {
        var player = new Autoplayer();
        var climb = new Climb(onlyFloor);
        var status = Director.I.UserCommon;
        if (status.IsStaminaInit)
            status.SetStamina(status.MaxStamina);
        bough?.Shake();
        double end = Time.RealNow + LongestClimb;
        while (!climb.IsOver)
        {
            if (bough == null || bough.HasFallen())
                player.Advance();
            GameLoop.RunFrame();
            climb.Watch();
            if (Time.RealNow > end)
                climb.GiveUp();
        }
        if (climb.Report.Stuck != null)
        {
            // The next one would find a key that is still held.
            player.Rest();
            Leave();
        }
        return climb.Report;
    }

    /// <summary>Whoever has won goes to the first world again, not on to the next one.</summary>
    static void ForgetWorlds()
    {
        while (Scene.IsChanging || !Scene.IsLoaded("MainMenu"))
            GameLoop.RunFrame();
        DataStore.Stage.DeleteAllStage();
        DataStore.Stage.DeleteSelectStage();
        HomeManager.CreateDefaultStage();
        LoadMenu();
    }

    /// <summary>A climb that was given up isn't taken up again.</summary>
    static void Leave()
    {
        DataStore.Battle.DeleteSuspendBattleData();
        LoadMenu();
    }

    static void LoadMenu()
    {
        var loading = Scene.Load("MainMenu");
        while (!loading.IsCompleted)
            GameLoop.RunFrame();
    }

    static void Print(List<ClimbReport> climbs)
    {
        int cleared = climbs.Count(climb => climb.IsCleared);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{cleared} of {climbs.Count} climbs reached the end."));
        Console.WriteLine("floor  reached  fell  stuck  seconds  hits  life lost  foe seen  last kill to gate");
        var floors = climbs.SelectMany(climb => climb.Floors, (climb, floor) => (Floor: floor, IsLost: !climb.IsCleared && floor == climb.Last, IsStuck: floor == climb.Last && climb.Stuck != null));
        foreach (var group in floors.GroupBy(one => one.Floor.Number).OrderBy(group => group.Key))
        {
            var left = group.Where(one => !one.IsLost).Select(one => one.Floor).DefaultIfEmpty(new()).ToList();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{group.Key,5}{group.Count(),9}{group.Count(one => one.IsLost && !one.IsStuck),6}{group.Count(one => one.IsStuck),7}{left.Average(floor => floor.Seconds),9:0}{group.Average(one => one.Floor.Hits),6:0.0}{group.Average(one => one.Floor.LifeLost),11:0}{100 * group.Sum(one => one.Floor.Seen) / Math.Max(1, group.Sum(one => one.Floor.Fight)),8:0} %{left.Average(floor => floor.WayOut),13:0.0}, longest {left.Max(floor => floor.WayOut):0}"));
        }
        var ways = floors.Where(one => !one.IsLost).Select(one => one.Floor.WayOut).DefaultIfEmpty().ToList();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"From the last kill to the gate he took {ways.Average():0.0} s on average, and more than {LongWay} s on {100f * ways.Count(way => way > LongWay) / ways.Count:0} of 100 floors."));
        Console.WriteLine("What hurt:");
        foreach (var cause in climbs.SelectMany(climb => climb.Wounds).GroupBy(wound => wound.Key).OrderByDescending(group => group.Sum(wound => wound.Value)))
            Console.WriteLine($"{cause.Sum(wound => wound.Value),7}  {cause.Key}");
    }
}
