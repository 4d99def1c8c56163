namespace Tessaron.Data;

using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Names the tables whose rows a record describes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute : System.Attribute
{
    static readonly ConcurrentDictionary<System.Type, TableAttribute> known = [];

    public TableAttribute(MasterKind kind) => Files = [Define.MasterData.MasterDataFileNames[kind]];

    /// <param name="patterns">The names of the files, with a place for their number.</param>
    public TableAttribute(params string[] patterns) => Files = patterns;

    public IReadOnlyList<string> Files { get; }

    /// <summary>The game needs the table before its first download.</summary>
    public bool IsBuiltIn { get; init; }

    /// <summary>Servers ask with each call, and the system writes new code whenever it makes an attribute.</summary>
    public static TableAttribute Of(System.Type record) => known.GetOrAdd(record, type => type.GetCustomAttribute<TableAttribute>()!);
}

/// <summary>The columns of the record in this field stand among those of the row.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ColumnsAttribute : System.Attribute;

/// <summary>Designers may write the number of the column as the member of an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NamedAttribute<TEnum> : NamedAttribute where TEnum : struct, Enum
{
    public override System.Type Names => typeof(TEnum);
}

/// <summary>What <see cref="NamedAttribute{TEnum}"/> says, for code that doesn't know the enumeration.</summary>
public abstract class NamedAttribute : System.Attribute
{
    public abstract System.Type Names { get; }
}

/// <summary>The column holds the name of a picture or a figure; empty for none.</summary>
/// <param name="key">The key of such assets, with a place for the name.</param>
/// <param name="endings">What follows the name, where one name stands for several assets.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetAttribute(string key, params string[] endings) : System.Attribute
{
    public IEnumerable<string> KeysOf(string name) =>
        name == "" ? [] : endings.DefaultIfEmpty("").Select(ending => string.Format(CultureInfo.InvariantCulture, key, name + ending));
}

/// <summary>The column holds the ids of rows of another table; 0 is none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowOfAttribute<TRow> : RowOfAttribute
{
    public override System.Type Row => typeof(TRow);
}

/// <summary>What <see cref="RowOfAttribute{TRow}"/> says, for code that doesn't know the table.</summary>
public abstract class RowOfAttribute : System.Attribute
{
    public abstract System.Type Row { get; }
}

/// <summary>The column holds the id of a weapon, a character or an item, as another column says.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowByTypeAttribute(string typeField) : System.Attribute
{
    /// <summary>What the id of a record belongs to; null where the type needs none.</summary>
    public System.Type? RowIn(object record) => (ItemType)record.GetType().GetField(typeField)!.GetValue(record)! switch
    {
        ItemType.None or ItemType.Money or ItemType.Gem or ItemType.Experience => null,
        ItemType.Weapon => typeof(WeaponData),
        ItemType.Character => typeof(CharacterData),
        _ => typeof(ItemData),
    };
}

/// <summary>The numbers mean something else for each kind of row. Designers write them by name.</summary>
/// <param name="kindField">Holds the kind: a member of an enumeration.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ParametersAttribute(string kindField) : System.Attribute
{
    public Enum KindOf(object record) => (Enum)record.GetType().GetField(kindField)!.GetValue(record)!;
}

/// <summary>A number that tables hold as a text; 0 where the text is none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextNumberAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(System.Type type) => new Converter();

    sealed class Converter : JsonConverter<int>
    {
        public override int Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options) =>
            int.TryParse(reader.GetString(), CultureInfo.InvariantCulture, out int number) ? number : 0;

        public override void Write(Utf8JsonWriter writer, int value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }
}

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
            long number = reader.GetInt64();
            return rule switch
            {
                FlagRule.One => number == 1,
                FlagRule.Positive => number > 0,
                _ => number != 0,
            };
        }

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions options) => writer.WriteNumberValue(value ? 1 : 0);
    }
}

/// <summary>A colour that tables hold as a text like "FF8800".</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HexColorAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(System.Type type) => new Converter();

    public static string Write(ByteColor color) => $"{color.R:X2}{color.G:X2}{color.B:X2}" + (color.A < 255 ? $"{color.A:X2}" : "");

    sealed class Converter : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, System.Type type, JsonSerializerOptions options) =>
            ColorDefine.ConvertColor(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) =>
            writer.WriteStringValue(HexColorAttribute.Write(value));
    }
}
