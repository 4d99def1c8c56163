namespace Tessaron.Network;

using System.Text;
using Tessaron.Engine;

/// <summary>What a server answered, unpacked from its envelope.</summary>
public sealed class ResultData
{
    const int InflateLimit = 64 * 1024 * 1024;

    /// <summary>The HTTP status.</summary>
    public long ResponseCode { get; set; } = 200;

    public JsonMap JsonObject { get; set; } = [];

    /// <summary>0 for success.</summary>
    public int ErrorCode { get; set; }

    /// <summary>Whether reading it takes longer than a frame can wait.</summary>
    internal bool IsLong { get; set; }

    /// <summary>Unpacks a text that a server sent as the Base64 of a zlib stream.</summary>
    public static string Inflate(string text) => Encoding.UTF8.GetString(Packing.Inflate(Convert.FromBase64String(text), InflateLimit));
}
