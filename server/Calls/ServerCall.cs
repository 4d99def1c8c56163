namespace Tessaron.Server;

using System.Text.Json;
using Tessaron.Engine;

/// <summary>What somebody asks. Whatever has another shape than expected is refused as unreadable.</summary>
/// <param name="token">With which login; empty without one.</param>
sealed class ServerCall(JsonMap fields, string token = "")
{
    /// <summary>Full baskets take less than half of it. A ranking reads a hundred.</summary>
    const int LongestRecord = 4 * 1024;

    /// <summary>Full baskets have some sixty. Whoever meets a hundred players reads all of theirs.</summary>
    const int MostParts = 100;

    /// <summary>Each element may take a look into the file, for which everybody waits.</summary>
    const int LongestList = 500;

    /// <summary>Who asks, known from the call's turn on; empty where nobody has to be logged in.</summary>
    public string Player { get; set; } = "";

    public string Token => token;

    public string Text(string name) => Find<string>(name);

    public bool Flag(string name) => Find<bool>(name);

    public long Long(string name) => Find<long>(name);

    public int Number(string name) => Long(name) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : throw Refusal.Unreadable;

    public TEnum Member<TEnum>(string name) where TEnum : struct, Enum =>
        Enum.ToObject(typeof(TEnum), Number(name)) is TEnum member && Enum.IsDefined(member) ? member : throw Refusal.Unreadable;

    public ServerCall Inner(string name) => new(Find<JsonMap>(name));

    public List<string> Texts(string name) => [.. FindList(name).Select(text => text as string ?? throw Refusal.Unreadable)];

    public List<ServerCall> List(string name) =>
        [.. FindList(name).Select(element => new ServerCall(element as JsonMap ?? throw Refusal.Unreadable))];

    /// <summary>A record that travels as JSON within a text. All who meet the player read it again.</summary>
    public T Record<T>(string name)
    {
        if (Text(name).Length > LongestRecord || Text(name).Count(sign => sign == '{') > MostParts)
            throw Refusal.Unreadable;
        try
        {
            return JsonRecord.Read<T>(Text(name));
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }

    public bool Has(string name) => fields.GetValueOrDefault(name) != null;

    List<object?> FindList(string name) => Find<List<object?>>(name) is { Count: <= LongestList } list ? list : throw Refusal.Unreadable;

    T Find<T>(string name) => fields.GetValueOrDefault(name) is T value ? value : throw Refusal.Unreadable;
}
