/*
 * Checks Standings, Duelists and Rivals against slow but plain models written here. Sort ranks
 * everybody in a class by reading the tables and adding the neighbours, and Choose picks rivals
 * from such a list. Begin and ChangeSomething fill the file with random players and changes, after
 * which the quick answers must equal those of the models. Other tests cover the memory that a look
 * at a place takes, a file of an older server, and new accounts on a shared server. Work on the
 * file runs within file.Change, and file, standings and duelists share one folder and one clock.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Server;

/// <summary>Places and rivals are found without looking at everybody, and are the same as if everybody was sorted.</summary>
public sealed class StandingsTests : IDisposable
{
    /// <summary>
    /// Just two, so that players often move between them and the classes stay crowded.
    /// </summary>
    static readonly PvpClass[] classes = [PvpClass.Bronze, PvpClass.Silver];

    /// <summary>Many stand on the same ones, also with neighbours.</summary>
    static readonly int[] usualPoints = [0, 0, 0, 29, 30, 31, 60, 61, 90, 999, 1000, 1_000_000, int.MaxValue];

    readonly TemporaryFolder folder = new();
    readonly TestClock clock = new();
    /// <summary>
    /// The fixed seed repeats the same players and changes in each run, so a failure can be looked
    /// at again.
    /// </summary>
    readonly Random random = new(7);
    readonly List<string> players = [];
    readonly ServerFile file;
    readonly Standings standings;
    readonly Duelists duelists;

    public StandingsTests()
    {
        file = new(Path.Combine(folder.Path, "server.db"), clock);
        standings = new(file, clock);
        // These tests call nothing but SaveDeck on it, so the other parts are left null.
        duelists = new(file, standings, null!, null!, null!);
    }

    public void Dispose()
    {
        // The file is closed first, so that its folder can be deleted.
        file.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Places_are_those_of_a_plain_sort_whatever_happens()
    {
        const int Players = 400, Rounds = 12, ChangesInRound = 500;
        // Everything happens in one change, 6000 random steps in all, with a comparison after each
        // 500.
        file.Change(() =>
        {
            while (players.Count < Players)
                Begin();
            for (int round = 0; round < Rounds; round++)
            {
                for (int i = 0; i < ChangesInRound; i++)
                    ChangeSomething();
                // The last league is compared too, as changes in the current one must leave its
                // places right.
                foreach (var pvpClass in classes)
                    foreach (var league in new[] { standings.Now, standings.Now.Last })
                        Compare(league, pvpClass);
                clock.Wait(1);
            }
            return true;
        });
    }

    /// <summary>A thousand players with long defence logs would hold up everybody for a quarter of a minute.</summary>
    [Fact]
    public void The_neighbours_arent_put_in_order_for_each_place()
    {
        const int Places = 100, Bytes = 6000;
        long taken = file.Change(() =>
        {
            Begin();
            // Asked once before measuring, so that what is made only the first time doesn't count.
            standings.FindRank(players[0], standings.Now, PvpClass.Bronze);
            // Counts just this thread, so that other tests running meanwhile don't disturb it.
            // This works as long as FindRank does its work on the calling thread.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < Places; i++)
                standings.FindRank(players[0], standings.Now, PvpClass.Bronze);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        });
        // At most 6000 bytes for each look, 600,000 together. Sorting the neighbours each time
        // would go beyond that.
        Assert.InRange(taken, 0, Places * Bytes);
    }

    /// <summary>They were kept without any places.</summary>
    [Fact]
    public void Standings_of_an_older_server_count()
    {
        // The remainder of the id by 7 decides what a player lacks: 0 has an empty deck, 1 has no
        // row among the duelists, and 2 hasn't fought. Only 3 to 6 may get places, with 30 to 60
        // points, and many share the same points.
        OldFile.Write(Path.Combine(folder.Path, "server.db"), steps: 6, $"""
            CREATE TEMP TABLE crowd AS WITH RECURSIVE ids (id) AS (VALUES (200000000) UNION ALL SELECT id + 1234567 FROM ids LIMIT 300) SELECT id, id % 7 AS turn FROM ids;
            INSERT INTO players (id, name, comment, created) SELECT id, '', '', 0 FROM crowd;
            INSERT INTO duelists (player, deck) SELECT id, iif(turn = 0, '', 'full') FROM crowd WHERE turn <> 1;
            INSERT INTO standings (player, league, class, points, hasFought) SELECT id, {standings.Now.Number}, {(int)PvpClass.Bronze}, turn * 10, turn <> 2 FROM crowd
            """);
        file.Change(() =>
        {
            Compare(standings.Now, PvpClass.Bronze);
            return true;
        });
    }

    [Fact]
    public void Rivals_are_those_that_a_look_at_everybody_would_choose()
    {
        const int Choices = 300;
        file.Change(() =>
        {
            for (int i = 0; i < Choices; i++)
            {
                // At first there are hardly any.
                Begin();
                for (int change = 0; change < 5; change++)
                    ChangeSomething();
                string player = players[random.Next(players.Count)];
                var pvpClass = classes[random.Next(classes.Length)];
                // Points from another league don't count, so such a player looks for rivals as if
                // with 0, like one without any standing.
                int points = standings.Find(player) is { } own && own.League == standings.Now ? own.Points : 0;
                // Those who haven't fought are included, since they can be rivals although they
                // have no place.
                var all = Sort(standings.Now, pvpClass, withIdle: true).FindAll(one => one.Id != player);
                // The share of excluded ones goes through 0, 25, 50, 75 and 100 percent. In the
                // last case everybody is excluded, and rivals must be found nevertheless. The
                // player is always among the excluded.
                HashSet<string> exclusions = [.. all.Select(one => one.Id).Where(_ => random.Next(100) < i % 5 * 25), player];
                Assert.Equal(Choose(all, points, exclusions), new Rivals(standings).Choose(player, pvpClass, exclusions));
            }
            return true;
        });
    }

    /// <summary>Else a hundred new accounts could push everybody out of the places that lead up, and be the only rivals who bring many points.</summary>
    [Fact]
    public void Nobody_is_found_in_a_class_that_takes_longer_to_reach()
    {
        var shared = new Standings(file, clock, isShared: true);
        var strangers = new Duelists(file, shared, null!, null!, null!);
        file.Change(() =>
        {
            // A few minutes before the next league begins.
            clock.Wait(6.24);
            // Created at the clock's present time, so the account is new, unlike those of Begin,
            // which are created at 0.
            file.Run($"INSERT INTO players (id, name, comment, created) VALUES ('200000000', '', '', {clock.Now()})");
            clock.Wait(0.02);
            strangers.SaveDeck("200000000", new() { Deck = "{}", PotentialBoost = "{}" });
            // Silver is asked for twice, as a second try must not get in either.
            Assert.Equal([true, false, false], [HasPlace(PvpClass.Beginner), HasPlace(PvpClass.Silver), HasPlace(PvpClass.Silver)]);
            clock.Wait(7 * 6);
            // After the long wait Platinum3 has come within reach, but God still hasn't.
            Assert.Equal([true, false], [HasPlace(PvpClass.Platinum3), HasPlace(PvpClass.God)]);
            return true;
        });

        // Tries to get into the class and tells whether a place was found at any step, before or
        // after a fight and a newly saved deck. Thus false means that neither of them opened a way
        // in.
        bool HasPlace(PvpClass pvpClass)
        {
            shared.Save("200000000", pvpClass, 0, entersLeague: true);
            bool hasPlace = shared.FindRank("200000000", shared.Now, pvpClass) != null;
            shared.NoteFight("200000000");
            strangers.SaveDeck("200000000", new() { Deck = "{}", PotentialBoost = "{}" });
            hasPlace |= shared.FindRank("200000000", shared.Now, pvpClass) != null;
            // The search for rivals must agree with the places: whoever has no place there must
            // not be offered either.
            Assert.Equal(hasPlace, shared.ListUpwards(0, pvpClass, [], 1).Count > 0);
            return hasPlace;
        }
    }

    void Begin()
    {
        // Gives nine digits, from 200,000,000 to 999,999,999, so sorting ids as text and as
        // numbers comes to the same.
        string id = $"{random.Next(200_000_000, 1_000_000_000)}";
        file.Run($"INSERT INTO players (id, name, comment, created) VALUES ({id}, '', '', 0)");
        players.Add(id);
    }

    void ChangeSomething()
    {
        string player = players[random.Next(players.Count)];
        // Out of 20 numbers, 1 deletes a player, 4 save a deck, 5 note a fight and 10 save points.
        // The cases are tried from the top, so "< 10" means 5 to 9.
        switch (random.Next(20))
        {
            case 0:
                // Deleted straight from the table, past Standings, whose places must be right all
                // the same.
                file.Run($"DELETE FROM players WHERE id = {player}");
                players.Remove(player);
                // A new player takes the place of the old one, so the list never runs empty and
                // the next random pick finds somebody.
                Begin();
                break;
            case < 5:
                duelists.SaveDeck(player, new() { Deck = "{}", PotentialBoost = "{}" });
                break;
            case < 10:
                standings.NoteFight(player);
                break;
            default:
                standings.Save(player, classes[random.Next(classes.Length)], usualPoints[random.Next(usualPoints.Length)], entersLeague: random.Next(2) == 0);
                break;
        }
    }

    /// <summary>
    /// Holds the three ways to ask, the best hundred, the count and the single place, against one
    /// sorted list.
    /// </summary>
    void Compare(League league, PvpClass pvpClass)
    {
        var all = Sort(league, pvpClass, withIdle: false);
        Assert.Equal(all.Take(100), standings.ListBest(league, pvpClass, 100));
        Assert.Equal(all.Count, standings.Count(league, pvpClass));
        foreach (var rank in all)
            Assert.Equal(rank, standings.FindRank(rank.Id, league, pvpClass));
        // Whoever isn't in the list, for lack of a fight or a deck or by being in another class,
        // must get no place at all.
        Assert.All(players.Except(all.Select(rank => rank.Id)), player => Assert.Null(standings.FindRank(player, league, pvpClass)));
    }

    /// <summary>
    /// Builds the ranking from scratch. An empty deck keeps a player out in any case, a missing
    /// fight only without withIdle.
    /// </summary>
    List<Standings.Rank> Sort(League league, PvpClass pvpClass, bool withIdle)
    {
        var listed = file.List(
            $"""
            SELECT player, points FROM standings JOIN duelists USING (player)
            WHERE league = {league.Number} AND class = {pvpClass} AND (hasFought = 1 OR {withIdle}) AND deck <> ''
            """,
            row => (Id: row.GetString(0), Points: row.GetInt32(1)));
        // Equal points put players before neighbours, then go by id, and places aren't shared: a
        // player with 30, a neighbour with 30 and a player with 29 get 1, 2 and 3.
        return [.. listed.Concat(NeighbourVillage.ListIds(pvpClass).Select(neighbour => (neighbour.Id, Points: standings.PointsOf(neighbour.Place, league))))
            .OrderByDescending(one => one.Points).ThenBy(one => NeighbourVillage.IsNeighbour(one.Id)).ThenBy(one => one.Id, StringComparer.Ordinal)
            .Select((one, place) => new Standings.Rank(one.Id, one.Points, place + 1))];
    }

    /// <summary>One who is stronger, one level and one weaker, then anybody, and a neighbour among them; the excluded last, players before neighbours, and the nearest first.</summary>
    static List<string> Choose(List<Standings.Rank> all, int points, HashSet<string> exclusions)
    {
        // False sorts before true, so those not excluded and the players come first. The sort is
        // stable, so at equal distance the one with the better place stays ahead.
        List<Standings.Rank> others = [.. all.OrderBy(one => exclusions.Contains(one.Id)).ThenBy(one => NeighbourVillage.IsNeighbour(one.Id)).ThenBy(one => Math.Abs(one.Points - points))];
        var chosen = new List<string>();
        // With 30 points, the first wish takes 40 and more, the second 1 to 39 and the third 0. A
        // wish that nobody fits adds nobody.
        foreach (var isWanted in new Predicate<int>[] { gap => gap >= 10, gap => gap is > -30 and < 10, gap => gap <= -30 })
            Add(one => isWanted(one.Points - points) && !exclusions.Contains(one.Id));
        // Fills the gaps up to three, now also with excluded ones. It ends only if there are at
        // least three others with a neighbour among them.
        while (chosen.Count < 3)
            Add(_ => true);
        return chosen;

        // Adds the first fitting one, if any. The first two are free, but the third must be a
        // neighbour unless one has been chosen already. ToList finishes the search before the list
        // that it reads is changed.
        void Add(Predicate<Standings.Rank> isFit) => chosen.AddRange(others
            .Where(one => isFit(one) && !chosen.Contains(one.Id) && (chosen.Count < 2 || chosen.Append(one.Id).Any(NeighbourVillage.IsNeighbour)))
            .Take(1).Select(one => one.Id).ToList());
    }
}
