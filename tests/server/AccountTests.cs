/*
 * Checks logins, tokens, backups, moves between devices, deletion and damaged files by sending
 * calls to a server through ServerTalk. xUnit makes a new instance of the class for each test, so
 * a test has its own server until Dispose ends it. The usual path is to create a player, log in
 * for a token, move the server's clock by days and compare the replies. Ask gives a JsonMap or a
 * refusal as text, such as "401 10005", so both can be compared. LogIn shortens a login to its day
 * count and week flag.
 */
namespace Tessaron.Tests;

using Microsoft.Data.Sqlite;
using Tessaron.Engine;

/// <summary>
/// Classes in one xUnit collection don't run at the same time, and the duel tests belong to this
/// one too.
/// </summary>
[Collection("game")]
public sealed class AccountTests : IDisposable
{
    readonly ServerTalk server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Counted from the start, the logins fall on days 0, 6, 7, 6, 371, 6 and 7. The count grows by
    /// one for a new day with a login, not for the days between, and a clock that is put back adds
    /// nothing.
    /// </summary>
    [Fact]
    public void A_login_counts_days_and_tells_of_each_new_week()
    {
        var player = server.CreatePlayer();
        string token = "";
        Assert.Matches("^[1-9][0-9]{8}$", player.Id);
        Assert.Equal("1 True", Come());
        // The answer got lost.
        Assert.Equal("1 True", Come());
        // This call with the new token shows that the login's answer has arrived, so the next
        // login gives "1 False" and no longer "1 True".
        server.Get("POST /users/update/rank", new JsonMap { ["value"] = 4 }, token);
        Assert.Equal("1 False", Come());

        server.Clock.Wait(6);
        Assert.Equal("2 False", Come());
        server.Clock.Wait(1);
        Assert.Equal("3 True", Come());
        server.Clock.Wait(-1);
        Assert.Equal("3 True", Come());
        server.Get("POST /users/update/rank", new JsonMap { ["value"] = 5 }, token);

        // The clock was a year ahead.
        server.Clock.Wait(365);
        Come();
        server.Clock.Wait(-365);
        Assert.Equal("4 True", Come());
        // The count must go on from day 6, where the clock is again. If day 371 stayed the last
        // one, no login would count for a year.
        server.Clock.Wait(1);
        Assert.Equal("5 True", Come());

        // Each login puts its token into the test's variable, so later calls go out with the
        // newest one.
        string Come() => LogIn(player, out token);
    }

    [Fact]
    public void Tokens_run_out_and_strangers_get_none()
    {
        var player = server.CreatePlayer();
        Assert.Equal("401 10005", server.Ask("POST /login", new JsonMap { ["id"] = player.Id, ["passwd"] = "guess", ["rank"] = 1, ["cp"] = 1 }));
        LogIn(player, out string first);
        // The clock counts in days: when both tokens are tried, the first is 0.6 days old and the
        // second 0.2.
        server.Clock.Wait(0.4);
        LogIn(player, out string second);
        server.Clock.Wait(0.2);
        Assert.Equal("401 10001", Rename(first));
        Assert.IsType<JsonMap>(Rename(second));
        Assert.Equal("401 10001", Rename(""));

        object Rename(string token) => server.Ask("POST /users/update/name", new JsonMap { ["value"] = "Fuji" }, token);
    }

    [Fact]
    public void The_last_backup_comes_back_and_a_damaged_one_is_refused()
    {
        LogIn(server.CreatePlayer(), out string token);
        Assert.Equal("404 40400", server.Ask("GET /users/savedata/download", null, token));
        for (int i = 0; i < 7; i++)
            server.Get("POST /users/savedata/upload", new JsonMap { ["savedata"] = $"{i}", ["md5"] = Digest.Md5($"{i}") }, token);
        // The digest is that of "9" and the text is "8", so the upload is refused, and the backup
        // "6" from the loop must stay as it was.
        Assert.Equal("400 40001", server.Ask("POST /users/savedata/upload", new JsonMap { ["savedata"] = "8", ["md5"] = Digest.Md5("9") }, token));
        var last = server.Get("GET /users/savedata/download", null, token);
        Assert.Equal(("6", Digest.Md5("6")), (last["savedata"], last["etag"]));
    }

    /// <summary>
    /// A move goes through create and verify with the old device's token, then transfer, which
    /// gives a new password, and ends with complete or cancel. The last three need no token, only
    /// the ids of the player and the transfer.
    /// </summary>
    [Fact]
    public void An_account_moves_to_another_device()
    {
        var old = server.CreatePlayer();
        LogIn(old, out string token);
        string id = CreateTransfer();
        // The id isn't verified yet, so it is refused with the same code as an unknown one.
        Assert.Equal("404 40402", Move("transfer", id));
        server.Get("POST /users/migrations/verify", new JsonMap { ["tid"] = id }, token);

        // The first answer gets lost; then the player thinks better of it.
        Move("transfer", id);
        // Only the password of the second answer is used, as the first never reached the device.
        // Until the move ends, it works beside the old one.
        var next = (old.Id, (string)((JsonMap)Move("transfer", id))["passwd"]!);
        LogIn(next, out _);
        LogIn(old, out _);
        // Cancel must succeed twice, like complete below, since the answer to either may get lost.
        // Afterwards the new password is refused.
        Assert.IsType<JsonMap>(Move("cancel", id));
        Assert.IsType<JsonMap>(Move("cancel", id));
        Assert.Equal("401 10005", TryLogIn(next));

        id = CreateTransfer();
        server.Get("POST /users/migrations/verify", new JsonMap { ["tid"] = id }, token);
        next = (old.Id, (string)((JsonMap)Move("transfer", id))["passwd"]!);
        Assert.IsType<JsonMap>(Move("complete", id));
        Assert.IsType<JsonMap>(Move("complete", id));
        Assert.Equal("401 10005", TryLogIn(old));
        LogIn(next, out token);
        // This makes the old device forget everything, and only this.
        Assert.Equal("404 40406", Move("cancel", id));
        // An unknown id is cancelled without an error, so 40406 tells of a completed move, and it
        // must still do so after the account is deleted.
        Assert.IsType<JsonMap>(Move("cancel", "WRONGONE"));
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, token);
        Assert.Equal("404 40406", Move("cancel", id));

        string CreateTransfer() => (string)server.Get("POST /users/migrations/create", null, token)["tid"]!;

        object Move(string step, string transfer) => server.Ask($"POST /users/migrations/{step}", new JsonMap { ["id"] = old.Id, ["tid"] = transfer });
    }

    [Theory]
    [InlineData("complete")]
    [InlineData("cancel")]
    public void Only_one_device_stays_logged_in_after_a_move(string end)
    {
        var old = server.CreatePlayer();
        LogIn(old, out string token);
        var move = server.Get("POST /users/migrations/create", null, token);
        // The reply to create already holds the transfer id, so with the player's id added the
        // same map serves as body for the later calls.
        move["id"] = old.Id;
        server.Get("POST /users/migrations/verify", move, token);
        LogIn((old.Id, (string)server.Get("POST /users/migrations/transfer", move)["passwd"]!), out string next);
        LogIn(old, out token);
        server.Get($"POST /users/migrations/{end}", move);
        // Both devices are logged in until the move ends. Complete keeps the new one and cancel
        // the old one; the other's token stops working though no time has passed.
        var (stays, goes) = end == "complete" ? (next, token) : (token, next);
        Assert.Equal("401 10001", server.Ask("GET /friends/limit", null, goes));
        Assert.IsType<JsonMap>(server.Ask("GET /friends/limit", null, stays));
    }

    /// <summary>What the game had heard of the week is overwritten by the backup.</summary>
    [Fact]
    public void A_new_week_is_told_again_after_a_backup_came_back()
    {
        var player = server.CreatePlayer();
        LogIn(player, out string token);
        server.Get("POST /users/savedata/upload", new JsonMap { ["savedata"] = "all", ["md5"] = Digest.Md5("all") }, token);
        server.Clock.Wait(7);
        Assert.Equal("2 True", LogIn(player, out token));
        // Another call with this token would mark the week as heard. After a download the flag
        // must stay True.
        server.Get("GET /users/savedata/download", null, token);
        Assert.Equal("2 True", LogIn(player, out _));
    }

    /// <summary>They log in as the player.</summary>
    [Fact]
    public void A_backup_that_developers_send_leaves_the_new_week_to_the_player()
    {
        var player = server.CreatePlayer();
        LogIn(player, out _);
        server.Clock.Wait(7);
        LogIn(player, out string token);
        // The upload carries a valid token, yet it is no sign that the game has heard of the week.
        // The call to /friends/limit below is one.
        server.Get("POST /users/savedata/upload", new JsonMap { ["savedata"] = "all", ["md5"] = Digest.Md5("all") }, token);
        Assert.Equal("2 True", LogIn(player, out token));
        server.Get("GET /friends/limit", null, token);
        Assert.Equal("2 False", LogIn(player, out _));
    }

    [Fact]
    public void Strangers_use_up_no_transfer_id_and_it_can_be_written_as_one_likes()
    {
        var player = server.CreatePlayer();
        LogIn(player, out string token);
        var id = server.Get("POST /users/migrations/create", null, token);
        server.Get("POST /users/migrations/verify", id, token);
        for (int i = 0; i < 20; i++)
            Assert.Equal("404 40402", Transfer($"GUESS{i}"));
        // An id ABCDEFGH would be sent as " abcd efgh" with a tab at the end, so neither case nor
        // blanks may matter.
        string written = ((string)id["tid"]!).ToLowerInvariant();
        Assert.IsType<JsonMap>(Transfer($" {written[..4]} {written[4..]}\t"));

        object Transfer(string transfer) => server.Ask("POST /users/migrations/transfer", new JsonMap { ["id"] = player.Id, ["tid"] = transfer });
    }

    [Fact]
    public void A_deleted_player_is_gone_for_good()
    {
        var player = server.CreatePlayer();
        LogIn(player, out string token);
        // The state is ABORTED while the account exists and SUCCEEDED once it is deleted. A second
        // deletion with the same token changes nothing about that.
        Assert.Equal("ABORTED", State());
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, token);
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, token);
        Assert.Equal("SUCCEEDED", State());
        Assert.Equal("401 10005", TryLogIn(player));
        Assert.Equal("401 10001", server.Ask("GET /users/savedata/download", null, token));
        // Not even a damaged file brings anybody back.
        server.Restart(() => File.WriteAllText(server.File, "Nonsense. " + new string(' ', 5000)));
        Assert.Equal("401 10005", TryLogIn(player));

        object? State() => server.Get("POST /account/state", new JsonMap { ["uid"] = player.Id, ["did"] = "default" })["status"];
    }

    [Fact]
    public void A_damaged_file_is_replaced_by_the_days_copy()
    {
        // The first call after the restart falls on a new day and keeps a copy that has the first
        // player in it, while the second is created only afterwards. The deleted one must stay
        // deleted, whatever the copy says.
        var (first, deleted) = (server.CreatePlayer(), server.CreatePlayer());
        LogIn(first, out _);
        server.Clock.Wait(1);
        server.Restart();
        LogIn(deleted, out string lastToken);
        server.Get("POST /account/delete", new JsonMap { ["did"] = "default" }, lastToken);
        var second = server.CreatePlayer();
        server.Restart(() => File.WriteAllText(server.File, "Nonsense. " + new string(' ', 5000)));
        Assert.Equal("2 True", LogIn(first, out _));
        Assert.Equal("401 10005", TryLogIn(deleted));
        // Whoever isn't in the copy can still go on.
        LogIn(second, out string token);
        Assert.IsType<JsonMap>(server.Ask("POST /users/update/name", new JsonMap { ["value"] = "Fuji" }, token));
        // Numbers in replies are long, and a boxed int 30 would not be equal to one.
        Assert.Equal(30L, server.Get("GET /friends/limit", null, token)["count"]);
    }

    /// <summary>Whatever lies in the way: who is known stays known.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("", true)]
    [InlineData("-wal", true)]
    [InlineData(".copy", true)]
    [InlineData(".copy.new", true)]
    public void A_missing_file_or_a_folder_in_its_place_locks_nobody_out(string place, bool isFolder)
    {
        var player = server.CreatePlayer();
        LogIn(player, out _);
        server.Clock.Wait(1);
        server.Restart();
        // The first call of a day keeps a copy.
        server.CreatePlayer();
        server.Restart(() =>
        {
            // File.Delete doesn't throw when there is no such file. The folder gets another one
            // inside, because a plain Directory.Delete fails on a folder that isn't empty.
            File.Delete(server.File + place);
            if (isFolder)
                Directory.CreateDirectory(Path.Combine(server.File + place, "folder"));
        });
        server.Clock.Wait(1);
        // A player made anew would be at 1, so the 2 shows that the first day's login is still
        // known.
        Assert.Equal("2 True", LogIn(player, out _));
    }

    /// <summary>Else a damaged file could cost weeks.</summary>
    [Fact]
    public void Each_day_has_its_copy_though_the_server_runs_on()
    {
        server.CreatePlayer();
        server.Clock.Wait(1);
        server.CreatePlayer();
        Assert.Equal(server.Clock.Time.UtcDateTime.Date, File.GetLastWriteTimeUtc(server.File + ".copy").Date);
    }

    /// <summary>Each time would take seconds on a disk with hardly any room. Until the next start the servers can do without it.</summary>
    [Fact]
    public void A_copy_that_cant_be_kept_is_tried_only_once()
    {
        string copy = server.File + ".copy";
        var player = server.CreatePlayer();
        LogIn(player, out string token);
        File.Delete(copy);
        // A folder stands where the new copy would be written, so the attempt during the deletion
        // fails. With the folder gone a later call could succeed, but the copy must stay missing
        // until the restart.
        Directory.CreateDirectory(copy + ".new");
        server.Get("POST /account/delete", null, token);
        Directory.Delete(copy + ".new");
        player = server.CreatePlayer();
        Assert.False(File.Exists(copy));
        server.Restart();
        LogIn(player, out _);
        Assert.True(File.Exists(copy));
    }

    /// <summary>Its target may lie on a disk that isn't there.</summary>
    [Fact]
    public void A_link_that_leads_nowhere_locks_nobody_out()
    {
        var player = server.CreatePlayer();
        server.Restart(() =>
        {
            // The link leads to itself, so it can't be opened. The file has to go first, since no
            // link can be made where a file is.
            File.Delete(server.File);
            File.CreateSymbolicLink(server.File, server.File);
        });
        Assert.Equal("1 True", LogIn(player, out _));
    }

    /// <summary>The copy of the day takes its place in the middle of a call.</summary>
    [Fact]
    public void A_file_that_breaks_while_it_is_used_costs_no_call()
    {
        var player = server.CreatePlayer();
        LogIn(player, out _);
        server.Clock.Wait(1);
        server.Restart();
        LogIn(player, out _);
        // Somebody else's change makes the server read anew.
        using (var other = new SqliteConnection($"Data Source={server.File};Pooling=False"))
        {
            // Without pooling the connection really closes at the end of the block and holds no
            // file while the bytes are overwritten.
            other.Open();
            using var command = other.CreateCommand();
            command.CommandText = "CREATE TABLE others (id)";
            command.ExecuteNonQuery();
        }
        // Both files keep their length but lose their content. The server still has them open,
        // hence FileShare.ReadWrite, and FileMode.Open would throw if the "-wal" file weren't
        // there.
        foreach (string name in new[] { server.File, server.File + "-wal" })
            using (var file = new FileStream(name, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
                file.Write(Enumerable.Repeat((byte)7, (int)file.Length).ToArray());
        for (int i = 0; i < 3; i++)
            Assert.Equal("2 True", LogIn(player, out _));
        Assert.True(File.Exists(server.File + ".damaged"));
    }

    /// <summary>
    /// Gives "2 True", for example, on the second day with a login while a new week is still to be
    /// told.
    /// </summary>
    string LogIn((string, string) player, out string token)
    {
        var reply = server.LogIn(player);
        token = (string)reply["token"]!;
        return $"{reply["lcnt"]} {reply["rw"]}";
    }

    /// <summary>
    /// Goes through Ask, so a refusal comes back as text that the test can compare.
    /// </summary>
    object TryLogIn((string Id, string Password) player) =>
        server.Ask("POST /login", new JsonMap { ["id"] = player.Id, ["passwd"] = player.Password, ["rank"] = 1, ["cp"] = 1 });
}
