namespace Tessaron.Server;

using System.Buffers;
using System.Diagnostics;
using System.Net;
using System.Text;
using System.Text.Json;
using System.Web;
using Tessaron.Engine;

/// <summary>
/// Answers in JSON: {"data": …}, or {"errCode": …} if it refuses. Calls are read side by side and answered in turn. Each is one
/// transaction, which is on the disk before its answer leaves.
/// </summary>
/// <param name="key">By which the server knows the game.</param>
/// <param name="findPlayer">Whose token that is; null for nobody's.</param>
/// <param name="hearPlayer">The same, where the player's own game hears the answer.</param>
/// <param name="findAge">How long a player has been one: those who have come just now wait behind others.</param>
sealed class JsonServer(
    string key, CallTable calls, CommonTurn turn, ServerFile file, ServerTables tables,
    Func<string, string?> findPlayer, Func<string, string?> hearPlayer, Func<string, TimeSpan>? findAge = null) : IServer
{
    const string Stage = "/prod", Packed = "json";

    /// <summary>Names, values and brackets: the longest lists that games send have half as many. To read a megabyte of empty lists takes longer than all else.</summary>
    const int MostParts = 10_000;

    /// <summary>Long calls that take longer to come make room for others that wait.</summary>
    static readonly TimeSpan longestArrival = TimeSpan.FromSeconds(1);

    static readonly Refusal wrongKey = new(HttpStatusCode.Forbidden, 40300);

    readonly KnownTokens tokens = new();

    /// <summary>What players send lies in memory while it waits, and nobody needs to send many megabytes at once.</summary>
    readonly TurnsOfEach longCalls = new(2);

    long strangers;

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort = default)
    {
        try
        {
            var entry = FindEntry(request);
            string token = HeaderOf(request, "Auth");
            var player = entry.Caller == CallTable.Caller.Game ? null : await FindCaller(token, abort);
            // Or anybody could fill the memory.
            if (player == null && (entry.Caller == CallTable.Caller.Player || entry.Store != null))
                throw Refusal.TokenRunOut;
            return await (player != null && entry.Store != null ? longCalls.Take(player.Id, () => entry.Store.Take(player.Id, Go, player.Since)) : Go());

            Task<HttpResponseMessage> Go() => Answer(request, entry, token, player, abort);
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal);
        }
    }

    /// <param name="player">Null for a stranger.</param>
    async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CallTable.Entry entry, string token, KnownTokens.Player? player, CancellationToken abort)
    {
        byte[] body = await ReadBody(request, entry);
        ServerCall? call = null;
        string account = player?.Id ?? await FindAccount();
        // Whoever proves to be a player is no stranger any more.
        var kind = entry.Kind ?? (account != "" ? turn.OfPlayers : turn.OfStrangers);
        return await kind.Rows.Take(FindRow(), FindAnswer, player?.Since) switch
        {
            Refusal refusal => Refuse(refusal),
            HttpContent content => new(HttpStatusCode.OK) { Content = content },
            var data => new(HttpStatusCode.OK) { Content = new StringContent($$"""{"data":{{data}}}""") },
        };

        async Task<string> FindAccount() => entry.Whose is { } tellAccount && Read() is var asked ? await AskAsUnknown(() => tellAccount(asked), abort) : "";

        // What is quick doesn't wait until a crowd has heard the same.
        string FindRow() => player != null ? account
            : account == "" && entry.Kind == null ? NewName() : $"{request.RequestUri!.AbsolutePath} {account}";

        async Task<object> FindAnswer()
        {
            abort.ThrowIfCancellationRequested();
            try
            {
                var asked = Read();
                var answer = await entry.Begin(asked);
                object reply = await turn.Take(kind, () => file.Change(() => FindReply(entry, asked, answer)));
                return reply is LateReply late ? WriteDown(late) : reply;
            }
            catch (Refusal refusal)
            {
                // Thrown on, it would be thrown again at each step back, and a crowd that asks nonsense would take half the time.
                return refusal;
            }
        }

        // Once read, it takes several times as much memory. So those who wait aren't read yet.
        ServerCall Read() => call ??= new(request.Method == HttpMethod.Get ? ReadQuery(request.RequestUri!) : ReadFields(body), token);
    }

    /// <summary>Long replies travel as the Base64 of a zlib stream.</summary>
    public static object Pack(object data)
    {
        string text = Json.Write(data);
        return Pack(() => text);
    }

    /// <summary>The same for what nobody else has any part of: nobody has to wait while it is written down.</summary>
    public static object PackOwn(object data) => Pack(() => Json.Write(data));

    /// <summary>Once, however often it is sent.</summary>
    static LateReply Pack(Func<string> write)
    {
        var packed = new Lazy<byte[]>(() => Packing.Deflate(Encoding.UTF8.GetBytes(write())));
        return new(reply => reply.WriteBase64String(Packed, packed.Value));
    }

    /// <summary>Null for a stranger.</summary>
    public async Task<string?> FindCaller(HttpRequestMessage request, CancellationToken abort) => (await FindCaller(HeaderOf(request, "Auth"), abort))?.Id;

    /// <summary>The same, without asking the file: also null if nobody has used the token lately.</summary>
    public string? FindKnown(string token) => tokens.Find(token)?.Id;

    async Task<KnownTokens.Player?> FindCaller(string token, CancellationToken abort) =>
        tokens.Find(token) ?? await AskAsUnknown(() => findPlayer(token) is { } player ? Know(token, player) : null, abort);

    KnownTokens.Player Know(string token, string player) => tokens.Find(token) ?? tokens.Add(token, new(player, SinceOf(player)));

    long SinceOf(string player) => Stopwatch.GetTimestamp() - (long)((findAge?.Invoke(player).TotalSeconds ?? 0) * Stopwatch.Frequency);

    /// <summary>What takes less than a millisecond.</summary>
    Task<T> AskAsUnknown<T>(Func<T> work, CancellationToken abort) => turn.OfUnknown.Rows.Take(NewName(), () =>
    {
        abort.ThrowIfCancellationRequested();
        return turn.Take(turn.OfUnknown, () => file.Change(work));
    });

    /// <summary>For a stranger who waits alone: anybody could lengthen the row of a player whom they name.</summary>
    string NewName() => $"{Interlocked.Increment(ref strangers)}";

    CallTable.Entry FindEntry(HttpRequestMessage request)
    {
        string path = request.RequestUri!.AbsolutePath;
        var entry = path.StartsWith(Stage, StringComparison.Ordinal) ? calls.Find($"{request.Method} {path[Stage.Length..]}") : null;
        if (entry is null or { Caller: CallTable.Caller.Game } && HeaderOf(request, "ApiKey") != key)
            throw wrongKey;
        return entry ?? throw Refusal.UnknownCall;
    }

    /// <summary>Written down within the turn, since records of the tables may stand in it.</summary>
    object FindReply(CallTable.Entry entry, ServerCall call, Func<object> answer)
    {
        tables.BeginCall();
        if (entry.Caller == CallTable.Caller.Player)
            call.Player = hearPlayer(call.Token) ?? throw Refusal.TokenRunOut;
        object data = answer();
        // Whoever has just logged in is no stranger, whatever the next call is.
        if (entry.Caller == CallTable.Caller.Game && call.Player != "")
            Know(call.Token, call.Player);
        return data is Refusal or LateReply ? data : Json.Write(data);
    }

    static string HeaderOf(HttpRequestMessage request, string name) => request.Headers.TryGetValues(name, out var values) ? values.First() : "";

    static JsonMap ReadQuery(Uri address)
    {
        var query = HttpUtility.ParseQueryString(address.Query);
        var fields = new JsonMap();
        foreach (string? name in query)
            if (name != null)
                fields[name] = query[name];
        return fields;
    }

    static JsonMap ReadFields(ReadOnlySpan<byte> body)
    {
        if (body.Length == 0)
            return [];
        try
        {
            var reader = new Utf8JsonReader(body);
            for (int parts = 0; reader.Read(); parts++)
                if (parts == MostParts)
                    throw Refusal.Unreadable;
            return Json.Read(body) as JsonMap ?? throw Refusal.Unreadable;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }

    /// <exception cref="OperationCanceledException">It took too long to come.</exception>
    static async Task<byte[]> ReadBody(HttpRequestMessage request, CallTable.Entry entry)
    {
        if (request.Content is not { } content)
            return [];
        using var end = new CancellationTokenSource();
        await using var watch = entry.Store is { } store ? new Timer(_ => CutIfAwaited(store), null, longestArrival, longestArrival / 10) : null;
        try
        {
            await content.LoadIntoBufferAsync(entry.Longest, end.Token);
            return await content.ReadAsByteArrayAsync(end.Token);
        }
        catch (HttpRequestException fault) when (fault.HttpRequestError == HttpRequestError.ConfigurationLimitExceeded)
        {
            throw Refusal.Unreadable;
        }

        void CutIfAwaited(Turns store)
        {
            if (store.IsAwaited)
                end.Cancel();
        }
    }

    static HttpResponseMessage Refuse(Refusal refusal) => new(refusal.Status) { Content = new StringContent($$"""{"errCode":{{refusal.Code}}}""") };

    static ReadOnlyMemoryContent WriteDown(LateReply reply)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = Json.CreateWriter(buffer))
        {
            writer.WriteStartObject();
            writer.WriteStartObject("data");
            reply.Write(writer);
            writer.WriteEndObject();
            writer.WriteEndObject();
        }
        return new(buffer.WrittenMemory);
    }

    /// <summary>What takes long to write down, and needs neither file nor tables any more.</summary>
    /// <param name="Write">Its members.</param>
    public sealed record LateReply(Action<Utf8JsonWriter> Write);
}
