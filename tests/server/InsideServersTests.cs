/*
 * Checks which tables the servers list in their manifest and with what versions, and that they
 * still work while the main thread is blocked or the game loop has stopped. The table tests write
 * their files through TestTables and then read the manifest with ListTables, which goes through
 * the game's own client. New InsideServers on the same folder play a restart, and deleting
 * server.db first makes them forget.
 */
namespace Tessaron.Tests;

using System.Net;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;

[Collection("game")]
public sealed class InsideServersTests : IDisposable
{
    /// <summary>
    /// A header and one row with a number as its id. The tests add a row to change a table, or
    /// write a word as the id to break one.
    /// </summary>
    const string Table = "Id\n1\n";

    readonly StartedGame game = new();
    readonly TestTables tables = new();

    public void Dispose()
    {
        tables.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_table_gets_a_new_version_when_it_changes_and_only_then()
    {
        tables.Write("Item", Table);
        tables.Write("Weapon", Table);
        var first = ListTables();
        Assert.Equal(["Item", "Weapon"], first.Keys);
        // Nothing has changed but the servers, so equal versions here show that they outlast a
        // restart.
        Web.Use(new InsideServers(game.Files.Path));
        Assert.Equal(first, ListTables());

        tables.Write("Item", Table + "2\n");
        var second = ListTables();
        Assert.True(second["Item"] > first["Item"]);
        Assert.Equal(first["Weapon"], second["Weapon"]);
    }

    /// <summary>Else players would keep old tables for ever.</summary>
    [Fact]
    public void Versions_rise_even_when_the_servers_have_forgotten_them()
    {
        tables.Write("Item", Table);
        var first = ListTables();
        game.Run(60 * 60);
        // The pattern also catches files whose names go on after server.db, where SQLite can keep
        // changes that are not yet in the main file.
        foreach (string file in Directory.GetFiles(game.Files.Path, "server.db*"))
            File.Delete(file);
        Web.Use(new InsideServers(game.Files.Path));
        Assert.True(ListTables()["Item"] > first["Item"]);
    }

    [Fact]
    public void A_table_with_a_mistake_is_held_back()
    {
        tables.Write("Item", Table);
        tables.Write("Weapon", "Id\nten\n");
        tables.Write("Nonsense", Table);
        // One error is for the id that is no number and one for the table name Nonsense. Neither
        // keeps Item from being listed.
        Assert.Equal(["Item"], ListTables().Keys);
        Assert.Equal(2, Log.ErrorCount);
    }

    /// <summary>Tools do that. If the servers needed the main thread meanwhile, both would wait for ever.</summary>
    [Fact]
    public void The_main_thread_can_wait_for_answers()
    {
        // The runner has put a context of its own here, in which nothing waits for this thread.
        MainThread.Adopt();
        using var folder = new TemporaryFolder();
        // The requests go straight to the handler and not through the game's client, so the ApiKey
        // header has to be set by hand.
        using var servers = new HttpMessageInvoker(new InsideServers(folder.Path));
        foreach (string address in new[] { $"{ServerConfig.GetInvokeUrl(ServerConfig.InvokeUrlKind.Main)}/manifest", $"{ServerConfig.CloudFrontUrl}/prod/html/en/help/about_pvp_02.html" })
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, address) { Headers = { { "ApiKey", ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main) } } };
            // WaitFor blocks this very thread. After eight seconds it gives null, so a deadlock
            // ends as a failed comparison and not as a test that hangs.
            Assert.Equal(HttpStatusCode.OK, WaitFor(servers.SendAsync(request, default)));
        }

        // Later on, the StuckRunner would do the main thread's work.
        static HttpStatusCode? WaitFor(Task<HttpResponseMessage> answer) => answer.Wait(TimeSpan.FromSeconds(8)) ? answer.Result.StatusCode : null;
    }

    /// <summary>Players close the window at any moment.</summary>
    [Fact]
    public void They_can_still_answer_when_the_game_has_ended()
    {
        using var folder = new TemporaryFolder();
        using var servers = new InsideServers(folder.Path);
        // The loop is stopped before the servers open, and the test passes if Open doesn't throw.
        // The loop runs again before Dispose ends the game.
        GameLoop.Stop();
        servers.Open();
        GameLoop.Start(new HeadlessHost());
    }

    /// <summary>
    /// The answer arrives while RunUntil lets the game run. No failure callback is given, so a
    /// failed request leaves the manifest null. A name listed twice would make ToDictionary throw.
    /// </summary>
    Dictionary<string, int> ListTables()
    {
        Manifest? manifest = null;
        AppRestClient.GetManifest(answer => manifest = answer, null);
        game.RunUntil(() => manifest != null);
        return manifest!.MasterDatas.ToDictionary(table => table.Name, table => table.Version);
    }
}
