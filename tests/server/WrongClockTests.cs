/*
 * Moves the server's clock a year ahead, lets a player act there, moves it back by the same amount
 * and checks that the player can go on in the present. Each test logs in again after the jump
 * ahead or back, and sends the newest token with its later calls.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>The machine believes for an hour that it is next year. Afterwards nobody has to wait for that year.</summary>
[Collection("game")]
public sealed class WrongClockTests : IDisposable
{
    const int NextYear = 365;

    readonly TemporaryFolder folder = new();
    readonly ServerTalk server;

    public WrongClockTests() => server = new(folder: folder.Path);

    public void Dispose()
    {
        // The server was started on this folder, so it ends before the folder is removed.
        server.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Leagues_go_on()
    {
        var player = server.CreatePlayer();
        string token = LogIn(player);
        Enter("Silver");
        server.Clock.Wait(NextYear);
        token = LogIn(player);
        Enter("Gold3");
        server.Clock.Wait(-NextYear);
        // The game takes another number for the end of a league, with another class and gifts.
        Assert.Equal(("Gold3", 2926L), Own());
        Enter("Gold2");
        // Unlike Enter this sends rf as false: the class must still change to Gold1 while pv stays
        // as it was.
        server.Get("POST /pvp/users/update", new JsonMap { ["pc"] = "Gold1", ["pp"] = 7, ["rf"] = false, ["dm"] = false }, token);
        Assert.Equal(("Gold1", 2926L), Own());

        // Captures the variable token, not its value, so calls after the second login use the new
        // token.
        void Enter(string pvpClass) => server.Get("POST /pvp/users/update", new JsonMap { ["pc"] = pvpClass, ["pp"] = 7, ["rf"] = true, ["dm"] = false }, token);

        (object?, object?) Own() => server.Get("POST /pvp/users", new JsonMap(), token) is var own ? (own["ct"], own["pv"]) : default;
    }

    [Fact]
    public void Free_draws_letters_and_neighbours_come()
    {
        server.Clock.Wait(NextYear);
        var player = server.CreatePlayer();
        string token = LogIn(player);
        server.Get("POST /friends/init", null, token);
        server.Get("POST /users/freegacha", null, token);
        server.Get("POST /friends/requests/send", new JsonMap { ["fid"] = "100000777" }, token);
        server.Clock.Wait(-NextYear);
        token = LogIn(player);
        // The draw made a year ahead must leave no wait. The numbers are compared as boxed
        // objects, so the L is needed: an int 0 would not equal a long 0.
        Assert.Equal(0L, server.Get("GET /users/freegacha", null, token)["rt"]);
        Assert.NotEmpty((List<object?>)server.Get("GET /users/messages/list", null, token)["mbox"]!);
        Assert.Equal(1L, server.Get("GET /friends/count", null, token)["count"]);
        server.Get("POST /users/freegacha", null, token);
        // A draw in the present does start the wait again, at the full 12 * 3600 = 43200.
        Assert.Equal(12 * 3600L, server.Get("GET /users/freegacha", null, token)["rt"]);
    }

    string LogIn((string Id, string Password) player) => (string)server.LogIn(player)["token"]!;
}
