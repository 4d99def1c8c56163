/*
 * Converts between an int field and JSON text by the invariant culture, so the result doesn't hang
 * on the machine's language.
 */
namespace Tessaron.Data;

using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A number that tables hold as a text; 0 where the text is none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextNumberAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(System.Type type) => new Converter();

    sealed class Converter : JsonConverter<int>
    {
        /// <summary>
        /// "12" gives 12, while "abc", "1.5" and "3000000000", which is too large for an int, give
        /// 0. A JSON number instead of a text throws.
        /// </summary>
        public override int Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options) =>
            int.TryParse(reader.GetString(), CultureInfo.InvariantCulture, out int number) ? number : 0;

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }
}
