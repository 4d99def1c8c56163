/*
 * Answers two calls of the game: the manifest of tables with their versions, and the archive
 * length of each table. Answer checks the key first, then picks a reply by method and path;
 * replies and refusals alike leave through Send as one JSON envelope. Only the manifest call
 * refreshes the library here, so sizes describe whatever it holds at that moment.
 */
namespace Tessaron.Server;

using System.Net;
using System.Text;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Answers in JSON: {"data": …}, or {"errCode": …} if it refuses.</summary>
sealed class GameServer(TableLibrary tables) : IServer
{
    const int WrongKey = 40300, UnknownCall = 40400;

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        if (!HasKey(request))
            return Refuse(HttpStatusCode.Forbidden, WrongKey);
        // Matches exactly, case included, but without the query: GET /prod/assetsize gets 404 with
        // 40400.
        return $"{request.Method} {request.RequestUri!.AbsolutePath}" switch
        {
            "GET /prod/manifest" => SendPacked(JsonRecord.Write(ListFiles())),
            "POST /prod/assetsize" => SendPacked(Json.Write(tables.Current.ToDictionary(table => table.FileName, table => table.Archive.Length))),
            _ => Refuse(HttpStatusCode.NotFound, UnknownCall),
        };
    }

    /// <summary>
    /// A missing header gives false; among several values one match is enough.
    /// </summary>
    static bool HasKey(HttpRequestMessage request) =>
        request.Headers.TryGetValues("ApiKey", out var keys) && keys.Contains(ServerConfig.GetApiKey(ServerConfig.InvokeUrlKind.Main));

    Manifest ListFiles()
    {
        tables.Refresh();
        // Names lose their extension here, while the sizes are keyed by the whole file name.
        List<AssetData> files = [.. tables.Current.Select(table => new AssetData(Path.GetFileNameWithoutExtension(table.FileName), table.Version))];
        return new() { MasterDatas = files, MasterDataCount = files.Count };
    }

    /// <summary>Long replies travel as the Base64 of a zlib stream.</summary>
    static HttpResponseMessage SendPacked(string json) =>
        Send(HttpStatusCode.OK, new() { ["data"] = new JsonMap { ["json"] = Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(json))) } });

    static HttpResponseMessage Refuse(HttpStatusCode status, int code) => Send(status, new() { ["errCode"] = code });

    static HttpResponseMessage Send(HttpStatusCode status, JsonMap envelope) => new(status) { Content = new StringContent(Json.Write(envelope)) };
}
