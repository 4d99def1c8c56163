/*
 * Runs the game's own network code against a real server on a local port. The constructor opens
 * the server on a free port with a temporary folder, UseServers points the game's web calls there,
 * and Play wraps a started game around the steps of one player. Games in one test share the server
 * and its folder, so what one of them sends can be found by the next. Sessions follow one another,
 * because the game's clients are reached through static classes.
 */
namespace Tessaron.Tests;

using System.Net.Sockets;
using System.Text;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>
/// The tests of one collection don't run side by side, which they must not do while they share the
/// game's static state.
/// </summary>
[Collection("game")]
public sealed class ServerPortsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    ServerPorts ports;
    /// <summary>
    /// Kept so that a second server can be opened where the first one was.
    /// </summary>
    int port;

    public ServerPortsTests()
    {
        // The port is noted on each try, so that after a taken one the field holds the port that
        // did open.
        ports = FreePort.Open(free => new ServerPorts(folder.Path, port = free));
        // Not awaited, because the tests go on while the server runs.
        _ = ports.Run();
    }

    public void Dispose()
    {
        // The token is static and would otherwise go along into the next test.
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        // The server goes before its folder, since it works with files in there.
        ports.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Two_games_become_friends_and_an_account_moves_between_them()
    {
        (string Id, string Password) anna = ("", ""), ben = ("", "");
        // Ids, passwords and the transfer id are kept outside the games, as each Play ends its
        // game before the next one starts.
        string transfer = "";
        Play(player => anna = player.Register("Anna"));
        Play(player =>
        {
            // Ben comes second because his request needs Anna's id. He must also upload his data
            // and verify the transfer before his game ends, or the third game would have nothing
            // to take over.
            ben = player.Register("Ben");
            player.Tell((done, fail) => FriendRestClient.SendFriendRequest(anna.Id, done, fail));
            player.Tell((done, fail) => UserRestClient.UploadSaveData(done, fail, false));
            transfer = player.Ask<string>(UserRestClient.CreateTransferId);
            player.Tell((done, fail) => UserRestClient.VerifyTransferId(transfer, done, fail));
        });
        Play(player =>
        {
            player.LogIn(anna);
            player.Tell((done, fail) => FriendRestClient.AcceptFriendRequest(ben.Id, done, fail));
            // Still logged in as Anna, the third game takes over Ben's account. MigrateData
            // answers with a password, which together with Ben's old id makes the new login.
            player.LogIn((ben.Id, player.Ask<string>((done, fail) => UserRestClient.MigrateData(ben.Id, transfer, done, fail))));
            var backup = player.Ask<SaveData>(UserRestClient.DownloadSaveData);
            Assert.True(DataStore.OverWrite(backup.Data, backup.MD5));
            // This game never registered a Ben, so his name can only have come with the backup.
            Assert.Equal("Ben", DataStore.User.GetUserName());
            Assert.Contains(player.Ask<(int, List<UserData> Friends)>((done, fail) => FriendRestClient.GetFriendList(done, fail, false)).Friends, friend => friend.UserName == "Anna");
        });
    }

    /// <summary>Else whoever has just won a duel would be led back to the title, and the duel be lost.</summary>
    [Fact]
    public void Players_can_ask_again_when_the_server_starts_anew()
    {
        using var game = new StartedGame();
        UseServers();
        ports.Dispose();
        string heard = "";
        AppRestClient.GetServerTime(_ => heard = "time", code => heard = $"error {code}", false);
        // Waiting for the dialog makes sure that the call has failed before there is a server
        // again. Otherwise it could succeed without anybody asking again.
        Await(() => Scene.Find<StandardCommonDialog>() != null);
        // The same folder and port, so that the repeated call finds the server at the address it
        // already has. Dispose then closes this one.
        ports = new(folder.Path, port);
        Scene.Find<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
        Await(() => heard != "");
        Assert.Equal("time", heard);

        // Lets the game go on between looks at the condition, as answers and dialogs come up only
        // while it runs.
        void Await(Func<bool> condition) => game.RunUntil(() =>
        {
            Thread.Sleep(10);
            return condition();
        });
    }

    /// <summary>It may have been killed in the middle of a call.</summary>
    [Fact]
    public void A_game_that_stalls_holds_up_nobody()
    {
        using var stalled = new TcpClient("127.0.0.1", port);
        // The header promises 3000 bytes and only one follows, so the server is left waiting for
        // the rest. The connection stays open until the end of the test, while Anna registers.
        stalled.GetStream().Write(Encoding.ASCII.GetBytes("POST /prod/login HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 3000\r\n\r\n{"));
        Play(player => player.Register("Anna"));
    }

    /// <summary>With a folder of its own.</summary>
    void Play(Action<ServerPlayer> play)
    {
        using var game = new StartedGame();
        UseServers();
        Template.Find("weapons/Store").Create();
        play(new(game));
    }

    void UseServers() => Web.Use(new SharedServers(new($"http://127.0.0.1:{port}")));
}
