namespace Tessaron.Server;

using System.Text;
using Tessaron.Engine;

/// <summary>What players write about themselves, as long as the game lets them.</summary>
static class PlayerText
{
    const int LongestName = 24, LongestComment = 40;

    /// <summary>Of a player whom the servers have forgotten: the game tells its name only after the next duel.</summary>
    const string Nameless = "?";

    public static string Name(string text) => Cut(text, LongestName) is { Length: > 0 } name ? name : Nameless;

    public static string Comment(string text) => Cut(text, LongestComment);

    /// <summary>The game escapes some texts once more than JSON does.</summary>
    public static string Unescape(string text)
    {
        var plain = new StringBuilder();
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] == '\\' && i + 1 < text.Length)
                i++;
            plain.Append(text[i]);
        }
        return plain.ToString();
    }

    /// <summary>A line break would run over what stands below.</summary>
    static string Cut(string text, int limit)
    {
        text = string.Concat(text.Where(sign => !char.IsControl(sign)).Take(limit));
        while (TextRules.ShiftJisLength(text) > limit || char.IsHighSurrogate(text.LastOrDefault()))
            text = text[..^1];
        return text;
    }
}
