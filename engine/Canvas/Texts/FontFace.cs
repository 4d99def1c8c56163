namespace Tessaron.Engine;

using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;

/// <summary>A font of the system in one weight. All its measures are shares of the type size.</summary>
sealed class FontFace
{
    static readonly Dictionary<string, FontFace?> faces = [];
    static int lastNumber;

    readonly SKTypeface typeface;
    readonly float scale;
    readonly SKFont measuring;
    readonly Dictionary<int, float> advances = [];
    readonly Dictionary<(Rune, Rune), float> kernings = [];
    readonly HarfBuzzSharp.Buffer pair = new();
    Font? shaper;

    /// <param name="scale">Makes up for a font whose letters are smaller than those of others.</param>
    FontFace(SKTypeface typeface, float scale = 1)
    {
        (this.typeface, this.scale) = (typeface, scale);
        measuring = MakeFont(typeface.UnitsPerEm);
    }

    /// <summary>For keys of caches.</summary>
    public int Number { get; } = ++lastNumber;

    /// <summary>Null, with a line in the log, when the system lacks it.</summary>
    /// <param name="name">Family and weight, as in "Quicksand 700", and perhaps how large its letters are drawn: "Quicksand 700 110%".</param>
    public static FontFace? Find(string name)
    {
        if (faces.TryGetValue(name, out var face))
            return face;
        string[] words = name.Split(' ');
        int end = words[^1].EndsWith('%') ? words.Length - 2 : words.Length - 1;
        string family = string.Join(' ', words[..end]);
        float scale = end < words.Length - 1 ? float.Parse(words[^1][..^1], CultureInfo.InvariantCulture) / 100 : 1;
        using var style = new SKFontStyle(int.Parse(words[end], CultureInfo.InvariantCulture), (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        // Some systems answer with another family instead of none, and Japanese and Korean ones with the name that it has there.
        if (SKFontManager.Default.MatchFamily(family, style) is { } found && (found.FamilyName == family || SKFontManager.Default.FontFamilies.Contains(family)))
            face = new(found, scale);
        else
            Log.Warning($"The font {family} isn't installed.");
        return faces[name] = face;
    }

    /// <summary>Any font of the system that has this character, bold as those of the game if there is such a one.</summary>
    /// <param name="language">Chinese and Japanese draw many characters differently: "ja", "zh-Hant".</param>
    public static FontFace? FindFor(Rune character, string language)
    {
        if (SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, [language], character.Value) is not { } found)
            return null;
        string name = $"{found.FamilyName} {found.FontWeight}";
        return faces.TryGetValue(name, out var face) && face != null ? face : faces[name] = new(found);
    }

    /// <summary>0 when it lacks the character.</summary>
    public ushort GlyphOf(Rune character) => measuring.GetGlyph(character.Value);

    public bool IsEmpty(ushort glyph)
    {
        using var path = measuring.GetGlyphPath(glyph);
        return path is not { IsEmpty: false };
    }

    public float AdvanceOf(ushort glyph)
    {
        if (!advances.TryGetValue(glyph, out float advance))
            advances[glyph] = advance = measuring.GetGlyphWidths([glyph])[0] / typeface.UnitsPerEm;
        return advance;
    }

    /// <summary>How much closer (below 0) the second letter stands to the first one than usual.</summary>
    public float KerningOf(Rune first, Rune second)
    {
        if (kernings.TryGetValue((first, second), out float kerning))
            return kerning;
        shaper ??= MakeShaper();
        pair.ClearContents();
        pair.AddUtf16(first.ToString() + second);
        pair.GuessSegmentProperties();
        shaper.Shape(pair);
        var (glyphs, places) = (pair.GlyphInfos, pair.GlyphPositions);
        kerning = glyphs.Length == 2 ? scale * places[0].XAdvance / typeface.UnitsPerEm - AdvanceOf((ushort)glyphs[0].Codepoint) : 0;
        return kernings[(first, second)] = kerning;
    }

    public SKFont MakeFont(float size) => new(typeface, size * scale)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        Subpixel = true,
        LinearMetrics = true,
    };

    Font MakeShaper()
    {
        SKStreamAsset file = typeface.OpenStream(out int index);
        // Usually the system maps the file: a Japanese font has 20 MB, of which kerning needs little.
        if (file.GetMemoryBase() == 0)
            file = new SKMemoryStream(SKData.Create(file));
        using var blob = new Blob(file.GetMemoryBase(), file.Length, MemoryMode.ReadOnly, file.Dispose);
        using var face = new Face(blob, index) { UnitsPerEm = typeface.UnitsPerEm };
        var font = new Font(face);
        font.SetFunctionsOpenType();
        return font;
    }
}
