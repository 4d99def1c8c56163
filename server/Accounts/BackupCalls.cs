namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Keeps the players' own files, so that they can move to another device.</summary>
sealed class BackupCalls(ServerFile file, Logins logins, TimeProvider clock)
{
    const int Kept = 5;

    public void AddTo(CallTable calls)
    {
        // A developer may do so for a player. That isn't how the player hears of a new week.
        calls.Add("POST /users/savedata/upload", CallTable.Caller.AnyToken, Keep);
        calls.Add("GET /users/savedata/download", CallTable.Caller.AnyToken, call => GiveLast(FindPlayer(call)));
    }

    /// <summary>The newest first. Each is known by a second of its own.</summary>
    public List<DebugBackUpData> List(string player)
    {
        long earliest = long.MaxValue;
        return file.List($"SELECT time, digest, contents FROM backups WHERE player = {player} ORDER BY id DESC", row => new DebugBackUpData
        {
            Key = KeyOf(earliest = Math.Min(row.GetInt64(0), earliest - 1)), MD5 = row.GetString(1), SaveData = row.GetString(2),
        });
    }

    string FindPlayer(ServerCall call) => logins.FindPlayer(call.Token) ?? throw Refusal.TokenRunOut;

    string KeyOf(long time) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time), clock.LocalTimeZone).ToString("yyMMddHHmmss", CultureInfo.InvariantCulture) + ".bin";

    JsonMap Keep(ServerCall call)
    {
        string player = FindPlayer(call), contents = call.Text("savedata"), digest = call.Text("md5");
        if (Digest.Md5(contents) != digest)
            throw Refusal.Unreadable;
        // The same one may have been sent again.
        file.Run($"DELETE FROM backups WHERE player = {player} AND digest = {digest}");
        file.Run($"INSERT INTO backups (player, digest, time, contents) VALUES ({player}, {digest}, {clock.Now()}, {contents})");
        file.Run($"""
            DELETE FROM backups WHERE player = {player} AND id NOT IN
            (SELECT id FROM backups WHERE player = {player} ORDER BY id DESC LIMIT {Kept})
            """);
        return [];
    }

    /// <summary>It takes the place of all that the game knows, also of a new week. So the next login tells of that again.</summary>
    JsonMap GiveLast(string player) => file.List(
        $"SELECT contents, digest FROM backups WHERE player = {player} ORDER BY id DESC LIMIT 1",
        row => new JsonMap { ["savedata"] = row.GetString(0), ["etag"] = row.GetString(1) }).FirstOrDefault() ?? throw Refusal.Nobody;
}
