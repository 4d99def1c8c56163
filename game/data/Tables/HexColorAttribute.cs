/*
 * Carries a Color field to and from JSON text: ColorDefine parses it, and the static Write, which
 * needs no converter, forms it.
 */
namespace Tessaron.Data;

using System.Text.Json;
using System.Text.Json.Serialization;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A colour that tables hold as a text like "FF8800".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HexColorAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(System.Type type) => new Converter();

    /// <summary>
    /// Alpha is left out at 255: 255, 136, 0 gives "FF8800", but with an alpha of 128 "FF880080".
    /// </summary>
    public static string Write(ByteColor color) => $"{color.R:X2}{color.G:X2}{color.B:X2}" + (color.A < 255 ? $"{color.A:X2}" : "");

    sealed class Converter : JsonConverter<Color>
    {
        /// <summary>
        /// A null text reaches ConvertColor as an empty one.
        /// </summary>
        public override Color Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options) =>
            ColorDefine.ConvertColor(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
            writer.WriteStringValue(HexColorAttribute.Write(value));
    }
}
