/*
 * Leaves the conversion to .NET's own converter and then checks the number that was read. The
 * fallback is 0 when JsonFormat creates the converter by reflection, or the member that
 * FallbackAttribute passes. Dictionary keys go by name and skip the check.
 */
namespace Tessaron.Engine;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Writes a member of an enumeration as its number, and never reads one that doesn't exist, be it from a newer version.</summary>
sealed class MemberConverter<TEnum>(TEnum fallback) : JsonConverter<TEnum> where TEnum : struct, Enum
{
    /// <summary>
    /// Taken from the default options, because JsonFormat's would lead back to this class.
    /// </summary>
    static readonly JsonConverter<TEnum> plain = (JsonConverter<TEnum>)JsonSerializerOptions.Default.GetConverter(typeof(TEnum));
    static readonly bool isFlags = typeof(TEnum).IsDefined(typeof(FlagsAttribute), false);

    public MemberConverter() : this(default) { }

    public override TEnum Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var member = plain.Read(ref reader, type, options);
        // Combined flags, such as 1 | 2 = 3, may have no member of their own, so IsDefined would
        // turn them down.
        return isFlags || Enum.IsDefined(member) ? member : fallback;
    }

    public override void Write(Utf8JsonWriter writer, TEnum value, JsonSerializerOptions options) => plain.Write(writer, value, options);

    public override TEnum ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        plain.ReadAsPropertyName(ref reader, type, options);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, TEnum value, JsonSerializerOptions options) =>
        plain.WriteAsPropertyName(writer, value, options);
}
