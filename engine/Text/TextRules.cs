namespace Tessaron.Engine;

using System.Globalization;
using System.Text;

/// <summary>What counts when players type names.</summary>
public static class TextRules
{
    const int ShiftJis = 932;
    const CompareOptions Alike = CompareOptions.IgnoreCase | CompareOptions.IgnoreSymbols | CompareOptions.IgnoreKanaType | CompareOptions.IgnoreWidth;

    static readonly Encoding shiftJis =
        CodePagesEncodingProvider.Instance.GetEncoding(ShiftJis, EncoderFallback.ReplacementFallback, DecoderFallback.ReplacementFallback)!;

    /// <summary>The length of a text in Shift_JIS: 1 for narrow characters, 2 for wide ones, 1 for each that it lacks.</summary>
    public static int ShiftJisLength(string text) => shiftJis.GetByteCount(text);

    /// <summary>Whether a reader sees nothing. A line that takes no emoji keeps what had joined them.</summary>
    public static bool IsBlank(string text) => text.All(static letter =>
        char.IsWhiteSpace(letter) || char.GetUnicodeCategory(letter) is UnicodeCategory.Format or UnicodeCategory.NonSpacingMark);

    /// <summary>For a place in a text with tags: what looks like one in here is drawn as it was typed.</summary>
    public static string Plain(string typed) => typed.Replace("<", $"<{TextLayout.Nothing}");

    /// <summary>Whether two words are the same to a reader: letter case, symbols, kind of kana and width don't count.</summary>
    public static bool AreAlike(string a, string b) => CultureInfo.InvariantCulture.CompareInfo.Compare(a, b, Alike) == 0;
}
