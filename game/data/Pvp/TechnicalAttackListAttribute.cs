/*
 * Reads and writes a list whose entries may be plain attacks or RandomWarpClickReplayData, with no
 * type name in the JSON. Reading tells them apart by whether the place member is there.
 */
namespace Tessaron.Data;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A list of technical attacks in which chosen places keep their place.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class TechnicalAttackListAttribute : JsonConverterAttribute
{
    /// <summary>
    /// Must stay equal to the key of RandomWarpClickReplayData.Position, or places are lost on
    /// reading.
    /// </summary>
    const string PlaceMember = "c";

    public override JsonConverter CreateConverter(Type type) => new Converter();

    sealed class Converter : JsonConverter<List<TechnicalAttackReplayData>>
    {
        public override List<TechnicalAttackReplayData> Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            [.. JsonElement.ParseValue(ref reader).EnumerateArray().Select(attack =>
                attack.TryGetProperty(PlaceMember, out _)
                    ? attack.Deserialize<RandomWarpClickReplayData>(options)!
                    : attack.Deserialize<TechnicalAttackReplayData>(options)!)];

        public override void Write(Utf8JsonWriter writer, List<TechnicalAttackReplayData> value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            // Serialized by runtime type, since the list's declared element type knows no Position
            // and would drop it.
            foreach (var attack in value)
                JsonSerializer.Serialize(writer, attack, attack.GetType(), options);
            writer.WriteEndArray();
        }
    }
}
