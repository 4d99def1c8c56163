namespace Tessaron.Tests;

using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.Data.Sqlite;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class ServerPortsTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HttpClient client = new();
    ServerPorts ports;
    int port;

    static byte[] StalledLogin =>
        Encoding.ASCII.GetBytes($"POST /prod/login HTTP/1.1\r\nHost: 127.0.0.1\r\nApiKey: {ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main)}\r\nContent-Length: 3000\r\n\r\n{{");

    public ServerPortsTests()
    {
        ports = FreePort.Open(free => new ServerPorts(folder.Path, port = free));
        _ = ports.Run();
    }

    public void Dispose()
    {
        RestClient.ResetJWT(ServerConfig.InvokeUrlKind.Main);
        client.Dispose();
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

    /// <summary>To read thousands of names at once would keep everybody else waiting.</summary>
    [Fact]
    public async Task Nobody_asks_with_an_endless_address()
    {
        using var reply = await client.GetAsync($"http://127.0.0.1:{port}/prod/time?{new string('&', 3000)}");
        Assert.Equal(HttpStatusCode.RequestUriTooLong, reply.StatusCode);
    }

    /// <summary>The web server remembers each for a while, to count the calls that come with it.</summary>
    [Fact]
    public async Task Nobody_fills_the_memory_with_invented_tokens()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, $"http://127.0.0.1:{port}/prod/time") { Headers = { { "Auth", new string('x', 3000) } } };
        using var reply = await client.SendAsync(request);
        Assert.Equal(HttpStatusCode.RequestHeaderFieldsTooLarge, reply.StatusCode);
    }

    /// <summary>It has lost the password of the linkage, or somebody else has taken the player's place there.</summary>
    [Fact]
    public void The_players_own_game_always_gets_into_the_linkage() => Play(player =>
    {
        RestClient.CooperationApi.Init(player.Register("Anna").Id);
        foreach (string password in new[] { "first", "second" })
        {
            player.Ask<CooperationUserCreateData>((done, fail) => CooperationRestClient.CreateCooperationUser("Anna", password, done, fail));
            player.Ask<CooperationLoginData>((done, fail) => CooperationRestClient.CooperationLogin(password, done, fail, false));
        }
    });

    /// <summary>Else whoever has just won a duel would be led back to the title, and the duel be lost.</summary>
    [Fact]
    public void Players_can_ask_again_when_the_server_starts_anew()
    {
        using var game = new StartedGame();
        UseServers();
        ports.Dispose();
        AskAgain(game, heard => AppRestClient.GetServerTime(_ => heard("time"), code => heard($"error {code}"), false), () => ports = new(folder.Path, port), "time");
    }

    [Fact]
    public void Players_can_ask_again_when_they_have_asked_too_much_at_once()
    {
        using var game = new StartedGame();
        UseServers();
        Template.Find("weapons/Store").Create();
        new ServerPlayer(game).Register("Anna");
        // So much has come that the server waits long for the last byte.
        const int Length = 60_000;
        byte[] call = Encoding.ASCII.GetBytes(
            $"POST /prod/friends/init HTTP/1.1\r\nHost: 127.0.0.1\r\nAuth: {RestClient.GetJWT(ServerConfig.InvokeUrlKind.Main)}\r\nContent-Length: {Length}\r\n\r\n{new string(' ', Length - 1)}");
        var crowd = Enumerable.Range(0, 100).Select(_ => new TcpClient("127.0.0.1", port)).ToList();
        crowd.ForEach(one => one.GetStream().Write(call));
        Assert.True(SpinWait.SpinUntil(() => crowd.Exists(one => one.Available > 0), TimeSpan.FromSeconds(20)));
        AskAgain(game, heard => UserRestClient.UpdateRank(7, () => heard("done"), code => heard($"error {code}"), false), () => crowd.ForEach(one => one.Dispose()), "done");
    }

    /// <summary>The game looks only in its next frame why a call has failed, and may have begun another one by then.</summary>
    [Fact]
    public void Players_can_ask_again_although_the_game_has_begun_another_call()
    {
        using var game = new StartedGame();
        UseServers();
        ports.Dispose();
        var silent = new TcpListener(IPAddress.Loopback, port);
        AskAgain(game, heard =>
        {
            AppRestClient.GetServerTime(_ => heard("time"), code => heard($"error {code}"), false);
            Assert.True(SpinWait.SpinUntil(() => !Web.HasNetwork, TimeSpan.FromSeconds(20)));
            silent.Start();
            AppRestClient.GetServerTime(_ => { }, _ => { }, true);
            Assert.True(SpinWait.SpinUntil(silent.Pending, TimeSpan.FromSeconds(20)));
        }, () =>
        {
            silent.Dispose();
            ports = new(folder.Path, port);
        }, "time");
    }

    /// <summary>Each has begun a call and never ends it.</summary>
    [Fact]
    public async Task Stalled_games_hold_up_nobody()
    {
        var stalled = Enumerable.Range(0, 50).Select(_ => new TcpClient("127.0.0.1", port)).ToList();
        foreach (var game in stalled)
            await game.GetStream().WriteAsync(StalledLogin);
        for (int call = 0; call < 100; call++)
            await client.GetAsync($"http://127.0.0.1:{port}/prod/app");
        Assert.All(stalled, game => Assert.False(game.Client.Poll(0, SelectMode.SelectRead)));
        stalled.ForEach(game => game.Dispose());
    }

    /// <summary>
    /// It takes milliseconds to look at all tables, to write a page, to give back an account's files, or to delete it for good. Whoever
    /// comes with a small call waits for one of each of the others.
    /// </summary>
    [Theory]
    [InlineData(2, "GET", "html/en/help/about_pvp_02.html", 10)]
    [InlineData(0, "GET", "users/savedata/download", 10)]
    [InlineData(0, "POST", "account/delete", 1)]
    [InlineData(0, "GET", "manifest", 60)]
    public async Task Long_answers_hold_up_nobody(int server, string method, string call, int times)
    {
        const int Games = 40;
        client.DefaultRequestHeaders.Add("ApiKey", ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main));
        string contents = new('x', 1_000_000);
        var tokens = new List<string>();
        for (int game = 0; game < Games; game++)
        {
            tokens.Add(await LogIn());
            await Ask("users/savedata/upload", new() { ["savedata"] = contents, ["md5"] = Digest.Md5(contents) }, tokens[game]);
        }
        int calls = 0;
        var asking = Task.WhenAll(tokens.Select(async token =>
        {
            for (int time = 0; time < times; time++)
            {
                using var request = new HttpRequestMessage(new(method), $"http://127.0.0.1:{port + server}/prod/{call}");
                request.Headers.Add("Auth", token);
                using var reply = await client.SendAsync(request);
                Assert.Equal(HttpStatusCode.OK, reply.StatusCode);
            }
        }));
        for (; !asking.IsCompleted; calls++)
            await client.GetAsync($"http://127.0.0.1:{port}/prod/appdata");
        await asking;
        Assert.True(calls > times / 2, $"Only {calls} calls were answered meanwhile.");
    }

    /// <summary>Neither strangers, who need no memory at all, nor with one account.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Nobody_fills_the_memory_with_calls_that_never_end(bool isLoggedIn)
    {
        const int Calls = 100, Length = 1_000_000;
        string token = isLoggedIn ? await LogIn() : "nobody";
        long before = GC.GetTotalMemory(forceFullCollection: true);
        byte[] body = Encoding.ASCII.GetBytes(
            $"POST /prod/users/savedata/upload HTTP/1.1\r\nHost: 127.0.0.1\r\nAuth: {token}\r\nContent-Length: {Length + 1}\r\n\r\n{new string('{', Length)}");
        var stalled = Enumerable.Range(0, Calls).Select(_ => new TcpClient("127.0.0.1", port)).ToList();
        foreach (var game in stalled)
            _ = game.GetStream().WriteAsync(body);
        // The server takes so long to read it all.
        await Task.Delay(1000);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - before, long.MinValue, Calls * Length / 3);
        stalled.ForEach(game => game.Dispose());
    }

    /// <summary>Escaped, these letters would take six times the room. A crowd that doesn't read its backups would fill the memory.</summary>
    [Fact]
    public async Task A_backup_comes_back_no_longer_than_it_came()
    {
        string contents = new('\u007f', 10_000), token = await LogIn();
        await Ask("users/savedata/upload", new() { ["savedata"] = contents, ["md5"] = Digest.Md5(contents) }, token);
        using var request = new HttpRequestMessage(HttpMethod.Get, $"http://127.0.0.1:{port}/prod/users/savedata/download") { Headers = { { "Auth", token } } };
        using var reply = await client.SendAsync(request);
        string text = await reply.Content.ReadAsStringAsync();
        Assert.Equal(contents, ((JsonMap)Json.ReadMap(text)["data"]!)["savedata"]);
        Assert.InRange(text.Length, contents.Length, contents.Length + 100);
    }

    /// <summary>Those that an older server has digested take long. All in one row would be answered equally often.</summary>
    [Fact]
    public async Task Who_guesses_passwords_holds_up_nobody()
    {
        const int Guessers = 20, Guesses = 5;
        await AskLinkage("user/create", "secret");
        using (var file = new SqliteConnection($"Data Source={folder.Path}/server.db;Pooling=False"))
        {
            file.Open();
            using var command = file.CreateCommand();
            command.CommandText = "UPDATE linkageAccounts SET rounds = 100000";
            Assert.Equal(1, command.ExecuteNonQuery());
        }
        int calls = 0;
        var guessing = Task.WhenAll(Enumerable.Range(0, Guessers).Select(_ => Task.Run(async () =>
        {
            for (int guess = 0; guess < Guesses; guess++)
                Assert.Equal(HttpStatusCode.Unauthorized, await AskLinkage("login", $"{guess}"));
        })));
        for (; !guessing.IsCompleted; calls++)
            await client.GetAsync($"http://127.0.0.1:{port}/prod/time");
        await guessing;
        Assert.True(calls > Guesses * 2, $"Only {calls} calls were answered meanwhile.");
    }

    /// <summary>Wrong tries count against nobody's right password.</summary>
    [Fact]
    public async Task Who_guesses_passwords_keeps_nobody_out_of_the_linkage()
    {
        const int Guesses = 60;
        var player = await Ask("users/create", new() { ["name"] = "Anna", ["comment"] = "" });
        string login = Digest.Sha256(await LogIn(player));
        await AskLinkage("user/create", "secret", (string)player["id"]!, login);
        var guessing = Enumerable.Range(0, Guesses).Select(guess => AskLinkage("login", $"{guess}")).ToList();
        await Task.WhenAny(guessing);
        Assert.Equal(HttpStatusCode.OK, await AskLinkage("login", "secret", (string)player["id"]!, login));
        Assert.DoesNotContain(HttpStatusCode.OK, await Task.WhenAll(guessing));
    }

    /// <summary>Each time the server writes down a new password.</summary>
    [Fact]
    public async Task Who_moves_an_account_to_many_devices_at_once_holds_up_nobody()
    {
        const int Devices = 200, Times = 10;
        var player = await Ask("users/create", new() { ["name"] = "Anna", ["comment"] = "" });
        string token = await LogIn(player);
        object? transfer = (await Ask("users/migrations/create", [], token))["tid"];
        await Ask("users/migrations/verify", new() { ["tid"] = transfer }, token);
        int calls = 0;
        var moving = Task.WhenAll(Enumerable.Range(0, Devices).Select(async _ =>
        {
            for (int time = 0; time < Times; time++)
                Assert.NotNull((await Ask("users/migrations/transfer", new() { ["id"] = player["id"], ["tid"] = transfer }))["passwd"]);
        }));
        for (; !moving.IsCompleted; calls++)
            await Ask("account/state", new() { ["uid"] = "" });
        await moving;
        Assert.True(calls > Times / 2, $"Only {calls} calls were answered meanwhile.");
    }

    [Fact]
    public async Task What_is_longer_than_any_call_is_refused_without_being_kept()
    {
        const int Bodies = 30;
        byte[] body = new byte[10_000_000];
        long before = GC.GetTotalAllocatedBytes();
        for (int i = 0; i < Bodies; i++)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{port}/prod/login") { Content = new ByteArrayContent(body) };
            request.Headers.Add("ApiKey", ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main));
            using var reply = await client.SendAsync(request);
            Assert.Equal(HttpStatusCode.BadRequest, reply.StatusCode);
        }
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, Bodies * body.Length / 3);
    }

    /// <summary>The game must hear soon that it has to log in again.</summary>
    [Fact]
    public async Task Nobody_waits_for_the_rest_of_what_is_refused_to_others()
    {
        string contents = new('x', 200_000);
        var stalled = Enumerable.Range(0, 5).Select(_ => new TcpClient("127.0.0.1", port)).ToList();
        foreach (var game in stalled)
            await game.GetStream().WriteAsync(Encoding.ASCII.GetBytes("POST /prod/login HTTP/1.1\r\nHost: 127.0.0.1\r\nContent-Length: 1000000\r\n\r\n{"));
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{port}/prod/users/savedata/upload") { Content = new StringContent(Json.Write(new JsonMap { ["savedata"] = contents, ["md5"] = Digest.Md5(contents) })) };
        request.Headers.Add("Auth", "runOut");
        using var reply = await client.SendAsync(request).WaitAsync(TimeSpan.FromSeconds(10));
        Assert.Equal(HttpStatusCode.Unauthorized, reply.StatusCode);
        stalled.ForEach(game => game.Dispose());
    }

    [Fact]
    public async Task Who_stalls_for_too_long_is_cut_off()
    {
        using var game = new TcpClient("127.0.0.1", port);
        await game.GetStream().WriteAsync(StalledLogin);
        Assert.StartsWith("HTTP/1.1 408", await new StreamReader(game.GetStream()).ReadLineAsync().WaitAsync(TimeSpan.FromSeconds(60)));
    }

    /// <summary>On a busy machine the server itself may be what is slow.</summary>
    [Fact]
    public async Task Long_calls_may_take_their_time_while_nobody_waits()
    {
        string contents = new('x', 200_000);
        byte[] body = Encoding.UTF8.GetBytes(Json.Write(new JsonMap { ["savedata"] = contents, ["md5"] = Digest.Md5(contents) }));
        using var game = new TcpClient("127.0.0.1", port);
        var stream = game.GetStream();
        await stream.WriteAsync(Encoding.ASCII.GetBytes(
            $"POST /prod/users/savedata/upload HTTP/1.1\r\nHost: 127.0.0.1\r\nAuth: {await LogIn()}\r\nContent-Length: {body.Length}\r\n\r\n"));
        await stream.WriteAsync(body.AsMemory(0, 100_000));
        await Task.Delay(3000);
        await stream.WriteAsync(body.AsMemory(100_000));
        Assert.StartsWith("HTTP/1.1 200", await new StreamReader(stream).ReadLineAsync());
    }

    [Fact]
    public async Task A_game_keeps_its_connection_from_call_to_call()
    {
        int connections = 0;
        using var client = new HttpClient(new SocketsHttpHandler
        {
            ConnectCallback = async (context, abort) =>
            {
                connections++;
                var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
                await socket.ConnectAsync(context.DnsEndPoint, abort);
                return new NetworkStream(socket, ownsSocket: true);
            },
        });
        for (int call = 0; call < 20; call++)
            await client.PostAsync($"http://127.0.0.1:{port}/prod/login", new StringContent("{}"));
        Assert.Equal(1, connections);
    }

    /// <summary>A new player's token.</summary>
    async Task<string> LogIn() => await LogIn(await Ask("users/create", new() { ["name"] = "Anna", ["comment"] = "" }));

    async Task<string> LogIn(JsonMap player) =>
        (string)(await Ask("login", new() { ["id"] = player["id"], ["passwd"] = player["passwd"], ["rank"] = 1, ["cp"] = 1 }))["token"]!;

    async Task<HttpStatusCode> AskLinkage(string call, string password, string user = "7", string? login = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{port + 1}/prod/{call}")
        {
            Content = new StringContent(Json.Write(new JsonMap { ["appId"] = 301, ["userId"] = user, ["name"] = "Anna", ["passwd"] = password, ["login"] = login })),
        };
        request.Headers.Add("ApiKey", ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Cooperation));
        using var reply = await client.SendAsync(request);
        return reply.StatusCode;
    }

    async Task<JsonMap> Ask(string call, JsonMap body, string? token = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://127.0.0.1:{port}/prod/{call}") { Content = new StringContent(Json.Write(body)) };
        request.Headers.Add(token == null ? "ApiKey" : "Auth", token ?? ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main));
        using var reply = await client.SendAsync(request);
        return (JsonMap)Json.ReadMap(await reply.Content.ReadAsStringAsync())["data"]!;
    }

    /// <summary>The player says yes when the game asks whether to try again.</summary>
    static void AskAgain(StartedGame game, Action<Action<string>> ask, Action mend, string expected)
    {
        string heard = "";
        ask(answer => heard = answer);
        Await(() => Scene.Find<StandardCommonDialog>() != null);
        mend();
        Scene.Find<StandardCommonDialog>()!.GetButton(1)!.ClickCallback!();
        Await(() => heard != "");
        Assert.Equal(expected, heard);

        void Await(Func<bool> condition) => game.RunUntil(() =>
        {
            Thread.Sleep(10);
            return condition();
        });
    }

    /// <summary>With a folder of its own.</summary>
    void Play(Action<ServerPlayer> play)
    {
        using var game = new StartedGame();
        UseServers();
        Template.Find("weapons/Store").Create();
        play(new(game));
    }

    void UseServers()
    {
        var servers = new SharedServers(new($"http://127.0.0.1:{port}"));
        Web.Use(servers, () => servers.AreReached);
    }
}
