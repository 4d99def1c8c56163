namespace Tessaron.Server;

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
/// <param name="turn">In which everything is answered that needs the file or the tables.</param>
/// <param name="workshop">For calls that take long. They stay in it during their turn, so that few of them stand in the way of others.</param>
/// <param name="findPlayer">Whose token that is; null for nobody's.</param>
/// <param name="hearPlayer">The same, where the player's own game hears the answer.</param>
sealed class JsonServer(
    string key, CallTable calls, Turns turn, Turns workshop, ServerFile file, ServerTables tables,
    Func<string, string?> findPlayer, Func<string, string?> hearPlayer) : IServer
{
    const string Stage = "/prod", Packed = "json";

    static readonly Refusal wrongKey = new(HttpStatusCode.Forbidden, 40300);

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        try
        {
            var entry = FindEntry(request);
            string token = HeaderOf(request, "Auth");
            bool isStranger = entry.Caller == CallTable.Caller.Game || entry.IsHard && await turn.Take(token, () => file.Change(() => findPlayer(token))) == null;
            // Or anybody could fill the memory.
            if (isStranger && entry.Longest > CallTable.UsualLength)
                throw Refusal.TokenRunOut;
            byte[] body = await ReadBody(request, entry.Longest);
            var call = new ServerCall(request.Method == HttpMethod.Get ? ReadQuery(request.RequestUri!) : ReadFields(body), token);
            // Strangers could have ever new names: they wait for those who ask the same.
            string caller = isStranger ? request.RequestUri!.GetLeftPart(UriPartial.Path) : token;
            if (entry.Whose is { } tellAccount)
                caller += " " + tellAccount(call);
            return await (entry.IsHard ? workshop.Take(caller, FindAnswer) : FindAnswer()) switch
            {
                Refusal refusal => Refuse(refusal),
                LongReply reply => Send(Json.Write(reply.Pack())),
                var text => Send((string)text),
            };

            Task<object> FindAnswer()
            {
                var answer = entry.Begin(call);
                return turn.Take(caller, () => file.Change(() => FindReply(entry, call, answer)));
            }
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal);
        }
    }

    /// <summary>Long replies travel as the Base64 of a zlib stream.</summary>
    public static object Pack(object data) => new LongReply(Json.Write(data));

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
        return data is Refusal or LongReply ? data : Json.Write(data);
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
        try
        {
            return body.Length == 0 ? [] : Json.Read(body) as JsonMap ?? throw Refusal.Unreadable;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }

    static async Task<byte[]> ReadBody(HttpRequestMessage request, int longest)
    {
        if (request.Content is not { } content)
            return [];
        try
        {
            await content.LoadIntoBufferAsync(longest);
            return await content.ReadAsByteArrayAsync();
        }
        catch (HttpRequestException fault) when (fault.HttpRequestError == HttpRequestError.ConfigurationLimitExceeded)
        {
            throw Refusal.Unreadable;
        }
    }

    static HttpResponseMessage Refuse(Refusal refusal) => new(refusal.Status) { Content = new StringContent($$"""{"errCode":{{refusal.Code}}}""") };

    /// <param name="data">In JSON.</param>
    static HttpResponseMessage Send(string data) => new(HttpStatusCode.OK) { Content = new StringContent($$"""{"data":{{data}}}""") };

    /// <param name="text">In JSON.</param>
    sealed class LongReply(string text)
    {
        public JsonMap Pack() => new() { [Packed] = Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(text))) };
    }
}
