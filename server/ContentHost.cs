namespace Tessaron.Server;

using System.Net;
using Tessaron.Engine;

/// <summary>Serves tables and pages, with their MD5 as "ETag", by which the game notices damage.</summary>
sealed class ContentHost(TableLibrary tables) : IServer
{
    const string TableFolder = "/prod/masterdata/", ArchiveEnding = ".zip", PageFolder = "/prod/html/";

    public HttpResponseMessage Answer(HttpRequestMessage request)
    {
        string path = request.RequestUri!.AbsolutePath;
        return (path.StartsWith(PageFolder, StringComparison.Ordinal) ? ReadPage(path[PageFolder.Length..]) : FindTable(path)) is { } file
            ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(file), Headers = { ETag = new($"\"{Digest.Md5(file)}\"") } }
            : new(HttpStatusCode.NotFound);
    }

    byte[]? FindTable(string path) => tables.Current.FirstOrDefault(table => path == TableFolder + table.FileName + ArchiveEnding)?.Archive;

    /// <param name="name">Can't lead out of the folder: addresses don't keep their "..".</param>
    static byte[]? ReadPage(string name) => Content.PathOf("pages/" + name) is var file && File.Exists(file) ? File.ReadAllBytes(file) : null;
}
