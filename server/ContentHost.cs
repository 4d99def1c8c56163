namespace Tessaron.Server;

using System.Net;
using Tessaron.Engine;

/// <summary>Serves files with their MD5 as "ETag", by which the game notices damage.</summary>
sealed class ContentHost(TableLibrary tables) : IServer
{
    const string TableFolder = "/prod/masterdata/", ArchiveEnding = ".zip";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        string path = request.RequestUri!.AbsolutePath;
        return tables.Current.FirstOrDefault(table => path == TableFolder + table.FileName + ArchiveEnding) is { } found
            ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(found.Archive), Headers = { ETag = new($"\"{Digest.Md5(found.Archive)}\"") } }
            : new(HttpStatusCode.NotFound);
    }
}
