namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Which duels were fought against whom, each with one result.</summary>
sealed class DuelLog(ServerFile file, Duelists duelists, Standings standings, TimeProvider clock)
{
    const long Life = 14 * 24 * 60 * 60;

    /// <summary>Stands in the defender's log at once. The same duel may be told again.</summary>
    /// <param name="time">When it began; names the attacker's duel for ever.</param>
    public void Begin(string attacker, string defender, long time, int bet)
    {
        file.Run($"DELETE FROM duels WHERE notedAt <= {clock.Now() - Life}");
        file.Run($"""
            INSERT OR IGNORE INTO duels (attacker, time, defender, league, bet, notedAt)
            VALUES ({attacker}, {time}, {defender}, {standings.Now.Number}, {bet}, {clock.Now()})
            """);
    }

    /// <summary>The first result counts. Meanwhile the defender may be gone, which is nothing to the attacker.</summary>
    public void End(string attacker, string defender, long time, PvpResultType result, string replay) => file.Run($"""
        UPDATE duels SET result = {result}, replay = {replay}
        WHERE attacker = {attacker} AND time = {time} AND defender = {defender} AND result = {PvpResultType.Entry}
        """);

    /// <summary>One that is over already, and that nobody can watch.</summary>
    public void Add(string attacker, string defender, League league, long time, PvpResultType result) => file.Run($"""
        INSERT OR IGNORE INTO duels (attacker, time, defender, league, bet, notedAt, result)
        VALUES ({attacker}, {time}, {defender}, {league.Number}, 1, {time}, {result})
        """);

    /// <summary>When somebody last attacked the player in this league, or else when the player first fought in it; null before that.</summary>
    public long? FindLast(string player, League league) => file.Find($"""
        SELECT coalesce(
            (SELECT max(notedAt) FROM duels WHERE defender = {player} AND league = {league.Number}),
            (SELECT min(notedAt) FROM duels WHERE attacker = {player} AND league = {league.Number}))
        """) as long?;

    /// <summary>For both sides.</summary>
    public string? FindReplay(string player, string attacker, long time) =>
        file.Find($"SELECT replay FROM duels WHERE attacker = {attacker} AND time = {time} AND {player} IN (attacker, defender)") as string;

    public List<PvpOtherUserDataLog> ListAttacks(string defender) => [.. file.List(
        $"""
        SELECT attacker, time, league, bet, notedAt, result FROM duels
        WHERE defender = {defender} AND notedAt > {clock.Now() - Life} ORDER BY notedAt DESC, rowid DESC
        """,
        row => duelists.Fill(new PvpOtherUserDataLog
        {
            Date = row.GetInt64(1),
            UpdateToken = row.GetInt32(2),
            RawBetCnt = row.GetInt32(3),
            UpdateDate = row.GetInt64(4),
            DeleteDate = row.GetInt64(4) + Life,
            ResultOppponent = (PvpResultType)row.GetInt32(5),
        }, row.GetString(0), defender)).OfType<PvpOtherUserDataLog>()];
}
