namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Desktop;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>A player goes to and fro between the servers inside the game and others.</summary>
[Collection("game")]
public sealed class ServerFolderTests : IDisposable
{
    readonly TemporaryFolder home = new(), served = new();
    readonly (string Id, string Password) known;
    ServerPorts ports;
    Uri address = null!;

    public ServerFolderTests()
    {
        using (var server = new ServerTalk(folder: served.Path))
            known = server.CreatePlayer();
        ports = FreePort.Open(port =>
        {
            address = new($"http://127.0.0.1:{port}");
            return new ServerPorts(served.Path, port);
        });
        _ = Task.Run(ports.Run);
    }

    public void Dispose()
    {
        ports.Dispose();
        home.Dispose();
        served.Dispose();
    }

    [Fact]
    public void An_account_stays_with_its_server()
    {
        Play(null, "", "123456789");
        Play(address, "", known.Id);
        Play(null, "123456789", "123456789");
        Play(address, known.Id, known.Id);
    }

    /// <summary>Games used to keep the account of any server there.</summary>
    [Fact]
    public void A_player_whom_the_server_knows_goes_on_with_the_usual_folder()
    {
        Play(null, "", known.Id);
        Play(address, known.Id, known.Id);
    }

    /// <summary>Only the server can tell whose files these are.</summary>
    [Fact]
    public void Without_an_answer_nothing_begins_anew()
    {
        Play(null, "", known.Id);
        var nobody = new Uri("http://127.0.0.1:1");
        Assert.Contains($"{nobody}", Assert.Throws<IOException>(() => Play(nobody, known.Id, known.Id)).Message);
        Assert.False(Directory.Exists(Path.Combine(home.Path, "servers")));
    }

    [Fact]
    public void Another_server_at_the_same_address_locks_nobody_out()
    {
        Play(address, "", known.Id);
        using var others = new TemporaryFolder();
        string stranger;
        using (var server = new ServerTalk(folder: others.Path))
            stranger = server.CreatePlayer().Id;
        Replace(others.Path);
        Play(address, "", stranger);
        Replace(served.Path);
        Play(address, known.Id, known.Id);

        void Replace(string folder)
        {
            ports.Dispose();
            ports = new(folder, address.Port);
            _ = Task.Run(ports.Run);
        }
    }

    /// <param name="server">Null for those inside the game.</param>
    void Play(Uri? server, string foundId, string newId)
    {
        using var game = new RunningGame();
        try
        {
            if (server == null)
                GameStart.Prepare(home.Path);
            else
                ServerFolder.Prepare(home.Path, server);
            Assert.False(game.HasBeenStuck, "The game has waited for its own first frame.");
            Assert.Equal(foundId, DataStore.User.GetId());
            DataStore.User.SetId(newId);
            DataStore.User.SetPassWord(known.Password);
        }
        finally
        {
            Storage.Close();
        }
    }
}
