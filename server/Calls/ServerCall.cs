namespace Tessaron.Server;

using System.Text.Json;
using Tessaron.Engine;

/// <summary>What somebody asks. Whatever has another shape than expected is refused as unreadable.</summary>
/// <param name="token">With which login; empty without one.</param>
sealed class ServerCall(JsonMap fields, string token = "")
{
    /// <summary>Who asks; empty where nobody has to be logged in.</summary>
    public string Player { get; set; } = "";

    public string Token => token;

    public string Text(string name) => Find<string>(name);

    public bool Flag(string name) => Find<bool>(name);

    public long Long(string name) => Find<long>(name);

    public int Number(string name) => Long(name) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : throw Refusal.Unreadable;

    public TEnum Member<TEnum>(string name) where TEnum : struct, Enum =>
        Enum.ToObject(typeof(TEnum), Number(name)) is TEnum member && Enum.IsDefined(member) ? member : throw Refusal.Unreadable;

    public ServerCall Inner(string name) => new(Find<JsonMap>(name));

    public List<string> Texts(string name) => [.. Find<List<object?>>(name).Select(text => text as string ?? throw Refusal.Unreadable)];

    public List<ServerCall> List(string name) =>
        [.. Find<List<object?>>(name).Select(element => new ServerCall(element as JsonMap ?? throw Refusal.Unreadable))];

    /// <summary>A record that travels as JSON within a text.</summary>
    public T Record<T>(string name)
    {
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

    T Find<T>(string name) => fields.GetValueOrDefault(name) is T value ? value : throw Refusal.Unreadable;
}
