namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Autoplay;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Lets the scripted player live some days without a window, and prints what each of them brought.</summary>
static class DayCount
{
    /// <summary>Seconds on the floors of a day, after which nobody begins another climb. With the way there and an evening in the menu, they make 45 minutes.</summary>
    const float ClimbingADay = 1800, WayThere = 30;

    /// <summary>Seconds of the game after which something counts as stuck.</summary>
    const double Patience = 900, LongestClimb = 1800;

    /// <summary>Days without a new world after which he has seen all that he will see.</summary>
    const int LongestWait = 28;

    static readonly TimeSpan evening = TimeSpan.FromHours(18);

    public static void Run(Options options)
    {
        using var game = new PassingGame(options.OwnData, isUnseen: true);
        var host = game.Host;
        host.Language = options.Language ?? host.Language;
        host.CalendarShift = (options.Date - host.Now.DateTime) ?? default;
        // Whoever begins on another day has other luck, and on the same one the same.
        int luck = DateOnly.FromDateTime(host.Now.Date).DayNumber;
        RandomGenerator.Global.Seed(luck);
        game.Servers.RepeatIds(luck);
        FirstSteps.Skip();
        var round = new DailyRound();
        var player = new Autoplayer { IsChoosy = true };
        var ladder = new Ladder();
        var first = host.Now.Date;
        int lastClear = 0;
        for (int day = 0; day < options.Days && !Ladder.IsDone && day - lastClear <= LongestWait; day++)
        {
            host.CalendarShift += first.AddDays(day) + evening - host.Now.DateTime;
            // The server tells the time to a game that has just started.
            Director.I.UserCommon.ResetStatus();
            _ = Scene.Load(nameof(SceneName.Splash));
            int cleared = Ladder.Cleared;
            if (!Live(round, player, ladder, out var diary))
            {
                Console.WriteLine($"{day + 1,3}  stuck in {Scene.Current.Name}, {(MainMenuManager.IsNull ? "" : MainMenuManager.I.NowPage)}");
                Log.Error("The scripted player doesn't know how to go on.");
                break;
            }
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{day + 1,3} {host.Now:ddd}  rank {DataStore.User.GetUserRank(),2}  power {Basket.Power} of {DataStore.User.GetUserCombatPoint()}  {diary}"));
            if (Ladder.Cleared > cleared)
                lastClear = day;
        }
        if (Ladder.IsDone)
            Console.WriteLine("All worlds are cleared.");
    }

    static bool Live(DailyRound round, Autoplayer player, Ladder ladder, out string diary)
    {
        diary = "";
        var morning = new Belongings();
        // Whoever left in the middle of a climb goes on with it. A chore leads back to the events.
        if (DataStore.Battle.GetSuspendBattleDataCheckIgnore() is { IsReceiveResultReward: false })
        {
            _ = Fight(player);
            if (!Do(round.GoHome()))
                return false;
        }
        if (!Do(round.Enter()) || !Do(round.TakeGifts()) || !Do(round.ReadLetters()))
            return false;
        var deeds = new List<string>();
        long gold = DataStore.User.GetTotalGold();
        if (!Do(round.MeetParty()))
            return false;
        if (DataStore.User.GetTotalGold() > gold)
            deeds.Add($"a party's {DataStore.User.GetTotalGold() - gold} gold");
        float played = 0;
        if (DataStore.Tutorial.GetTutorialData().EventQuestDialog)
        {
            if (!Do(round.FindChore()))
                return false;
            if (MainMenuManager.I.EventManager.HeldEventController.CenterEventQuestGroupData is { } chore)
                deeds.Add(chore.EventQuestGeneralizeDataList[0].EventStageNameData.NowTextStageName);
            played = SecondsOf(Fight(player));
            if (!Do(round.GoHome()))
                return false;
        }
        ladder.BeginEvening();
        do
        {
            var world = ladder.Choose();
            _ = Scene.Load("MainMenu");
            if (!Do(round.Enter()))
                return false;
            var before = Pay.Owned;
            var climb = Fight(player);
            played += SecondsOf(climb);
            if (!Do(round.GoHome()))
                return false;
            ladder.Note(world, climb, (Pay.Owned - before) with { Minutes = SecondsOf(climb) / 60 });
        }
        while (played < ClimbingADay);
        deeds.Add(ladder.Tell());
        Rest();
        if (!Do(round.WatchClips()) || !Do(round.ClaimMissions()) || !Do(round.ClaimBooks())
            || !Do(round.RaiseClimber()) || !Do(round.GrowPotentials()) || !Do(round.RipenFruit()) || !Do(round.SendParty()))
            return false;
        long purse = DataStore.User.GetTotalGem();
        if (!Do(round.ShakeBoughs()) || !Do(round.GraftBasket()))
            return false;
        long learned = Basket.Experience;
        if (!Do(round.FeedBasket()) || !Do(round.FillBasket()))
            return false;
        deeds.Add($"{Basket.Experience - learned} experience for {Basket.Tell()}");
        diary = new Belongings().Tell(morning, deeds, purse - DataStore.User.GetTotalGem());
        return true;
    }

    static float SecondsOf(ClimbReport climb) => WayThere + climb.Floors.Sum(floor => floor.Seconds);

    /// <summary>Nobody waits for stamina.</summary>
    static void Rest()
    {
        var status = Director.I.UserCommon;
        status.SetStamina(status.MaxStamina);
    }

    static bool Do(IEnumerable<bool> steps)
    {
        double end = Time.RealNow + Patience;
        foreach (bool _ in steps)
        {
            GameLoop.RunFrame();
            if (Time.RealNow > end)
                return false;
        }
        return true;
    }

    /// <summary>From the present page into a battle, and back. Where he can't go on, he gives up.</summary>
    static ClimbReport Fight(Autoplayer player)
    {
        Rest();
        var climb = new Climb();
        for (double end = Time.RealNow + LongestClimb; !climb.IsOver && Time.RealNow < end;)
        {
            player.Advance();
            GameLoop.RunFrame();
            climb.Watch();
        }
        if (!climb.IsOver)
            climb.GiveUp();
        if (climb.Report.Stuck == null)
            return climb.Report;
        Console.WriteLine(climb.Report);
        DataStore.Battle.DeleteSuspendBattleData();
        _ = Scene.Load("MainMenu");
        return climb.Report;
    }
}
