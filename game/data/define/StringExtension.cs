namespace Tessaron.Util;

public static class StringExtension
{
    /// <summary>Makes a text of the player fit between the quotes of JSON, with something else for line breaks.</summary>
    public static string ConvertJsonString(this string str, string replaceString) =>
        str.Replace("\r\n", replaceString).Replace("\r", replaceString).Replace("\n", replaceString)
            .Replace(@"\", @"\\").Replace("\"", "\\\"");

    /// <summary>Cuts a text into pieces of equal length; the last one holds the rest.</summary>
    public static string[] SubstringAtCount(this string str, int count) => [.. str.Chunk(count).Select(piece => new string(piece))];
}
