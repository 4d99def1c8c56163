namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

[Collection("game")]
public sealed class ServerPortsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly ServerPorts ports;
    int port;

    public ServerPortsTests()
    {
        ports = FreePort.Open(free => new ServerPorts(folder.Path, port = free));
        _ = ports.Run();
    }

    public void Dispose()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        ports.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Two_games_become_friends_and_an_account_moves_between_them()
    {
        (string Id, string Password) anna = ("", ""), ben = ("", "");
        string transfer = "";
        Play(player => anna = player.Register("Anna"));
        Play(player =>
        {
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
            player.LogIn((ben.Id, player.Ask<string>((done, fail) => UserRestClient.MigrateData(ben.Id, transfer, done, fail))));
            var backup = player.Ask<SaveData>(UserRestClient.DownloadSaveData);
            Assert.True(DataStore.OverWrite(backup.Data, backup.MD5));
            Assert.Equal("Ben", DataStore.User.GetUserName());
            Assert.Contains(player.Ask<(int, List<UserData> Friends)>((done, fail) => FriendRestClient.GetFriendList(done, fail, false)).Friends, friend => friend.UserName == "Anna");
        });
    }

    /// <summary>With a folder of its own.</summary>
    void Play(Action<ServerPlayer> play)
    {
        using var game = new StartedGame();
        Web.Use(ServerPorts.CallsTo(new($"http://127.0.0.1:{port}")));
        Template.Find("weapons/Store").Create();
        play(new(game));
    }
}
