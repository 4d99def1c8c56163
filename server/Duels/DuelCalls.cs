/*
 * Answers the calls about duels: leagues, rankings, rivals, decks, fights and replays. AddTo ties
 * each route to a handler, and the handlers draw on the standings, the duelists, the duel log and
 * the server's file. A fight takes two calls: Enter notes it together with its bet, and TakeResult
 * later closes it in the log by the same rival and time. Before that TakeResult stores the deck
 * and the player's profile, and after it the new points.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Players enter leagues and fight each other's baskets.</summary>
sealed class DuelCalls(
    ServerFile file, Duelists duelists, Standings standings, DuelLog log, Friendships friendships, ServerTables tables, DuelRules rules,
    MaintenancePlan maintenance, TimeProvider clock)
{
    const int LongestRanking = 100, NobodysLeague = -1;

    /// <summary>So many are seen on either side of somebody who stands further down.</summary>
    const int Nearest = 5;

    readonly Rivals rivals = new(standings, duelists);
    readonly NeighbourAttacks attacks = new(log, duelists, standings, clock);

    public void AddTo(CallTable calls)
    {
        // The class held in the league that is over comes first; without a standing there, the
        // current class counts, and without that one Beginner.
        calls.ForPlayers("POST /pvp/class/show", call => new JsonMap { ["pvpClass"] = (standings.Find(call.Player, standings.Over)?.Class ?? ClassOf(call.Player)).ToString() });
        calls.ForPlayers("POST /pvp/leagues/detail", _ => DescribeLeague());
        calls.ForPlayers("POST /pvp/leagues/ranking", ShowRanking);
        calls.ForPlayers("POST /pvp/users", call => DescribeOwn(call.Player));
        calls.ForPlayers("POST /pvp/users/update", ChangeStanding);
        calls.ForPlayers("POST /pvp/deck/update", call => SaveDeck(call));
        calls.ForPlayers("POST /pvp/rivals", call => duelists.Find(call.Text("rival"), call.Player) ?? throw Refusal.Nobody);
        calls.ForPlayers("POST /pvp/rivals/list", ListRivals);
        calls.ForPlayers("POST /pvp/rivals/friends", call => Describe(friendships.ListFriends(call.Player).Where(duelists.HasDeck), call.Player));
        calls.ForPlayers("POST /pvp/entry", Enter);
        calls.ForPlayers("POST /pvp/results/send", TakeResult);
        calls.ForPlayers("POST /pvp/results/list", ListAttacks);
        calls.ForPlayers("POST /pvp/replay", call => log.FindReplay(call.Player, call.Text("id"), call.Long("date")) is { } replay
            ? new JsonMap { ["replay"] = replay }
            : throw Refusal.NoReplay);
        calls.ForPlayers("POST /pvp/maintenance", _ => DescribeMaintenance());
    }

    PvpClass ClassOf(string player) => standings.Find(player)?.Class ?? PvpClass.Beginner;

    /// <summary>The game names no class when it knows none; then it is the player's own.</summary>
    PvpClass ReadClass(ServerCall call, string name) =>
        call.Has(name) && Enum.TryParse(call.Text(name), ignoreCase: true, out PvpClass pvpClass) && Enum.IsDefined(pvpClass) && pvpClass != PvpClass.None ? pvpClass : ClassOf(call.Player);

    /// <summary>
    /// A league counts as held only until its End and only if there are stages. After that the
    /// remaining time is 0 instead of negative, while NextLeagueTime goes on counting down to the
    /// next start.
    /// </summary>
    PvpLeagueData DescribeLeague()
    {
        var league = standings.Now;
        var stages = tables.Rows<PvpStageNameData>();
        bool isHeld = stages.Count > 0 && clock.Now() < league.End;
        return new()
        {
            UpdateToken = league.Number,
            IsHeld = isHeld,
            RemainingTime = isHeld ? league.End - clock.Now() : 0,
            NextLeagueTime = (int)(league.NextStart - clock.Now()),
            ReplayVersion = rules.Version,
            Stages = stages.Count == 0 ? [] : [new()
            {
                // The league's number walks through the rows and begins again after the last: with
                // 3 stages, league 7 gets index 7 % 3 = 1. The check for an empty table above
                // keeps this from dividing by zero.
                EventId = stages[league.Number % stages.Count].Id,
                OrbTiming = Turn<WeaponAppearanceType>(league.Number),
                SkillOrder = Turn<SpecialSkillAcquisitionType>(league.Number),
            }],
        };
    }

    /// <summary>
    /// Picks a member by the league's number, going round in the order of the values: of 4 members,
    /// number 6 takes the one at index 2. A new member in such an enum therefore shifts what later
    /// leagues get.
    /// </summary>
    static TEnum Turn<TEnum>(int number) where TEnum : struct, Enum => Enum.GetValues<TEnum>() is var members ? members[number % members.Length] : default;

    PvpOwnUserData DescribeOwn(string player)
    {
        var standing = standings.Find(player);
        // Without a standing the player is shown as a Beginner of the current league, with 0
        // points. The ranking must come from the same league and class as the standing, since
        // population and place are taken from it.
        var (league, pvpClass) = (standing?.League ?? standings.Now, standing?.Class ?? PvpClass.Beginner);
        var ranking = standings.List(league, pvpClass);
        // Without a row this gives the default, false and 0: no dummy and no bet.
        var (isDummy, bet) = file.List($"SELECT isDummy, bet FROM duelists WHERE player = {player}", row => (row.GetBoolean(0), row.GetInt32(1))).FirstOrDefault();
        return new()
        {
            BattlePoint = standing?.Points ?? 0,
            PvpClassType = pvpClass,
            ClassPopulation = ranking.Count,
            ClassOrder = ranking.Find(rank => rank.Id == player)?.Place ?? Standings.NoPlace,
            // Whoever has never fought has no league that could end.
            UpdateToken = isDummy ? NobodysLeague : league.Number,
            BetCnt = bet,
            DeckData = duelists.FindOwnDeck(player),
        };
    }

    /// <summary>The best and, however far behind, whoever asks, with those around them.</summary>
    JsonMap ShowRanking(ServerCall call)
    {
        var ranking = standings.List(call.Flag("isPrev") ? standings.Over : standings.Now, ReadClass(call, "pc"));
        // Places near the player are added to the best 100: at place 250 these are 245 to 255.
        // Somebody without a place gets 0, which adds only places up to 5, and those are among the
        // best anyway.
        int own = ranking.Find(rank => rank.Id == call.Player)?.Place ?? 0;
        return Pack(ranking.Where(rank => rank.Place <= LongestRanking || Math.Abs(rank.Place - own) <= Nearest).Select(rank => duelists.Find(rank.Id, call.Player, rank)));
    }

    JsonMap Describe(IEnumerable<string> players, string asker) => Pack(players.Select(player => duelists.Find(player, asker)));

    /// <summary>
    /// Players for whom the search found nothing are null here and drop out, so a list can be
    /// shorter than the ranking or the row of friends behind it.
    /// </summary>
    static JsonMap Pack(IEnumerable<PvpOtherUserData?> players) => JsonServer.Pack(new PvpRankingData { ListUser = [.. players.OfType<PvpOtherUserData>()] });

    object ChangeStanding(ServerCall call)
    {
        standings.Save(call.Player, ReadClass(call, "pc"), call.Number("pp"), entersLeague: call.Flag("rf"));
        // For a duelist who is already there only isDummy changes; the bet in the same row stays.
        file.Run($"INSERT INTO duelists (player, isDummy) VALUES ({call.Player}, {call.Flag("dm")}) ON CONFLICT DO UPDATE SET isDummy = excluded.isDummy");
        return new JsonMap();
    }

    /// <summary>
    /// Reads the inner "deck" object, so it serves every call that carries one, TakeResult's too.
    /// The two records are read but not kept: what is stored are their texts.
    /// </summary>
    JsonMap SaveDeck(ServerCall call)
    {
        var deck = call.Inner("deck");
        deck.Record<PvpDeckSerialization>("deck");
        deck.Record<PotentialBoostSerialization>("potent");
        duelists.SaveDeck(call.Player, new() { Deck = deck.Text("deck"), CharacterId = deck.Number("cid"), CharacterLevel = deck.Number("clv"), PotentialBoost = deck.Text("potent") });
        return [];
    }

    /// <summary>Those who were offered already come again with fresh numbers, unless all of them have left the game, or their league is over.</summary>
    object ListRivals(ServerCall call)
    {
        List<string> offered = [.. call.Texts("list").Where(duelists.HasDeck)];
        // A single resting neighbour is enough to have the whole list chosen anew, and so is an
        // empty one.
        bool isOver = offered.Count == 0 || offered.Exists(id => NeighbourVillage.IsResting(id, standings.Now));
        return Describe(isOver ? rivals.Choose(call.Player, ReadClass(call, "pc"), call.Texts("exc")) : offered, call.Player);
    }

    /// <summary>Whoever has left the game since the player chose them is fought all the same: the player's game has their basket.</summary>
    object Enter(ServerCall call)
    {
        string rival = call.Text("rival");
        int bet = call.Number("bc");
        bool isThere = duelists.Find(rival, call.Player) != null;
        // Refuses a fight against oneself, and a rival who can't be found unless the file lists
        // them as deleted. This comes before anything is written, so a refused entry leaves no
        // trace.
        if (rival == call.Player || !isThere && !file.Exists($"SELECT 1 FROM deleted WHERE player = {rival}"))
            throw Refusal.Nobody;
        // Only a rival who is still there gets an entry in the log; for one who has left, just the
        // player's own fight and bet are noted.
        if (isThere)
            log.Begin(call.Player, rival, call.Long("time"), bet);
        standings.NoteFight(call.Player);
        // Changes nothing if the player has no row among the duelists yet.
        file.Run($"UPDATE duelists SET bet = {bet} WHERE player = {call.Player}");
        return new JsonMap();
    }

    /// <summary>Points, name, rank, power and basket come along, since the game shows them next.</summary>
    JsonMap TakeResult(ServerCall call)
    {
        var result = call.Member<PvpResultType>("result");
        // Entry is no outcome of a fight. It is refused before the first write, so that neither
        // deck nor points change.
        if (result == PvpResultType.Entry)
            throw Refusal.Unreadable;
        SaveDeck(call);
        string name = PlayerText.Name(call.Text("un"));
        file.Run($"UPDATE players SET name = {name}, rank = {call.Number("ur")}, power = {call.Number("cm")}, language = {call.Member<LocalizeType>("country")} WHERE id = {call.Player}");
        log.End(call.Player, call.Text("rival"), call.Long("time"), result, call.Text("replay"));
        // The class comes under "league" here, not "pc" as in the other calls. Unlike
        // ChangeStanding, a result never enters the player into a league.
        standings.Save(call.Player, ReadClass(call, "league"), call.Number("pp"), entersLeague: false);
        return [];
    }

    JsonMap ListAttacks(ServerCall call)
    {
        // Has to run before the list is read, so that what it adds to the log is already shown in
        // this answer.
        attacks.Settle(call.Player);
        return JsonServer.Pack(new PvpDefenseLogData { UserList = log.ListAttacks(call.Player) });
    }

    /// <summary>
    /// Without a plan that closes the duels, the answer is an empty record, whose IsMaintenance
    /// keeps its default.
    /// </summary>
    PvpMaintenanceData DescribeMaintenance() => maintenance.Find(ClosedService.Duels) is { } closed
        ? new() { IsMaintenance = true, Description = closed.Description }
        : new();
}
