namespace Tessaron.Server;

using System.Globalization;
using System.Text;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What players write about themselves, as long as the game lets them. Others see nothing that the game wouldn't have taken.</summary>
static class PlayerText
{
    const int LongestName = 24, LongestComment = 40;

    /// <summary>Of whoever has written nothing that can be seen.</summary>
    const string Nameless = "?";

    /// <summary>Unicode counts them among the letters and symbols.</summary>
    const string EmptyLetters = "\u115f\u1160\u2800\u3164\uffa0";

    static readonly TabooWordCheck taboo = new();

    static PlayerText() => taboo.Init();

    public static string Name(string text) => Cut(text, LongestName) is var name && name.EnumerateRunes().Any(IsSeen) && !taboo.IsMatch(name) ? name : Nameless;

    public static string Comment(string text) => Cut(text, LongestComment) is var comment && taboo.IsMatch(comment) ? "" : comment;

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

    /// <summary>Accents alone are no more than specks.</summary>
    static bool IsSeen(Rune sign) => !EmptyLetters.Contains(sign.ToString()) && Rune.GetUnicodeCategory(sign) is not (
        UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator or UnicodeCategory.Format or
        UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);

    /// <summary>A line break would run over what stands below.</summary>
    static string Cut(string text, int limit)
    {
        text = string.Concat(text.Where(sign => !char.IsControl(sign)).Take(limit));
        while (TextRules.ShiftJisLength(text) > limit || char.IsHighSurrogate(text.LastOrDefault()))
            text = text[..^1];
        return text;
    }
}
