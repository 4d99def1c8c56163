namespace Tessaron.Engine;

using System.Text.Json;

/// <summary>Reads and writes records as JSON: an object with the record's public fields by their names, in declared order.</summary>
/// <remarks>
/// Private fields take part when they are marked with JsonInclude; properties and fields of the type object never do.
/// Reading leaves the constructor's value where a member is missing and ignores unknown members.
/// </remarks>
public static class JsonRecord
{
    const char ByteOrderMark = '\ufeff';

    public static string Write(object record) => JsonSerializer.Serialize(record, record.GetType(), JsonFormat.Options);

    /// <summary>Reads a record whose type is known only while the game runs.</summary>
    /// <exception cref="JsonException">The text isn't JSON, or a member has another shape than its field.</exception>
    public static object Read(Type type, string text) =>
        JsonSerializer.Deserialize(text.AsSpan().TrimStart(ByteOrderMark), type, JsonFormat.Options)
        ?? throw new JsonException($"There is no {type.Name} in the text.");

    /// <summary>Also reads an array of records, as a list of them.</summary>
    /// <exception cref="JsonException">The text isn't JSON, or a member has another shape than its field.</exception>
    public static T Read<T>(string text) => (T)Read(typeof(T), text);

    /// <param name="text">In UTF-8. Long records take half the time and memory so.</param>
    /// <exception cref="JsonException">The text isn't JSON, or a member has another shape than its field.</exception>
    public static T Read<T>(ReadOnlySpan<byte> text) =>
        JsonSerializer.Deserialize<T>(text, JsonFormat.Options) ?? throw new JsonException($"There is no {typeof(T).Name} in the text.");
}
