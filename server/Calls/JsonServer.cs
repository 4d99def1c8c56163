namespace Tessaron.Server;

using System.Buffers;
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
/// <param name="findPlayer">Whose token that is, if the player's own game asks; null for nobody's.</param>
sealed class JsonServer(string key, CallTable calls, ServerFile file, ServerTables tables, Func<string, string?> findPlayer) : IServer
{
    const string Stage = "/prod", Packed = "json";

    /// <summary>Names, values and brackets: the longest lists that games send have half as many. To read a megabyte of empty lists takes longer than all else.</summary>
    const int MostParts = 10_000;

    static readonly Refusal wrongKey = new(HttpStatusCode.Forbidden, 40300);

    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort = default)
    {
        try
        {
            var entry = FindEntry(request);
            var fields = request.Method == HttpMethod.Get ? ReadQuery(request.RequestUri!) : ReadFields(await ReadBody(request, entry.Longest, abort));
            var call = new ServerCall(fields, HeaderOf(request, "Auth"));
            var answer = await entry.Begin(call);
            return await file.ChangeInTurn(() => FindReply(entry, call, answer), abort) switch
            {
                Refusal refusal => Refuse(refusal),
                LateReply late => new(HttpStatusCode.OK) { Content = WriteDown(late) },
                var data => new(HttpStatusCode.OK) { Content = new StringContent($$"""{"data":{{data}}}""") },
            };
        }
        catch (Refusal refusal)
        {
            return Refuse(refusal);
        }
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
            call.Player = findPlayer(call.Token) ?? throw Refusal.TokenRunOut;
        object data = answer();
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

    static async Task<byte[]> ReadBody(HttpRequestMessage request, int longest, CancellationToken abort)
    {
        if (request.Content is not { } content)
            return [];
        try
        {
            await content.LoadIntoBufferAsync(longest, abort);
            return await content.ReadAsByteArrayAsync(abort);
        }
        catch (HttpRequestException fault) when (fault.HttpRequestError == HttpRequestError.ConfigurationLimitExceeded)
        {
            throw Refusal.Unreadable;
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
