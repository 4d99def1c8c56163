namespace Tessaron.Engine;

using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

/// <summary>Reads and writes JSON whose shape no record describes.</summary>
public static class Json
{
    /// <summary>Objects become a <see cref="JsonMap"/>, arrays a list of objects, numbers a long or a double.</summary>
    /// <exception cref="JsonException">The text isn't JSON.</exception>
    public static object? Read(string text) => Read(Encoding.UTF8.GetBytes(text.TrimStart('\ufeff')));

    /// <param name="text">In UTF-8.</param>
    /// <exception cref="JsonException">The text isn't JSON.</exception>
    /// <exception cref="InvalidOperationException">The text isn't UTF-8.</exception>
    public static object? Read(ReadOnlySpan<byte> text)
    {
        var reader = new Utf8JsonReader(text);
        reader.Read();
        object? value = ReadValue(ref reader);
        reader.Read();
        return value;
    }

    /// <exception cref="JsonException">The text isn't a JSON object.</exception>
    public static JsonMap ReadMap(string text) => Read(text) as JsonMap ?? throw new JsonException("The text isn't a JSON object.");

    /// <summary>
    /// Writes maps, lists, plain values and records. A map's key is written as its text: a number in decimal, a member of an
    /// enumeration by its name. Where peers expect its number, the map must have the numbers as keys.
    /// </summary>
    public static string Write(object? value)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, new() { Encoder = JsonFormat.Options.Encoder }))
            WriteValue(writer, value);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    static object? ReadValue(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var map = new JsonMap();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string name = reader.GetString()!;
                    reader.Read();
                    map[name] = ReadValue(ref reader);
                }
                return map;
            case JsonTokenType.StartArray:
                var list = new List<object?>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    list.Add(ReadValue(ref reader));
                return list;
            case JsonTokenType.Number:
                return reader.TryGetInt64(out long number) ? (object)number : reader.GetDouble();
            case JsonTokenType.String:
                return reader.GetString();
            case JsonTokenType.Null:
                return null;
            default:
                return reader.GetBoolean();
        }
    }

    static void WriteValue(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry member in map)
                {
                    writer.WritePropertyName(Convert.ToString(member.Key, CultureInfo.InvariantCulture)!);
                    WriteValue(writer, member.Value);
                }
                writer.WriteEndObject();
                break;
            case IEnumerable list and not string:
                writer.WriteStartArray();
                foreach (object? element in list)
                    WriteValue(writer, element);
                writer.WriteEndArray();
                break;
            default:
                JsonSerializer.Serialize(writer, value, value.GetType(), JsonFormat.Options);
                break;
        }
    }
}
