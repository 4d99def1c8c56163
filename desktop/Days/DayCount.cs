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
    /// <summary>With a chore, they take some 45 minutes.</summary>
    const int ClimbsADay = 4;

    /// <summary>Seconds of the game after which something counts as stuck.</summary>
    const double Patience = 900;

    static readonly TimeSpan evening = TimeSpan.FromHours(18);

    public static void Run(int count)
    {
        using var game = new PassingGame();
        var host = game.Host;
        FirstSteps.Skip();
        var round = new DailyRound();
        var player = new Autoplayer();
        var first = host.Now.Date;
        for (int day = 0; day < count; day++)
        {
            host.CalendarShift += first.AddDays(day) + evening - host.Now.DateTime;
            // The server tells the time to a game that has just started.
            Director.I.UserCommon.ResetStatus();
            _ = Scene.Load(nameof(SceneName.Splash));
            if (!Live(round, player, out var diary))
            {
                Console.WriteLine($"{day + 1,3}  stuck in {Scene.Current.Name}, {(MainMenuManager.IsNull ? "" : MainMenuManager.I.NowPage)}");
                break;
            }
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{day + 1,3} {host.Now:ddd}  rank {DataStore.User.GetUserRank(),2}  {diary}"));
        }
    }

    static bool Live(DailyRound round, Autoplayer player, out string diary)
    {
        diary = "";
        var before = new Belongings();
        if (!Do(round.Enter()) || !Do(round.ReadLetters()))
            return false;
        bool hasChore = DataStore.Tutorial.GetTutorialData().EventQuestDialog;
        var deeds = new List<string>();
        for (int fight = hasChore ? 0 : 1; fight <= ClimbsADay; fight++)
        {
            if (fight == 0)
            {
                if (!Do(round.FindChore()))
                    return false;
                if (MainMenuManager.I.EventManager.HeldEventController.CenterEventQuestGroupData is { } chore)
                    deeds.Add(chore.EventQuestGeneralizeDataList[0].EventStageNameData.NowTextStageName);
            }
            Fight(player);
            if (!Do(round.GoHome()))
                return false;
        }
        if (!Do(round.RaiseClimber()))
            return false;
        Rest();
        long gold = DataStore.User.GetTotalGold();
        if (!Do(round.SendParty()))
            return false;
        if (DataStore.User.GetTotalGold() > gold)
            deeds.Add($"a party's {DataStore.User.GetTotalGold() - gold} gold");
        if (!Do(round.WatchClips()) || !Do(round.GrowPotential()) || !Do(round.RipenFruit()) || !Do(round.ClaimMissions()) || !Do(round.ClaimBooks()))
            return false;
        long purse = DataStore.User.GetTotalGem();
        if (!Do(round.ShakeBough()))
            return false;
        if (!Do(round.FeedBasket()))
            return false;
        diary = new Belongings().Tell(before, deeds, purse - DataStore.User.GetTotalGem());
        return true;
    }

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
    static void Fight(Autoplayer player)
    {
        Rest();
        var climb = new Climb();
        for (double end = Time.RealNow + Patience; !climb.IsOver && Time.RealNow < end;)
        {
            player.Advance();
            GameLoop.RunFrame();
            climb.Watch();
        }
        if (!climb.IsOver)
            climb.GiveUp();
        if (climb.Report.Stuck == null)
            return;
        Console.WriteLine(climb.Report);
        DataStore.Battle.DeleteSuspendBattleData();
        _ = Scene.Load("MainMenu");
    }
}
