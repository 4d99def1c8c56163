namespace Tessaron.Server;

using System.Net;
using System.Text.Json;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>
/// The developers' own server: it keeps the slots in which they share saved games, and shows them the backups of players. Those hold
/// passwords, so it answers only inside the program. All calls that aren't for it go on to the others.
/// </summary>
public sealed class DeveloperServer(HttpMessageHandler others, SaveSlots slots) : DelegatingHandler(others)
{
    public const string Address = "http://developers.inside";

    /// <summary>The environment of the servers inside the program.</summary>
    const string Own = "prod";

    const int PageLength = 15;

    static readonly string host = new Uri(Address).Host;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort) =>
        request.RequestUri!.Host == host ? Answer(request.RequestUri.AbsolutePath, await request.Content!.ReadAsStringAsync(abort)) : await base.SendAsync(request, abort);

    HttpResponseMessage Answer(string path, string body)
    {
        try
        {
            return Send(HttpStatusCode.OK, "data", Find(path, new(Json.ReadMap(body))));
        }
        catch (Refusal refusal)
        {
            // Whoever has no backup is no failure.
            return Send(refusal.Code == Refusal.Nobody.Code ? HttpStatusCode.OK : refusal.Status, "errCode", refusal.Code);
        }
        catch (JsonException)
        {
            return Send(HttpStatusCode.BadRequest, "errCode", Refusal.Unreadable.Code);
        }
    }

    object Find(string path, ServerCall call) => path switch
    {
        "/sd/download" => slots.Find(call.Number("id")) ?? new(),
        "/sd/upload" => Fill(call),
        "/sd/list" => slots.List(call.Number("startIdx"), PageLength),
        "/bk/list" => ListBackups(call),
        "/bk/download" => ListBackups(call).Find(backup => backup.Key == call.Text("sid")) ?? throw Refusal.Nobody,
        _ => throw Refusal.Unreadable,
    };

    JsonMap Fill(ServerCall call)
    {
        slots.Fill(call.Number("no"), call.Text("title"), call.Text("savedata"), call.Text("md5"));
        return [];
    }

    List<DebugBackUpData> ListBackups(ServerCall call) =>
        call.Text("env") == Own && InnerHandler is InsideServers inside && inside.ListBackups(call.Text("id")) is { Count: > 0 } backups ? backups : throw Refusal.Nobody;

    static HttpResponseMessage Send(HttpStatusCode status, string member, object value) =>
        new(status) { Content = new StringContent(Json.Write(new JsonMap { [member] = value })) };
}
