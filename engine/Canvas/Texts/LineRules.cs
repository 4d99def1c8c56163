namespace Tessaron.Engine;

using System.Text;

/// <summary>Where a text may go on in the next line.</summary>
static class LineRules
{
    public const char WideSpace = '\u3000';

    /// <summary>After a mark.</summary>
    public const int LongestPause = 2;

    const char FixedSpace = '\u00A0';

    /// <summary>Closing marks, small kana and marks of length never begin a line.</summary>
    const string NeverFirst = "!%),.:;?]}¢°’”‰′″℃、。々〉》」』】〕〗〙〟〻ぁぃぅぇぉっゃゅょゎゕゖ゛゜ゝゞァィゥェォッャュョヮヵヶ・ーヽヾ！％），．：；？］｝～…‥–—×";

    /// <summary>Opening marks never end one.</summary>
    const string NeverLast = "$([{£¥‘“〈《「『【〔〖〘〝＄（［｛￡￥#@";

    /// <summary>Marks after which a Japanese or Chinese sentence takes a breath.</summary>
    const string Breaths = "、。，！？：；\u3000";

    /// <summary>Japanese particles: what is no hiragana after them begins another word.</summary>
    const string Particles = "はがをにでとものへやて";

    /// <summary>Spaces hang over the end of a line.</summary>
    public static bool IsSpace(Rune letter) => letter.Value is ' ' or WideSpace;

    public static bool CanBreak(Rune before, Rune after)
    {
        if (before.Value == FixedSpace || after.Value == FixedSpace || IsSpace(after))
            return false;
        if (IsSpace(before) || before.Value == '-' && Rune.IsLetter(after))
            return true;
        if (!IsIdeographic(before) && !IsIdeographic(after))
            return false;
        return !Contains(NeverFirst, after) && !Contains(NeverLast, before);
    }

    /// <summary>How long a reader pauses here, where a line can end: 1 between words that can be told apart, 0 within them.</summary>
    public static int PauseBetween(Rune before, Rune after) =>
        Contains(Breaths, before) ? LongestPause : Contains(Particles, before) && after.Value is < 0x3040 or >= 0x30A0 ? 1 : 0;

    /// <summary>Japanese and Chinese stand without spaces and break anywhere; Korean breaks between words.</summary>
    static bool IsIdeographic(Rune letter) => letter.Value
        is >= 0x2E80 and < 0x3130 or >= 0x3190 and < 0xA4D0 or >= 0xF900 and < 0xFB00
        or >= 0xFE30 and < 0xFE50 or >= 0xFF00 and < 0xFFA0 or >= 0x20000 and < 0x40000;

    static bool Contains(string marks, Rune letter) => letter.IsBmp && marks.Contains((char)letter.Value);
}
