namespace Tessaron.Tests;

using System.IO.Pipelines;
using Tessaron.Engine;
using Tessaron.Server;

public sealed class JsonServerTests
{
    /// <summary>However many names they make up.</summary>
    [Fact]
    public async Task A_player_waits_for_one_stranger_at_most()
    {
        const int Strangers = 20;
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var calls = new CallTable(workplaces: 1);
        var order = new List<string>();
        calls.AfterWork("POST /duels", CallTable.Caller.AnyToken, call =>
        {
            order.Add(call.Token);
            return () => new JsonMap();
        });
        var first = new TaskCompletionSource<int>();
        var server = new JsonServer("key", calls, new(), file, new(), FindPlayer, FindPlayer);
        List<Task> asked = [calls.Find("POST /duels")!.Kind!.Rows.Take("somebody", () => first.Task)];
        for (int i = 0; i < Strangers; i++)
            asked.Add(Ask($"stranger{i}"));
        asked.Add(Ask("anna"));
        first.SetResult(0);
        await Task.WhenAll(asked);
        Assert.Equal(Strangers + 1, order.Count);
        Assert.InRange(order.IndexOf("anna"), 0, 1);

        static string? FindPlayer(string token) => token == "anna" ? token : null;

        async Task Ask(string token)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/prod/duels") { Headers = { { "Auth", token } } };
            using var reply = await server.Answer(request);
            Assert.True(reply.IsSuccessStatusCode);
        }
    }

    [Fact]
    public async Task Whoever_looks_at_a_ranking_doesnt_wait_for_a_crowd_of_backups()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var calls = new CallTable(workplaces: 1);
        var isSeen = new ManualResetEventSlim();
        calls.AfterWork("POST /backups", CallTable.Caller.Player, _ =>
        {
            Assert.True(isSeen.Wait(TimeSpan.FromSeconds(20)));
            return () => new JsonMap();
        });
        calls.Slow("POST /ranking", CallTable.Caller.Player, _ => new JsonMap());
        var server = new JsonServer("key", calls, new(), file, new(), token => token, token => token);
        List<Task> backups = [.. Enumerable.Range(0, 3).Select(i => Task.Run(() => Ask("backups", $"{i}")))];
        await Ask("ranking", "anna");
        isSeen.Set();
        await Task.WhenAll(backups);

        async Task Ask(string call, string player)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"http://server/prod/{call}") { Headers = { { "Auth", player } } };
            using var reply = await server.Answer(request);
            Assert.True(reply.IsSuccessStatusCode);
        }
    }

    /// <summary>Each of them makes the server look for another player.</summary>
    [Fact]
    public async Task A_known_player_doesnt_wait_until_all_strangers_are_turned_away()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var calls = new CallTable();
        var order = new List<string>();
        calls.Slow("POST /duels", CallTable.Caller.Player, _ => new JsonMap());
        var turn = new CommonTurn();
        var server = new JsonServer("key", calls, turn, file, new(), FindPlayer, FindPlayer);
        await Ask("anna");
        order.Clear();
        using var first = new Held(turn);
        List<Task> asked = [.. Enumerable.Range(0, 20).Select(i => Ask($"stranger{i}")), Ask("anna")];
        first.Release();
        await Task.WhenAll(asked);
        Assert.InRange(order.IndexOf("anna"), 0, 1);

        string? FindPlayer(string token)
        {
            order.Add(token);
            return token == "anna" ? token : null;
        }

        async Task Ask(string token)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/prod/duels") { Headers = { { "Auth", token } } };
            using var reply = await server.Answer(request);
            Assert.Equal(token == "anna", reply.IsSuccessStatusCode);
        }
    }

    [Fact]
    public async Task A_backup_gets_in_however_many_others_never_end()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var calls = new CallTable();
        calls.AfterWork("POST /backups", CallTable.Caller.Player, _ => () => new JsonMap(), CallTable.UsualLength * 2);
        var server = new JsonServer("key", calls, new(), file, new(), token => token, token => token);
        for (int i = 0; i < 600; i++)
            _ = Ask($"eve{i}", new StreamContent(new Pipe().Reader.AsStream()));
        using var reply = await Ask("anna", new StringContent("{}")).WaitAsync(TimeSpan.FromSeconds(60));
        Assert.True(reply.IsSuccessStatusCode);

        Task<HttpResponseMessage> Ask(string player, HttpContent body) =>
            server.Answer(new(HttpMethod.Post, "http://server/prod/backups") { Headers = { { "Auth", player } }, Content = body });
    }

    [Fact]
    public async Task New_players_dont_wait_for_a_crowd_that_asks_for_the_time()
    {
        using var folder = new TemporaryFolder();
        var clock = new TestClock();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), clock);
        var (calls, turn, told) = (new CallTable(), new CommonTurn(), 0);
        new AccountCalls(file, new(file, clock), clock, takesUnknown: false).AddTo(calls);
        calls.Open("POST /time", _ =>
        {
            told++;
            return new JsonMap();
        });
        var server = new JsonServer("key", calls, turn, file, new(), _ => null, _ => null);
        using var first = new Held(turn);
        // The server has none. That of the tests would go on with thousands of others first.
        SynchronizationContext.SetSynchronizationContext(null);
        Task<int>[] created = [Ask("users/create"), Ask("users/create")];
        Task<int>[] crowd = [.. Enumerable.Range(0, 3000).Select(_ => Ask("time"))];
        first.Release();
        await Task.WhenAll(crowd);
        Assert.InRange((await Task.WhenAll(created)).Max(), 0, 2000);

        async Task<int> Ask(string call)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"http://server/prod/{call}") { Headers = { { "ApiKey", "key" } }, Content = new StringContent("""{"name":"Anna","comment":""}""") };
            using var reply = await server.Answer(request);
            Assert.True(reply.IsSuccessStatusCode);
            return told;
        }
    }

    /// <summary>If only some got through between two long answers, thousands of strangers would keep all connections for half a minute.</summary>
    [Fact]
    public async Task Small_calls_are_ready_together_when_their_turn_comes()
    {
        const int Calls = 20;
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var (calls, turn) = (new CallTable(), new CommonTurn());
        calls.AfterWork("GET /manifest", CallTable.Caller.Game, _ => () => new JsonMap());
        var server = new JsonServer("key", calls, turn, file, new(), _ => null, _ => null);
        using var first = new Held(turn);
        List<Task> asked = [.. Enumerable.Range(0, Calls).Select(_ => Ask())];
        Assert.True(SpinWait.SpinUntil(() => calls.Find("GET /manifest")!.Kind!.Ready.Count == Calls, TimeSpan.FromSeconds(10)));
        first.Release();
        await Task.WhenAll(asked);

        async Task Ask()
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, "http://server/prod/manifest") { Headers = { { "ApiKey", "key" } } };
            (await server.Answer(request)).Dispose();
        }
    }

    /// <summary>Others know the player's id.</summary>
    [Fact]
    public async Task A_player_doesnt_wait_for_strangers_who_name_that_player()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var (calls, turn, order) = (new CallTable(), new CommonTurn(), new List<string>());
        calls.ForPlayers("POST /duels", _ => new JsonMap());
        var server = new JsonServer("key", calls, turn, file, new(), FindPlayer, FindPlayer);
        await Ask("secret");
        order.Clear();
        using var first = new Held(turn);
        List<Task> asked = [.. Enumerable.Range(0, 20).Select(_ => Ask("anna")), Ask("secret")];
        first.Release();
        await Task.WhenAll(asked);
        Assert.InRange(order.IndexOf("secret"), 0, 1);

        string? FindPlayer(string token)
        {
            order.Add(token);
            return token == "secret" ? "anna" : null;
        }

        async Task Ask(string token)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/prod/duels") { Headers = { { "Auth", token } } };
            (await server.Answer(request)).Dispose();
        }
    }

    [Fact]
    public async Task Whoever_isnt_logged_in_yet_doesnt_wait_for_a_crowd_of_players()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var (calls, turn, order) = (new CallTable(), new CommonTurn(), new List<string>());
        calls.Open("POST /time", Note);
        calls.ForPlayers("POST /duels", Note);
        var server = new JsonServer("key", calls, turn, file, new(), token => token, token => token);
        string[] crowd = [.. Enumerable.Range(0, 20).Select(i => $"eve{i}")];
        foreach (string player in crowd)
            await Ask("duels", player);
        order.Clear();
        using var first = new Held(turn);
        List<Task> asked = [.. crowd.Select(player => Ask("duels", player)), .. Enumerable.Range(0, 5).Select(_ => Ask("time", ""))];
        first.Release();
        await Task.WhenAll(asked);
        Assert.InRange(order.IndexOf(""), 0, 1);

        object Note(ServerCall call)
        {
            order.Add(call.Token);
            return new JsonMap();
        }

        async Task Ask(string call, string token)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"http://server/prod/{call}") { Headers = { { "ApiKey", "key" }, { "Auth", token } } };
            using var reply = await server.Answer(request);
            Assert.True(reply.IsSuccessStatusCode);
        }
    }

    /// <summary>When a thousand ask for rankings all the time, one round of them takes a quarter of a minute.</summary>
    [Fact]
    public async Task An_older_player_who_asks_for_the_first_time_doesnt_wait_for_a_crowd_that_asks_all_the_time()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var (calls, turn, order) = (new CallTable(workplaces: 1), new CommonTurn(), new List<string>());
        calls.Slow("POST /ranking", CallTable.Caller.Player, call =>
        {
            order.Add(call.Token);
            Thread.Sleep(2);
            return new JsonMap();
        });
        var server = new JsonServer("key", calls, turn, file, new(), token => token, token => token, player => TimeSpan.FromHours(player == "anna" ? 1 : 0));
        string[] crowd = [.. Enumerable.Range(0, 50).Select(i => $"eve{i}")];
        foreach (string player in crowd)
            await Ask(player);
        order.Clear();
        using var first = new Held(turn);
        List<Task> asked = [.. crowd.Select(Ask), Ask("anna")];
        first.Release();
        await Task.WhenAll(asked);
        Assert.InRange(order.IndexOf("anna"), 0, crowd.Length / 2);

        async Task Ask(string player)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/prod/ranking") { Headers = { { "Auth", player } } };
            using var reply = await server.Answer(request);
            Assert.True(reply.IsSuccessStatusCode);
        }
    }

    /// <summary>Anybody can ask and leave a thousand times a second.</summary>
    [Fact]
    public async Task Nobody_works_for_those_who_have_left()
    {
        using var folder = new TemporaryFolder();
        using var file = new ServerFile(Path.Combine(folder.Path, "server.db"), new TestClock());
        var (calls, turn, answers) = (new CallTable(), new CommonTurn(), 0);
        calls.Open("POST /time", _ => new JsonMap { ["count"] = ++answers });
        var server = new JsonServer("key", calls, turn, file, new(), _ => null, _ => null);
        using var leaving = new CancellationTokenSource();
        using var first = new Held(turn);
        var asked = Enumerable.Range(0, 400).Select(_ => Ask()).ToList();
        await leaving.CancelAsync();
        first.Release();
        await Task.WhenAll(asked);
        // Some were as good as answered.
        Assert.InRange(answers, 0, 200);

        async Task Ask()
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "http://server/prod/time") { Headers = { { "ApiKey", "key" } } };
            try
            {
                (await server.Answer(request, leaving.Token)).Dispose();
            }
            catch (OperationCanceledException) { }
        }
    }

    /// <summary>Somebody's turn, which lasts until it is released.</summary>
    sealed class Held : IDisposable
    {
        readonly ManualResetEventSlim begin = new(), end = new();
        readonly Task turn;

        public Held(CommonTurn turn)
        {
            this.turn = Task.Run(() => turn.Take(new CommonTurn.Kind(), () =>
            {
                begin.Set();
                end.Wait();
                return 0;
            }));
            begin.Wait();
        }

        public void Release() => end.Set();

        public void Dispose()
        {
            Release();
            turn.Wait();
            begin.Dispose();
            end.Dispose();
        }
    }
}
