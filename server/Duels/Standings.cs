namespace Tessaron.Server;

using Tessaron.Define;

/// <summary>Where players and neighbours stand in the leagues. Points and classes are decided by the game; this keeps them.</summary>
sealed class Standings(ServerFile file, TimeProvider clock)
{
    /// <summary>Of whoever hasn't fought in a league.</summary>
    public const int NoPlace = -1;

    /// <summary>What neighbours reach at the end of a league, for each step from the weakest to the strongest.</summary>
    const int NeighbourPoints = 6;

    const int LeagueDays = 7;

    public League Now => League.At(clock.Now());

    /// <summary>The last one that is over. In the night between two it is still the present one.</summary>
    public League Over => clock.Now() < Now.End ? Now.Last : Now;

    /// <summary>The player's newest one; null before the first.</summary>
    public Standing? Find(string player) => Read($"SELECT league, class, points FROM standings WHERE player = {player} ORDER BY league DESC LIMIT 1");

    public Standing? Find(string player, League league) =>
        Read($"SELECT league, class, points FROM standings WHERE player = {player} AND league = {league.Number}");

    /// <summary>Whoever enters a new league stands in it from then on; else the newest standing changes.</summary>
    public void Save(string player, PvpClass pvpClass, int points, bool entersLeague)
    {
        // The game knows no debts.
        points = Math.Max(0, points);
        var league = entersLeague || Find(player) is not { } newest ? Now : newest.League;
        file.Run($"""
            INSERT INTO standings (player, league, class, points) VALUES ({player}, {league.Number}, {pvpClass}, {points})
            ON CONFLICT DO UPDATE SET class = excluded.class, points = excluded.points
            """);
        // Only the last league is still shown to others.
        file.Run($"DELETE FROM standings WHERE player = {player} AND (league < {Math.Min(league.Number, Now.Last.Number)} OR league > {Now.Number})");
    }

    public void NoteFight(string player) => file.Run($"UPDATE standings SET hasFought = 1 WHERE player = {player} AND league = {Now.Number}");

    /// <summary>All who stand in a class, the best first. Among equals players come before neighbours.</summary>
    /// <param name="withIdle">Also those who haven't fought there yet.</param>
    public List<Rank> List(League league, PvpClass pvpClass, bool withIdle = false)
    {
        var players = file.List(
            $"""
            SELECT player, points FROM standings JOIN duelists USING (player)
            WHERE league = {league.Number} AND class = {pvpClass} AND (hasFought = 1 OR {withIdle}) AND deck <> ''
            """,
            row => (Id: row.GetString(0), Points: row.GetInt32(1)));
        return [.. players.Concat(NeighbourVillage.ListIds(pvpClass, league).Select((id, place) => (Id: id, Points: PointsOf(place + 1, league))))
            .OrderByDescending(one => one.Points).ThenBy(one => NeighbourVillage.IsNeighbour(one.Id)).ThenBy(one => one.Id, StringComparer.Ordinal)
            .Select((one, place) => new Rank(one.Id, one.Points, place + 1))];
    }

    /// <summary>Their steps aren't even, as if they had fought for them.</summary>
    /// <param name="place">Among the neighbours of a class, from 1 on.</param>
    int PointsOf(int place, League league) => (NeighbourPoints * place - place * place % NeighbourPoints) * league.DayAt(clock.Now()) / LeagueDays;

    /// <summary>Leagues to come are left from a time when the clock was wrong. The game would take each visit for the end of one.</summary>
    Standing? Read(FormattableString sql) => file.List(
        sql, row => new Standing(new(Math.Min(row.GetInt32(0), Now.Number)), (PvpClass)row.GetInt32(1), row.GetInt32(2))).FirstOrDefault();

    public sealed record Standing(League League, PvpClass Class, int Points);

    public sealed record Rank(string Id, int Points, int Place);
}
