namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Autoplay;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Lets the scripted player climb the first world again and again, each time with ten other weapons, and prints how hard it is.</summary>
static class ClimbCount
{
    /// <summary>Seconds of the game after which a climb counts as stuck.</summary>
    const double LongestClimb = 1800;

    /// <summary>The title screen stands by then. Chances are drawn by the moment at which somebody plays, so each run begins at another one.</summary>
    const int TitleFrames = 600, DifferentStarts = 500;

    public static void Run(int count)
    {
        string folder = Directory.CreateTempSubdirectory("tessaron-climbs-").FullName;
        GameLoop.Start(new HeadlessHost());
        GameStart.Prepare(folder);
        Web.Use(new InsideServers(folder));
        _ = Scene.Load("First");
        var climbs = new List<Climb>();
        var (player, bough) = (new Autoplayer(), new ClimbWeapons());
        for (int frames = TitleFrames + Environment.ProcessId % DifferentStarts; frames > 0; frames--)
            GameLoop.RunFrame();
        while (climbs.Count < count)
        {
            climbs.Add(Play(player, bough));
            // Otherwise a moment that comes again would bring all climbs since then again.
            for (int frames = climbs.Count; frames > 0; frames--)
                GameLoop.RunFrame();
            Console.WriteLine($"{climbs.Count,4}  {climbs[^1]}");
            if (climbs[^1].IsStuck)
                break;
        }
        Print(climbs);
        GameLoop.Stop();
        Directory.Delete(folder, true);
    }

    static Climb Play(Autoplayer player, ClimbWeapons bough)
    {
        var climb = new Climb();
        var status = Director.I.UserCommon;
        if (status.IsStaminaInit)
            status.SetStamina(status.MaxStamina);
        bough.Shake();
        double end = Time.RealNow + LongestClimb;
        while (!climb.IsOver && Time.RealNow < end)
        {
            if (bough.HasFallen())
                player.Advance();
            GameLoop.RunFrame();
            climb.Watch();
        }
        return climb;
    }

    static void Print(List<Climb> climbs)
    {
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{climbs.Count(climb => climb.IsCleared)} of {climbs.Count} climbs reached the end."));
        Console.WriteLine("floor  reached  seconds  life lost");
        for (int floor = 1; floor <= climbs.Max(climb => climb.Floors.Count); floor++)
        {
            var floors = climbs.Where(climb => climb.Floors.Count >= floor).Select(climb => climb.Floors[floor - 1]).ToList();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{floor,5}{floors.Count,9}{floors.Average(one => one.Seconds),9:0}{floors.Average(one => one.LifeLost),11:0}"));
        }
        Console.WriteLine("What hurt:");
        foreach (var cause in climbs.SelectMany(climb => climb.Wounds).GroupBy(wound => wound.Cause).OrderByDescending(group => group.Sum(wound => wound.Damage)))
            Console.WriteLine($"{cause.Sum(wound => wound.Damage),7}  {cause.Key}");
    }
}
