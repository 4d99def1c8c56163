namespace Tessaron.Engine;

using System.Globalization;
using System.Text;

/// <summary>The fonts of one language: each letter comes from the first one that has it.</summary>
/// <param name="latin">Goes before all others for letters and digits of Europe.</param>
/// <param name="language">As the system knows it, which brings the letters that all of these lack.</param>
sealed class FontStack(FontFace? latin, List<FontFace> faces, string language)
{
    /// <summary>From here on stand punctuation and letters that each language draws in its own way.</summary>
    public const int EndOfLatin = 0x2000;

    readonly Dictionary<Rune, FontGlyph> glyphs = [];

    public FontGlyph Find(Rune character)
    {
        if (!glyphs.TryGetValue(character, out var glyph))
            glyphs[character] = glyph = Search(character);
        return glyph;
    }

    FontGlyph Search(Rune character)
    {
        if (character.Value < EndOfLatin && Take(latin, character) is { } first)
            return first with { IsLatin = true };
        foreach (var face in faces)
            if (Take(face, character) is { } found)
                return found;
        return Take(FontFace.FindFor(character, language), character) ?? Stranger(character);
    }

    /// <summary>A character that no font has shows an empty box; those that are never seen show nothing.</summary>
    FontGlyph Stranger(Rune character) => Rune.GetUnicodeCategory(character) switch
    {
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark => default,
        UnicodeCategory.SpaceSeparator => new(null, 0, character.Value == LineRules.WideSpace ? 1 : 0.25f),
        _ when (latin ?? faces.FirstOrDefault()) is { } face => new(face, 0, face.AdvanceOf(0)),
        _ => default,
    };

    /// <summary>Some fonts hold empty drawings in place of letters that they lack.</summary>
    static FontGlyph? Take(FontFace? face, Rune character) =>
        face?.GlyphOf(character) is { } glyph and not 0 && (Rune.IsWhiteSpace(character) || !face.IsEmpty(glyph))
            ? new(face, glyph, face.AdvanceOf(glyph)) : null;
}
