namespace Tessaron.Server;

using System.Net;
using System.Text.RegularExpressions;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>
/// Pages whose words stand under content/pages and whose facts come from the tables, so that they can't lie. A line with a hole for
/// which there is nothing is left out.
/// </summary>
static partial class PageWords
{
    /// <summary>Fills a hole that only decides whether its line is there.</summary>
    public const string Yes = " ";

    /// <param name="path">Below the folder of pages, with that of the language.</param>
    /// <returns>Null if there is no such page.</returns>
    public static string? Fill(string path, Dictionary<string, string> holes) => Content.PathOf($"pages/{path}") is var file && File.Exists(file)
        ? string.Join('\n', File.ReadLines(file).Select(line => FillLine(line, holes)).Where(line => line != null))
        : null;

    /// <param name="language">Its folder.</param>
    public static string In(LocalText text, string language) => WebUtility.HtmlEncode(language switch
    {
        "jp" => text.Japanese,
        "kr" => text.Korean,
        "tw" => text.TraditionalChinese,
        "cn" => text.SimplifiedChinese,
        _ => text.English,
    });

    /// <summary>Joins words with the comma of the language.</summary>
    public static string List(IEnumerable<string> words, string language) => string.Join(language is "jp" or "tw" or "cn" ? "、" : ", ", words);

    static string? FillLine(string line, Dictionary<string, string> holes)
    {
        bool isEmpty = false;
        string filled = Hole.Replace(line, hole =>
        {
            string value = holes.GetValueOrDefault(hole.Groups[1].Value, "");
            isEmpty |= value == "";
            return value;
        });
        return isEmpty ? null : filled;
    }

    [GeneratedRegex("{([a-z]+[0-9]?)}")]
    private static partial Regex Hole { get; }
}
