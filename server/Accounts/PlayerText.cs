namespace Tessaron.Server;

using System.Text;

/// <summary>What players write about themselves, as long as the game lets them.</summary>
static class PlayerText
{
    const int ShiftJis = 932, LongestName = 24, LongestComment = 40;

    /// <summary>In which the game counts how wide a text is.</summary>
    static readonly Encoding counter = CodePagesEncodingProvider.Instance.GetEncoding(ShiftJis)!;

    public static string Name(string text) => Cut(text, LongestName);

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

    static string Cut(string text, int limit)
    {
        int end = Math.Min(text.Length, limit);
        while (counter.GetByteCount(text.AsSpan(0, end)) > limit)
            end--;
        return end > 0 && char.IsHighSurrogate(text[end - 1]) ? text[..(end - 1)] : text[..end];
    }
}
