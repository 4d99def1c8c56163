namespace Tessaron.Engine;

using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>The fonts of each language and the styles by name, as the file "type.json" of the interface's pictures states them.</summary>
static class TypeBook
{
    /// <summary>The fonts for Latin letters and digits, whatever the language.</summary>
    const string Latin = "Latin";

    /// <summary>The column with the name by which systems know a language.</summary>
    const string Code = "code";

    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        Converters = { new ColorConverter() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    static readonly Dictionary<(string Language, string Font), FontStack> stacks = [];
    static Contents? contents;

    static Contents Book => contents ??= JsonSerializer.Deserialize<Contents>(File.ReadAllText(Content.PathOf("ui/type.json")), options)!;

    /// <summary>An unknown name is logged and gives plain text.</summary>
    public static TypeStyle Find(string style)
    {
        if (Book.Styles.TryGetValue(style, out var found))
            return found;
        Log.Error($"There is no type style \"{style}\".");
        return Book.Styles[style] = new();
    }

    /// <param name="language">One of <see cref="Texts.Languages"/>.</param>
    /// <param name="font">A column of the table: <see cref="TypeStyle.Display"/> or <see cref="TypeStyle.Reading"/>.</param>
    public static FontStack Fonts(string language, string font)
    {
        if (stacks.TryGetValue((language, font), out var stack))
            return stack;
        var faces = new List<FontFace>();
        AddFaces(language, font, faces);
        AddFaces(language, TypeStyle.Reading, faces);
        foreach (string other in Texts.Languages)
            AddFaces(other, TypeStyle.Reading, faces);
        return stacks[(language, font)] = new(FontFace.Find(Book.Fonts[Latin][font]), faces, Book.Fonts[language][Code]);
    }

    static void AddFaces(string language, string font, List<FontFace> faces)
    {
        if (FontFace.Find(Book.Fonts[language][font]) is { } face && !faces.Contains(face))
            faces.Add(face);
    }

    sealed record Contents(Dictionary<string, Dictionary<string, string>> Fonts, Dictionary<string, TypeStyle> Styles);

    sealed class ColorConverter : JsonConverter<Color>
    {
        public override Color Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Palette.Read(reader.GetString()!);

        public override void Write(Utf8JsonWriter writer, Color value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
