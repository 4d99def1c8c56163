/*
 * Turns a number in JSON into a bool and back. CreateConverter hands the attribute's rule to a
 * Converter, and Read judges the number by it.
 */
namespace Tessaron.Data;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>Which numbers mean yes.</summary>
public enum FlagRule { One, Positive, NonZero }

/// <summary>A yes or no that tables hold as a number.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FlagAttribute(FlagRule rule = FlagRule.One) : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(System.Type type) => new Converter(rule);

    sealed class Converter(FlagRule rule) : JsonConverter<bool>
    {
        public override bool Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options)
        {
            // Throws for anything but a whole number, a JSON true or false included.
            long number = reader.GetInt64();
            // -1 is true under NonZero alone.
            return rule switch
            {
                FlagRule.One => number == 1,
                FlagRule.Positive => number > 0,
                _ => number != 0,
            };
        }

        /// <summary>
        /// The number itself is lost: 5 read under Positive is written as 1, which counts as true
        /// under all three rules.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteNumberValue(value ? 1 : 0);
    }
}
