namespace Tessaron.Server;

using System.Net;
using System.Text;
using System.Text.Json;
using System.Web;
using Tessaron.Engine;

/// <summary>
/// Answers in JSON: {"data": …}, or {"errCode": …} if it refuses. One call is answered after the other. Each is one transaction,
/// which is on the disk before its answer leaves.
/// </summary>
/// <param name="key">By which the server knows the game.</param>
/// <param name="findPlayer">Whose token that is, if the player's own game asks; null for nobody's.</param>
sealed class JsonServer(string key, CallTable calls, ServerFile file, ServerTables tables, Func<string, string?> findPlayer) : IServer
{
    const string Stage = "/prod", Packed = "json";

    static readonly Refusal wrongKey = new(HttpStatusCode.Forbidden, 40300);

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort = default)
    {
        try
        {
            var entry = FindEntry(request);
            var fields = request.Method == HttpMethod.Get ? ReadQuery(request.RequestUri!) : ReadFields(request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(abort));
            var call = new ServerCall(fields, HeaderOf(request, "Auth"));
            return file.Change(() => FindReply(entry, call));
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal);
        }
    }

    /// <summary>Long replies travel as the Base64 of a zlib stream.</summary>
    public static JsonMap Pack(object data) => new() { [Packed] = Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(Json.Write(data)))) };

    CallTable.Entry FindEntry(HttpRequestMessage request)
    {
        string path = request.RequestUri!.AbsolutePath;
        var entry = path.StartsWith(Stage, StringComparison.Ordinal) ? calls.Find($"{request.Method} {path[Stage.Length..]}") : null;
        if (entry is null or { Caller: CallTable.Caller.Game } && HeaderOf(request, "ApiKey") != key)
            throw wrongKey;
        return entry ?? throw Refusal.UnknownCall;
    }

    HttpResponseMessage FindReply(CallTable.Entry entry, ServerCall call)
    {
        tables.BeginCall();
        if (entry.Caller == CallTable.Caller.Player)
            call.Player = findPlayer(call.Token) ?? throw Refusal.TokenRunOut;
        object data = entry.Answer(call);
        return data is Refusal refusal ? Refuse(refusal) : new(HttpStatusCode.OK) { Content = new StringContent(Json.Write(new JsonMap { ["data"] = data })) };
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

    static JsonMap ReadFields(byte[] body)
    {
        if (body.Length == 0)
            return [];
        try
        {
            return Json.Read(body) as JsonMap ?? throw Refusal.Unreadable;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }

    static HttpResponseMessage Refuse(Refusal refusal) => new(refusal.Status) { Content = new StringContent($$"""{"errCode":{{refusal.Code}}}""") };
}
