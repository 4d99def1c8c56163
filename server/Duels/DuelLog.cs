namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>Which duels were fought against whom, each with one result.</summary>
sealed class DuelLog(ServerFile file, Duelists duelists, Standings standings, TimeProvider clock)
{
    const int MostEntries = 50, KeptDays = 14;

    /// <summary>
    /// Of those whose points the defender's game hasn't heard of: fifteen of each attacker if a hundred come. Else those could lose on
    /// purpose, and take all points along when they leave the game.
    /// </summary>
    const int MostUnheard = 1500;

    /// <summary>Of an attacker, in one log.</summary>
    const int MostRematches = 100;

    /// <summary>More than anybody has tickets for in that time. Each may come with a replay.</summary>
    const int MostAttacks = 500;

    /// <summary>Of an attacker, whoever the defenders are. A crowd could note tens of thousands for one account, and each call of that would look through all of them.</summary>
    const int MostNoted = 2 * MostAttacks;

    /// <summary>In bytes, of an attacker: some fifty of the longest, and hundreds of usual ones. Without a limit a hundred players would fill the disk within minutes.</summary>
    const int MostReplays = 16 * 1024 * 1024;

    /// <summary>What the game gives the defender for each ticket, also if the attacker runs away; a draw gives one.</summary>
    const int WinPoints = 3;

    const int NoLeague = -1;

    /// <summary>So many may stand in a log beyond its limits: to find out which have to go takes longer than all else.</summary>
    const int MostNews = 20;

    const long Day = 24 * 60 * 60, Life = KeptDays * Day;

    /// <summary>How many attacks have come since each defender's log was last looked through.</summary>
    readonly Dictionary<string, int> news = [];

    /// <summary>
    /// Stands in the defender's log at once. The same duel may be told again. Only who could have been offered the defender brings points,
    /// or new accounts could lift whom they like in the highest classes.
    /// </summary>
    /// <param name="time">When it began; names the attacker's duel for ever.</param>
    public void Begin(string attacker, string defender, long time, int bet)
    {
        int league = standings.CanMeet(attacker, defender) ? standings.Now.Number : NoLeague;
        file.Run($"DELETE FROM duels WHERE notedAt <= {clock.Now() - Life}");
        file.Run($"""
            INSERT OR IGNORE INTO duels (attacker, time, defender, league, bet, notedAt)
            SELECT {attacker}, {time}, {defender}, {league}, {Math.Clamp(bet, 1, PvpOtherUserDataLog.MaxBetCount)}, {clock.Now()}
            WHERE NOT EXISTS (SELECT 1 FROM duels WHERE attacker = {attacker} LIMIT 1 OFFSET {MostNoted - 1})
            """);
        news[defender] = news.GetValueOrDefault(defender) + 1;
        if (news[defender] == MostNews)
            ForgetDefences(defender);
        // What stands in a player's log has its limit there, or whoever has lost could push that out.
        file.Run($"""
            DELETE FROM duels WHERE attacker = {attacker} AND defender NOT IN (SELECT id FROM players) AND time <=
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

    /// <summary>For the defender, who counts the points.</summary>
    public List<PvpOtherUserDataLog> ListAttacks(string defender)
    {
        if (news.ContainsKey(defender))
            ForgetDefences(defender);
        file.Run($"UPDATE duels SET isSeen = 1 WHERE defender = {defender} AND NOT isSeen");
        // A crowd can fill the log with hundreds of attacks, and to find out about an attacker takes longer than all else.
        var attackers = new Dictionary<string, PvpOtherUserDataLog?>();
        return [.. file.List(
            $"""
            SELECT attacker, time, league, bet, notedAt, result FROM duels
            WHERE defender = {defender} AND notedAt > {clock.Now() - Life} ORDER BY notedAt DESC, rowid DESC
            """,
            row =>
            {
                string id = row.GetString(0);
                if (!attackers.TryGetValue(id, out var attacker))
                    attackers.Add(id, attacker = duelists.Fill(new PvpOtherUserDataLog(), id, defender));
                if (attacker?.Copy() is not { } attack)
                    return null;
                attack.Date = row.GetInt64(1);
                attack.UpdateToken = row.GetInt32(2);
                attack.RawBetCnt = row.GetInt32(3);
                attack.UpdateDate = row.GetInt64(4);
                attack.DeleteDate = attack.UpdateDate + Life;
                attack.ResultOppponent = (PvpResultType)row.GetInt32(5);
                return attack;
            }).OfType<PvpOtherUserDataLog>()];
    }

    /// <summary>
    /// Of too many the older ones go of whoever has attacked most; those that attackers have won are counted apart, and so are those of
    /// friends, and of accounts less than a day old, a hundred of which anybody can have. Far more stay of those that bring the defender
    /// points, until the defender's game has heard of them: a crowd that attacks takes no points away.
    /// </summary>
    void ForgetDefences(string defender)
    {
        news.Remove(defender);
        file.Run($"""
            DELETE FROM duels WHERE defender = {defender} AND rowid NOT IN
            (SELECT rowid FROM
            (SELECT rowid, points, turn, row_number() OVER
            (PARTITION BY isFriend, isNewcomer, isWon, points > 0 ORDER BY turn, points DESC, notedAt DESC, rowid DESC) AS place FROM
            (SELECT *, row_number() OVER (PARTITION BY attacker, isWon ORDER BY points DESC, notedAt DESC, rowid DESC) AS turn FROM
            (SELECT duels.rowid, attacker, notedAt,
            friend IS NOT NULL AS isFriend, created > {clock.Now() - Day} AS isNewcomer, result = {PvpResultType.Win} AS isWon,
            (NOT isSeen AND league = {standings.Now.Number}) * bet *
            CASE result WHEN {PvpResultType.Win} THEN 0 WHEN {PvpResultType.Draw} THEN 1 ELSE {WinPoints} END AS points
            FROM duels JOIN players ON id = attacker LEFT JOIN friends ON player = defender AND friend = attacker WHERE defender = {defender})))
            WHERE turn <= {MostRematches} AND place <= iif(points > 0, {MostUnheard}, {MostEntries}))
            """);
    }
}
