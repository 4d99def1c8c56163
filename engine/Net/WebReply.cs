namespace Tessaron.Engine;

using System.Text;

/// <summary>What a server answered.</summary>
public sealed class WebReply(int status, IReadOnlyDictionary<string, string> headers, byte[] body)
{
    public int Status => status;

    /// <summary>By their names in any letter case.</summary>
    public IReadOnlyDictionary<string, string> Headers => headers;

    public byte[] Body => body;

    /// <summary>The body read as UTF-8.</summary>
    public string Text => Encoding.UTF8.GetString(body);
}
