namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Keeps what others will read to one short line, while the player writes it.</summary>
public static class PublicLine
{
    /// <param name="mostBytes">In Shift_JIS, where wide letters count two.</param>
    public static void Restrict(TextField field, int mostBytes)
    {
        field.Limit = mostBytes;
        field.Filter = static (_, _, typed) => char.IsSurrogate(typed) ? '\0' : typed;
        field.Changed = text => Shorten(field, text, mostBytes);
    }

    static void Shorten(TextField field, string text, int mostBytes)
    {
        string line = text.ReplaceLineEndings("");
        while (TextRules.ShiftJisLength(line) > mostBytes)
            line = line[..^1];
        if (line != text)
            field.SetQuietly(line);
    }
}
