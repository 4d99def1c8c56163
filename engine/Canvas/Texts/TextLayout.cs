namespace Tessaron.Engine;

using System.Runtime.InteropServices;
using System.Text;

/// <summary>The letters of a text with their measures, and the lines into which they fall.</summary>
sealed class TextLayout
{
    /// <summary>A sign that isn't drawn and takes no room.</summary>
    public const char Nothing = '\u2060';

    /// <summary>The cell of a digit where numbers count, in sizes.</summary>
    const float DigitCell = 0.62f;

    /// <summary>Rounding must not break a line that was measured before.</summary>
    const float Slack = 0.01f;

    static readonly TextTags tags = new();

    readonly List<TextLetter> letters = [];
    readonly List<TextLine> lines = [];

    public ReadOnlySpan<TextLetter> Letters => CollectionsMarshal.AsSpan(letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    /// <summary>Of the widest line.</summary>
    public float Width { get; private set; }

    /// <summary>All lines' sizes added up.</summary>
    public float Size { get; private set; }

    /// <summary>Whether a word is longer than a line and had to be cut.</summary>
    public bool CutsWords { get; private set; }

    /// <param name="isPlain">What looks like a tag is drawn as it stands.</param>
    public void Read(ReadOnlySpan<char> text, FontStack fonts, float size, bool isPlain, bool equalDigits)
    {
        letters.Clear();
        tags.Clear();
        var before = default(TextLetter);
        while (!text.IsEmpty)
        {
            if (!isPlain && text[0] == '<' && tags.Take(text) is > 0 and var tag)
            {
                text = text[tag..];
                continue;
            }
            // Half a character, left by careless cutting, becomes the sign for an unreadable one.
            Rune.DecodeFromUtf16(text, out var character, out int length);
            text = text[length..];
            if (character.Value is '\r' or Nothing)
                continue;
            before = Measure(character, fonts.Find(character), tags.Size ?? size, equalDigits, before);
            letters.Add(before);
        }
    }

    public float WidthOf(int characters)
    {
        float width = 0;
        foreach (ref readonly var letter in Letters)
        {
            characters -= letter.Character.Utf16SequenceLength;
            if (characters < 0)
                break;
            width += letter.Advance;
        }
        return width;
    }

    public int CharacterAt(float x)
    {
        int characters = 0;
        foreach (ref readonly var letter in Letters)
        {
            if (x < letter.Advance / 2)
                break;
            x -= letter.Advance;
            characters += letter.Character.Utf16SequenceLength;
        }
        return characters;
    }

    /// <summary>Lines end where readers pause, as long as that takes no further line.</summary>
    /// <param name="limit">The longest line; 0 for no limit.</param>
    public void Break(float limit)
    {
        Break(limit, longestPause: 0);
        int fewest = lines.Count, pause = limit > 0 && fewest > 1 ? LineRules.LongestPause : 0;
        while (pause > 0)
        {
            Break(limit, pause);
            pause = lines.Count > fewest ? pause - 1 : 0;
        }
        if (lines.Count > fewest)
            Break(limit, longestPause: 0);
    }

    /// <param name="longestPause">Longer ones count like this one.</param>
    void Break(float limit, int longestPause)
    {
        lines.Clear();
        (Width, Size, CutsWords) = (0, 0, false);
        int start = 0;
        do
            start = AddLine(start, limit > 0 ? limit + Slack : float.PositiveInfinity, longestPause);
        while (start <= letters.Count);
    }

    static TextLetter Measure(Rune character, FontGlyph glyph, float size, bool equalDigits, in TextLetter before)
    {
        float advance = glyph.Advance * size, shift = 0;
        if (equalDigits && Rune.IsDigit(character) && glyph.IsLatin)
        {
            shift = (DigitCell * size - advance) / 2;
            advance = DigitCell * size;
        }
        else if (glyph.IsLatin && before.Glyph.IsLatin && before.Glyph.Face == glyph.Face && before.Size == size)
        {
            shift = glyph.Face!.KerningOf(before.Character, character) * size;
            advance += shift;
        }
        return new(character, glyph, size, shift, advance, tags.Color);
    }

    /// <summary>Adds the line that begins here; tells where the next one does, beyond the end if there is none.</summary>
    int AddLine(int start, float limit, int longestPause)
    {
        float width = 0, widthAtBreak = 0, seen = 0;
        int breakAt = start, pauseAtBreak = 0;
        for (int i = start; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.IsLineBreak)
                return End(i, width, i + 1);
            width += letter.Advance;
            bool isSpace = LineRules.IsSpace(letter.Character);
            if (width > limit && !isSpace && i > start)
            {
                CutsWords |= breakAt == start;
                return breakAt > start ? End(breakAt, widthAtBreak, breakAt) : End(i, seen, i);
            }
            if (!isSpace)
                seen = width;
            if (i + 1 == letters.Count || !LineRules.CanBreak(letter.Character, letters[i + 1].Character))
                continue;
            int pause = width < limit / 3 ? 0 : Math.Min(longestPause, LineRules.PauseBetween(letter.Character, letters[i + 1].Character));
            if (pause >= pauseAtBreak)
                (breakAt, widthAtBreak, pauseAtBreak) = (i + 1, seen, pause);
        }
        return End(letters.Count, width, letters.Count + 1);

        int End(int end, float lineWidth, int next)
        {
            float size = 0;
            for (int i = start; i < end; i++)
                size = MathF.Max(size, letters[i].Size);
            if (size == 0)
                size = lines.Count > 0 ? lines[^1].Size : letters.Count > 0 ? letters[0].Size : 0;
            lines.Add(new(start, end, lineWidth, size));
            Width = MathF.Max(Width, lineWidth);
            Size += size;
            return next;
        }
    }
}
