namespace Tessaron.Engine;

/// <summary>What is to be asked of a server.</summary>
public sealed record WebCall(HttpMethod Method, string Address)
{
    public byte[] Body { get; init; } = [];

    /// <summary>Sent as they are, "Content-Type" with a GET, too.</summary>
    public Dictionary<string, string> Headers { get; init; } = [];

    /// <summary>For the whole exchange, up to the last byte of the reply.</summary>
    public TimeSpan TimeLimit { get; init; } = TimeSpan.FromSeconds(30);

    /// <summary>A longer reply is a failure: nobody can make the program run out of memory.</summary>
    public int MostBytes { get; init; } = 64 * 1024 * 1024;

    /// <summary>Hears once a frame how much of the reply has come, from 0 to 1.</summary>
    public Action<float>? Progress { get; init; }
}
