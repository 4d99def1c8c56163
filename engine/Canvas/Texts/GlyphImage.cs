namespace Tessaron.Engine;

/// <summary>A letter drawn in white on an atlas.</summary>
/// <param name="Left">Pixels from where the letter begins to the left edge of its picture.</param>
/// <param name="Top">Pixels from the line on which it stands up to the upper edge.</param>
readonly record struct GlyphImage(AtlasPart Part, int Left, int Top)
{
    public bool IsEmpty => Part.Texture == null;
}
