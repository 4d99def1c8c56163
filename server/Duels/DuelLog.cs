namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Which duels were fought against whom, each with one result.</summary>
sealed class DuelLog(ServerFile file, Duelists duelists, Standings standings, TimeProvider clock)
{
    const int MostEntries = 50, KeptDays = 14;

    /// <summary>More than anybody has tickets for in that time. Each may come with a replay.</summary>
    const int MostAttacks = 500;

    /// <summary>In bytes, of an attacker: some fifty of the longest, and hundreds of usual ones. Without a limit a hundred players would fill the disk within minutes.</summary>
    const int MostReplays = 16 * 1024 * 1024;

    const long Life = KeptDays * 24 * 60 * 60;

    /// <summary>
    /// Stands in the defender's log at once. The same duel may be told again. Of too many the older ones go of whoever has attacked most.
    /// Defences that bring points are counted apart: a crowd that attacks takes none of them away.
    /// </summary>
    /// <param name="time">When it began; names the attacker's duel for ever.</param>
    public void Begin(string attacker, string defender, long time, int bet)
    {
        file.Run($"DELETE FROM duels WHERE notedAt <= {clock.Now() - Life}");
        file.Run($"""
            INSERT OR IGNORE INTO duels (attacker, time, defender, league, bet, notedAt)
            VALUES ({attacker}, {time}, {defender}, {standings.Now.Number}, {bet}, {clock.Now()})
            """);
        file.Run($"""
            DELETE FROM duels WHERE defender = {defender} AND rowid NOT IN
            (SELECT rowid FROM
            (SELECT rowid, row_number() OVER (PARTITION BY isWon ORDER BY turn, notedAt DESC, rowid DESC) AS place FROM
            (SELECT rowid, notedAt, result IN ({PvpResultType.Lose}, {PvpResultType.Draw}) AS isWon,
            row_number() OVER (PARTITION BY attacker ORDER BY notedAt DESC, rowid DESC) AS turn FROM duels WHERE defender = {defender}))
            WHERE place <= {MostEntries})
            """);
        file.Run($"""
            DELETE FROM duels WHERE attacker = {attacker} AND time <=
            (SELECT time FROM duels WHERE attacker = {attacker} ORDER BY time DESC LIMIT 1 OFFSET {MostAttacks})
            """);
    }

    /// <summary>
    /// The first result counts. Meanwhile the defender may be gone, which is nothing to the attacker. Of too many replays the oldest go,
    /// and their duels stay.
    /// </summary>
    public void End(string attacker, string defender, long time, PvpResultType result, string replay)
    {
        file.Run($"""
            UPDATE duels SET result = {result}, replay = {replay}
            WHERE attacker = {attacker} AND time = {time} AND defender = {defender} AND result = {PvpResultType.Entry}
            """);
        file.Run($"""
            UPDATE duels SET replay = NULL WHERE attacker = {attacker} AND replay IS NOT NULL AND time <=
            (SELECT max(time) FROM
            (SELECT time, sum(octet_length(replay)) OVER (ORDER BY time DESC) AS size FROM duels WHERE attacker = {attacker})
            WHERE size > {MostReplays})
            """);
    }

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
