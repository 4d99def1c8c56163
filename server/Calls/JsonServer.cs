namespace Tessaron.Server;

using System.Net;
using System.Text;
using System.Text.Json;
using System.Web;
using Tessaron.Engine;

/// <summary>Answers in JSON: {"data": …}, or {"errCode": …} if it refuses. Each call is one transaction, which is on the disk before its answer leaves.</summary>
/// <param name="key">By which the server knows the game.</param>
/// <param name="findPlayer">Whose token that is; null for nobody's.</param>
sealed class JsonServer(string key, CallTable calls, ServerFile file, ServerTables tables, Func<string, string?> findPlayer) : IServer
{
    const string Stage = "/prod", Packed = "json";

    static readonly Refusal wrongKey = new(HttpStatusCode.Forbidden, 40300);

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        try
        {
            object data = file.Change(() => FindAnswer(request));
            return data is Refusal refusal ? Refuse(refusal) : Send(HttpStatusCode.OK, new() { ["data"] = data });
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal);
        }
    }

    /// <summary>Long replies travel as the Base64 of a zlib stream.</summary>
    public static JsonMap Pack(object data) => new() { [Packed] = Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(Json.Write(data)))) };

    object FindAnswer(HttpRequestMessage request)
    {
        tables.BeginCall();
        string path = request.RequestUri!.AbsolutePath;
        string token = HeaderOf(request, "Auth");
        var entry = path.StartsWith(Stage, StringComparison.Ordinal) ? calls.Find($"{request.Method} {path[Stage.Length..]}") : null;
        if (entry is null or { Caller: CallTable.Caller.Game } && HeaderOf(request, "ApiKey") != key)
            throw wrongKey;
        if (entry == null)
            throw Refusal.UnknownCall;
        string player = entry.Caller == CallTable.Caller.Player ? findPlayer(token) ?? throw Refusal.TokenRunOut : "";
        return entry.Answer(new(ReadFields(request, entry.Longest), player, token));
    }

    static string HeaderOf(HttpRequestMessage request, string name) => request.Headers.TryGetValues(name, out var values) ? values.First() : "";

    static JsonMap ReadFields(HttpRequestMessage request, int longest)
    {
        if (request.Method == HttpMethod.Get)
            return ReadQuery(request.RequestUri!);
        var body = ReadBody(request, longest);
        try
        {
            return body.Length == 0 ? [] : Json.Read(body) as JsonMap ?? throw Refusal.Unreadable;
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }

    static JsonMap ReadQuery(Uri address)
    {
        var query = HttpUtility.ParseQueryString(address.Query);
        var fields = new JsonMap();
        foreach (string? name in query)
            if (name != null)
                fields[name] = query[name];
        return fields;
    }

    static ReadOnlySpan<byte> ReadBody(HttpRequestMessage request, int longest)
    {
        if (request.Content is not { } content)
            return [];
        using var source = content.ReadAsStream();
        var body = new MemoryStream();
        var buffer = new byte[16 * 1024];
        for (int count; (count = source.Read(buffer)) > 0;)
        {
            if (body.Length + count > longest)
                throw Refusal.Unreadable;
            body.Write(buffer, 0, count);
        }
        return body.GetBuffer().AsSpan(0, (int)body.Length);
    }

    static HttpResponseMessage Refuse(Refusal refusal) => Send(refusal.Status, new() { ["errCode"] = refusal.Code });

    static HttpResponseMessage Send(HttpStatusCode status, JsonMap envelope) => new(status) { Content = new StringContent(Json.Write(envelope)) };
}
