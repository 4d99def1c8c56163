/*
 * Simulates players in a headless game on temporary files: Run takes each number of wins through
 * the given leagues, with a new account for each. Live moves the host's calendar, Fight sends ten
 * results a day without playing a battle, and Move settles the league on the Monday after and
 * prints one line. The standing that Move returns goes into its next call. Requests answer through
 * callbacks, so Do and Ask run frames until the answer has come.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Network;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>Lets players live through leagues without fighting, to see how far which of them comes. Rivals, places and rules are those of the game.</summary>
static class LeagueCount
{
    /// <summary>
    /// The numbers in players are wins out of DuelsADay, so both must change together.
    /// </summary>
    const int DuelsADay = 10, DaysInLeague = 7;

    /// <summary>Wins of ten duels.</summary>
    static readonly int[] players = [3, 5, 7];

    /// <summary>A Monday, while the league is on.</summary>
    static readonly DateTime first = new(2026, 2, 2, 10, 0, 0);

    public static void Run(int leagues)
    {
        using var game = new PassingGame();
        if (!FreshTables.Take())
            return;
        FirstSteps.GiveRank();
        foreach (int wins in players)
        {
            Console.WriteLine($"{wins} of 10 duels won");
            Live(game.Host, wins, leagues);
        }
    }

    static void Live(HeadlessHost host, int wins, int leagues)
    {
        // The date is set before the account is created, so that it begins on the first Monday.
        SetDate(0);
        Begin();
        var data = new UserPvpData { IsPvpEntry = true };
        Do(done => PvpRestClient.UpdatePvpOwnData(PvpClass.Beginner, 0, true, done, null));
        for (int league = 0; league < leagues; league++)
        {
            for (int day = 0; day < DaysInLeague; day++)
            {
                // Day 3 of league 1 is day 10, which is 12 February at ten o'clock.
                SetDate(league * DaysInLeague + day);
                Fight(wins);
            }
            // This is also day 0 of the next league, so the old one is settled before that day's
            // duels.
            SetDate((league + 1) * DaysInLeague);
            data = Move(data, league + 1);
        }

        // Now already contains the shift, so only the gap to the wanted date is added to it.
        void SetDate(int day) => host.CalendarShift += first.AddDays(day) - host.Now.DateTime;
    }

    /// <summary>Each player is a new account.</summary>
    static void Begin()
    {
        var account = Ask<UserCreateData>(done => UserRestClient.CreateUser("", done, null));
        // Login is given no account, so id and password have to be stored before it.
        DataStore.User.SetId(account.Id);
        DataStore.User.SetPassWord(account.Password);
        Do(done => AppRestClient.Login(done, null));
        Neighbours.Become(Neighbours.List(PvpClass.Beginner)[0]);
        Do(done => PvpRestClient.UpdatePvpOwnDeck(done, null));
    }

    /// <summary>Against stronger, level and weaker rivals in turn.</summary>
    static void Fight(int wins)
    {
        // Read once a day; after that, points carries the running total from duel to duel.
        var own = Ask<PvpOwnUserData>(done => PvpRestClient.GetPvpOwnData(done, null));
        int points = own.BattlePoint;
        // With 3 wins, duel 3 is won because 12 / 10 = 1 exceeds 9 / 10 = 0. Duels 6 and 9 follow
        // in the same way, which makes exactly 3 of ten.
        for (int duel = 0; duel < DuelsADay; duel++)
        {
            var rivals = Ask<PvpRankingData>(done => PvpRestClient.GetPvpRivalList(own.PvpClassType, [], [], done, null)).ListUser;
            // A list shorter than the day starts over; an empty one would divide by zero.
            var rival = rivals[duel % rivals.Count];
            if (duel == 0)
                Do(done => PvpRestClient.EntryPvpBattle(own.PvpClassType, rival.UserId, 1, done, null));
            // Wins lie among the defeats, not before them.
            bool isWon = (duel + 1) * wins / DuelsADay > duel * wins / DuelsADay;
            points += PvpTopManager.GettingBattlePoint(isWon ? PvpResultType.Win : PvpResultType.Lose, points, rival.BattlePoint);
            Do(done => PvpRestClient.UpdatePvpOwnData(own.PvpClassType, points, false, done, null));
        }
    }

    /// <summary>What Monday brings.</summary>
    static UserPvpData Move(UserPvpData before, int week)
    {
        var own = Ask<PvpOwnUserData>(done => PvpRestClient.GetPvpOwnData(done, null));
        var league = Ask<PvpLeagueData>(done => PvpRestClient.GetPvpLeagueData(own.PvpClassType, done, null));
        var rows = DataStore.PvpReward.LoadMaster().ToDictionary(row => (PvpClass)row.Id);
        var (result, pvpClass) = LeagueEnd.Conclude(before, own, LeagueEnd.Judge(own, league.UpdateToken, rows.GetValueOrDefault(own.PvpClassType)));
        // Must come after own was read: this sets the points to 0, while the printed line needs
        // the old class and points.
        Do(done => PvpRestClient.UpdatePvpOwnData(pvpClass, 0, true, done, null));
        // The gifts are those of the new class, not of the one just left.
        string gifts = string.Join(", ", new LeagueGifts(result, rows.GetValueOrDefault(pvpClass)).All.Select(gift => $"{NameOf(gift)} ×{gift.Quantity}"));
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture, $"{week,3}  {NameOf(own.PvpClassType),-13}{own.BattlePoint,4} points  #{own.ClassOrder,-4}{result.ClassUpDirection,-9} {NameOf(pvpClass),-13}{gifts}"));
        (result.IsClassUpReward, result.IsTopRankReward, result.ClassUpDirection) = (true, true, PvpClassUpDirectionType.None);
        // Serves as before in the next week. The direction is cleared only after it has been
        // printed.
        return result;
    }

    static string NameOf(PvpClass pvpClass) => Localization.GetText(LocalizeSheet.Define, "PvpClassList", (int)pvpClass);

    static string NameOf(ItemPatternData gift) => gift.Type is ItemType.Money or ItemType.Gem
        ? Localization.GetText(LocalizeSheet.Define, ItemPatternBehaviourManager.TypePath, (int)gift.Type)
        : Localization.GetText(LocalizeSheet.ItemList, gift.Id);

    static void Do(Action<Action> call) => Ask<bool>(done => call(() => done(true)));

    /// <summary>
    /// The answer may come at once or in a later frame, but it has to come, as nothing else ends
    /// the loop. IsThere is kept apart from the value, so that null or false counts as an answer
    /// too.
    /// </summary>
    static T Ask<T>(Action<Action<T>> call)
    {
        (bool IsThere, T? Value) answer = default;
        call(value => answer = (true, value));
        while (!answer.IsThere)
            GameLoop.RunFrame();
        return answer.Value!;
    }
}
