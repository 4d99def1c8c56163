/*
 * Holds the serializer options that Json.Write and JsonRecord share, so that records look the same
 * from both. When the serializer first needs a type, it builds a contract and hands it to
 * KeepFields, which picks and sorts the fields, lets Name rename or split them, and lets NeverNull
 * wrap their getters and setters. Afterwards reading and writing only call the delegates left in
 * the contract.
 */
namespace Tessaron.Engine;

using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

/// <summary>How records become JSON: their fields by name, in declared order.</summary>
static class JsonFormat
{
    public static readonly JsonSerializerOptions Options = new()
    {
        Encoder = new PlainTextEncoder(),
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new NumberedBytes(), new KnownMembers() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    static void KeepFields(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        // Base classes come first, then the metadata token keeps the declared order: a base with A
        // and a derived class with B and C give A, B, C. ToList must run before the clearing
        // below, because the query reads the very list that is emptied.
        var fields = type.Properties
            .Where(property => property.AttributeProvider is FieldInfo && property.PropertyType != typeof(object))
            .OrderBy(property => Depth(((FieldInfo)property.AttributeProvider!).DeclaringType))
            .ThenBy(property => ((FieldInfo)property.AttributeProvider!).MetadataToken)
            .SelectMany(property => Name(type, property))
            .ToList();
        type.Properties.Clear();
        foreach (var field in fields)
            type.Properties.Add(field);
        NeverNull(type, fields);
    }

    static IEnumerable<JsonPropertyInfo> Name(JsonTypeInfo type, JsonPropertyInfo field)
    {
        var names = ((FieldInfo)field.AttributeProvider!).GetCustomAttribute<JsonKeyAttribute>()?.Names;
        if (names?.Count > 1)
            return SpreadOut(type, field, names);
        field.Name = names?[0] ?? field.Name;
        return [field];
    }

    /// <summary>
    /// Names x and y on a field whose record has X and Y put x and y straight into the outer
    /// object. Getter and setter both go through the object that the field already holds, so the
    /// constructor must have made one, and it must be a class: a struct would change only in its
    /// box.
    /// </summary>
    static IEnumerable<JsonPropertyInfo> SpreadOut(JsonTypeInfo type, JsonPropertyInfo field, IReadOnlyList<string> names)
    {
        var members = field.PropertyType.GetFields(BindingFlags.Public | BindingFlags.Instance);
        if (members.Length != names.Count)
            throw new InvalidOperationException($"{type.Type.Name}.{field.Name} has {names.Count} names for {members.Length} members.");
        return members.Zip(names, (member, name) =>
        {
            var spread = type.CreateJsonPropertyInfo(member.FieldType, name);
            spread.Get = record => member.GetValue(field.Get!(record));
            spread.Set = (record, value) => member.SetValue(field.Get!(record), value);
            return spread;
        });
    }

    /// <summary>Null counts as missing: reading leaves the constructor's value. Texts and lists are never null, they are empty.</summary>
    static void NeverNull(JsonTypeInfo type, List<JsonPropertyInfo> fields)
    {
        foreach (var field in fields)
        {
            if (field.PropertyType.IsValueType || field is not { Get: { } get, Set: { } set })
                continue;
            field.Set = (record, value) =>
            {
                if (value != null)
                    set(record, value);
            };
            if (EmptyValue(field.PropertyType) is not { } empty)
                continue;
            field.Get = record => get(record) ?? empty;
            // Catches a null that the constructor left and no member replaced. It asks the
            // unwrapped getter, as the wrapped one hides null, and makes a new value each time,
            // since records sharing one list would see each other's elements.
            type.OnDeserialized += record =>
            {
                if (get(record) == null)
                    set(record, EmptyValue(field.PropertyType));
            };
        }
    }

    /// <summary>
    /// Null for other types, such as records and dictionaries: their fields may stay null.
    /// </summary>
    static object? EmptyValue(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? Activator.CreateInstance(type)
        : null;

    static int Depth(Type? type) => type == null ? 0 : 1 + Depth(type.BaseType);

    /// <summary>
    /// Serves enumerations whose field has no FallbackAttribute, since a converter on the field
    /// goes before those in the options.
    /// </summary>
    sealed class KnownMembers : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsEnum;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(MemberConverter<>).MakeGenericType(type))!;
    }

    /// <summary>Bytes are an array of numbers, where .NET would write Base64.</summary>
    sealed class NumberedBytes : JsonConverter<byte[]>
    {
        public override byte[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
                throw new JsonException("Bytes are an array of numbers.");
            var bytes = new List<byte>();
            // Ends on the closing bracket, where the serializer expects a converter to leave the
            // reader. GetByte throws for 256 or -1 and cuts nothing down.
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                bytes.Add(reader.GetByte());
            return [.. bytes];
        }

        public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (byte number in value)
                writer.WriteNumberValue(number);
            writer.WriteEndArray();
        }
    }
}
