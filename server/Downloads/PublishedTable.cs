namespace Tessaron.Server;

using System.Text;
using Tessaron.Engine;

/// <summary>A designers' table as the game downloads it: alone in a ZIP archive, under its own name.</summary>
sealed class PublishedTable(string fileName, int version, string json)
{
    readonly Lazy<byte[]> archive = new(() => Packing.Zip([new(fileName, Encoding.UTF8.GetBytes(json))]));

    public string FileName => fileName;
    public int Version => version;
    public byte[] Archive => archive.Value;
}
