namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Words that come with the program.</summary>
static class WordList
{
    const string Key = "list";

    /// <exception cref="FormatException">The file holds no list of words.</exception>
    public static List<string> Load(string name) =>
        Json.ReadMap(File.ReadAllText(Content.PathOf($"json/{name}.json"))).GetValueOrDefault(Key) is List<object?> words
            ? words.ConvertAll(word => (string)word!)
            : throw new FormatException($"\"{name}\" has no \"{Key}\".");
}
