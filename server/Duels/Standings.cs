namespace Tessaron.Server;

using Microsoft.Data.Sqlite;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Where players and neighbours stand in the leagues. Points and classes are decided by the game; this keeps them.</summary>
/// <param name="isShared">
/// Whether strangers play here. They can claim any class, but nobody finds them there before somebody could have reached it: a
/// hundred new accounts would push everybody down, and take the place of all rivals who bring many points.
/// </param>
sealed class Standings(ServerFile file, TimeProvider clock, bool isShared = false)
{
    /// <summary>Of whoever hasn't fought in a league.</summary>
    public const int NoPlace = -1;

    /// <summary>What neighbours reach at the end of a league, for each place among them.</summary>
    const int NeighbourPoints = 30;

    const int LeagueDays = 7;

    /// <summary>That of newcomers, and the next one for those who came in the last days of a league.</summary>
    const int FirstClasses = 2;

    /// <summary>The lowest one of them is free, so that a neighbour stands there behind all players.</summary>
    const long RungsOfPoint = 1_000_000_000;

    readonly Dictionary<(League, PvpClass), Neighbours> neighbours = [];

    public League Now => League.At(clock.Now());

    /// <summary>A crowd that comes on a Sunday evening mustn't count as old a few minutes later.</summary>
    long NewSince => clock.Now() - League.Week;

    /// <summary>The last one that is over. In the night between two it is still the present one.</summary>
    public League Over => clock.Now() < Now.End ? Now.Last : Now;

    /// <summary>The player's newest one; null before the first.</summary>
    public Standing? Find(string player) => Read($"SELECT league, class, points, hasFought FROM standings WHERE player = {player} ORDER BY league DESC LIMIT 1");

    public Standing? Find(string player, League league) =>
        Read($"SELECT league, class, points, hasFought FROM standings WHERE player = {player} AND league = {league.Number}");

    /// <summary>Whoever enters a new league stands in it from then on; else the newest standing changes.</summary>
    public void Save(string player, PvpClass pvpClass, int points, bool entersLeague)
    {
        // The game knows no debts.
        points = Math.Max(0, points);
        var league = entersLeague || Find(player) is not { } newest ? Now : newest.League;
        file.Run($"""
            INSERT INTO standings (player, league, class, points, hasBasket)
            VALUES ({player}, {league.Number}, {pvpClass}, {points},
            {(int)pvpClass <= HighestOf(player)} AND EXISTS (SELECT 1 FROM duelists WHERE player = {player} AND deck <> ''))
            ON CONFLICT DO UPDATE SET class = excluded.class, points = excluded.points, hasBasket = excluded.hasBasket
            """);
        // Only the last league is still shown to others.
        file.Run($"DELETE FROM standings WHERE player = {player} AND (league < {Math.Min(league.Number, Now.Last.Number)} OR league > {Now.Number})");
    }

    public void NoteFight(string player) => file.Run($"UPDATE standings SET hasFought = 1 WHERE player = {player} AND league = {Now.Number}");

    /// <summary>Who has just packed a first basket can be met from now on.</summary>
    public void NoteBasket(string player) =>
        file.Run($"UPDATE standings SET hasBasket = 1 WHERE player = {player} AND NOT hasBasket AND class <= {HighestOf(player)}");

    /// <summary>Of a class, with their places. Among equals players come before neighbours.</summary>
    public List<Rank> ListBest(League league, PvpClass pvpClass, int count)
    {
        var players = file.List(
            $"""
            SELECT player, points, 0 FROM standings
            WHERE league = {league.Number} AND class = {pvpClass} AND hasBasket AND hasFought ORDER BY points DESC, player LIMIT {count}
            """,
            ReadRival);
        return [.. players.Concat(ListNeighbours(league, pvpClass)).OrderByDescending(one => one.Points).Take(count).Select((one, place) => new Rank(one.Id, one.Points, place + 1))];
    }

    public int Count(League league, PvpClass pvpClass) => CountAbove(0, league, pvpClass) + ListNeighbours(league, pvpClass).Count;

    /// <summary>Null for whoever doesn't stand in the ranking of the class.</summary>
    public Rank? FindRank(string id, League league, PvpClass pvpClass)
    {
        var neighbours = ListNeighbours(league, pvpClass);
        int place = neighbours.FindIndex(neighbour => neighbour.Id == id);
        if (place >= 0)
            return new(id, neighbours[place].Points, CountAbove(neighbours[place].Points * RungsOfPoint, league, pvpClass) + place + 1);
        return file.List(
            $"SELECT points, rung FROM standings WHERE player = {id} AND league = {league.Number} AND class = {pvpClass} AND hasBasket AND hasFought",
            row => (Points: row.GetInt32(0), Rung: row.GetInt64(1))) is [var own]
            ? new(id, own.Points, CountAbove(own.Rung, league, pvpClass) + neighbours.Count(neighbour => neighbour.Points > own.Points) + 1)
            : null;
    }

    /// <summary>Players with so many points or more, the nearest first, also those who haven't fought yet.</summary>
    public List<Rival> ListUpwards(long points, PvpClass pvpClass, IEnumerable<string> exclusions, int count) => file.List(
        $"""
        SELECT player, points, created > {NewSince} FROM standings CROSS JOIN players ON id = player
        WHERE league = {Now.Number} AND class = {pvpClass} AND hasBasket AND points >= {points}
        AND player NOT IN (SELECT value FROM json_each({Json.Write(exclusions)})) ORDER BY points, player LIMIT {count}
        """,
        ReadRival);

    /// <summary>The same with so many points or less.</summary>
    public List<Rival> ListDownwards(long points, PvpClass pvpClass, IEnumerable<string> exclusions, int count) => file.List(
        $"""
        SELECT player, points, created > {NewSince} FROM standings CROSS JOIN players ON id = player
        WHERE league = {Now.Number} AND class = {pvpClass} AND hasBasket AND points <= {points}
        AND player NOT IN (SELECT value FROM json_each({Json.Write(exclusions)})) ORDER BY points DESC, player LIMIT {count}
        """,
        ReadRival);

    /// <summary>Those of these players who can be met in the class.</summary>
    public List<Rival> ListAmong(IEnumerable<string> players, PvpClass pvpClass) => file.List(
        $"""
        SELECT player, points, created > {NewSince}
        FROM json_each({Json.Write(players)}) CROSS JOIN standings ON player = value JOIN players ON players.id = player
        WHERE league = {Now.Number} AND class = {pvpClass} AND hasBasket
        """,
        ReadRival);

    /// <summary>Whether both are in the same class, where others can find them.</summary>
    public bool CanMeet(string player, string other) => file.Exists($"""
        SELECT 1 FROM standings AS one JOIN standings AS two USING (league, class)
        WHERE one.player = {player} AND two.player = {other} AND league = {Now.Number} AND one.hasBasket AND two.hasBasket
        """);

    /// <summary>The best first. All who are shown with their place need them.</summary>
    public List<Rival> ListNeighbours(League league, PvpClass pvpClass)
    {
        var moment = (league.DayAt(clock.Now()), clock.Now() < league.End);
        if (neighbours.GetValueOrDefault((league, pvpClass)) is not { } known || known.Moment != moment)
            neighbours[(league, pvpClass)] = known = new(moment, [.. NeighbourVillage.ListIds(pvpClass)
                .Select(neighbour => new Rival(neighbour.Id, PointsOf(neighbour.Place, league))).OrderByDescending(one => one.Points).ThenBy(one => one.Id, StringComparer.Ordinal)]);
        return known.List;
    }

    /// <summary>The weakest only come on the last evening: until then, whoever begins finds somebody on the same step.</summary>
    /// <param name="place">Among the neighbours of a class, from 1 on.</param>
    public int PointsOf(int place, League league) =>
        place == 1 && clock.Now() < league.End ? 0 : NeighbourPoints * place * league.DayAt(clock.Now()) / LeagueDays;

    /// <summary>Each of them is in the largest crowd that lies wholly above the rung.</summary>
    int CountAbove(long rung, League league, PvpClass pvpClass) => file.Count($"""
        SELECT coalesce(sum(players), 0) FROM crowdSizes CROSS JOIN crowds USING (size)
        WHERE league = {league.Number} AND class = {pvpClass} AND number > {rung} / size AND number < ({rung} / size / 1000 + 1) * 1000
        """);

    /// <summary>Each week since the player came leads up by one class at most.</summary>
    int HighestOf(string player) => isShared
        ? FirstClasses + (int)((clock.Now() - (long)file.Find($"SELECT created FROM players WHERE id = {player}")!) / League.Week) : int.MaxValue;

    static Rival ReadRival(SqliteDataReader row) => new(row.GetString(0), row.GetInt32(1), row.GetBoolean(2));

    /// <summary>Leagues to come are left from a time when the clock was wrong. The game would take each visit for the end of one.</summary>
    Standing? Read(FormattableString sql) => file.List(
        sql, row => new Standing(new(Math.Min(row.GetInt32(0), Now.Number)), (PvpClass)row.GetInt32(1), row.GetInt32(2), row.GetBoolean(3))).FirstOrDefault();

    /// <param name="Moment">The day of the league and whether it is held: until these change, so do no points.</param>
    sealed record Neighbours((int Day, bool IsHeld) Moment, List<Rival> List);

    public sealed record Standing(League League, PvpClass Class, int Points, bool HasFought);

    public sealed record Rival(string Id, int Points, bool IsNew = false);

    public sealed record Rank(string Id, int Points, int Place);
}
