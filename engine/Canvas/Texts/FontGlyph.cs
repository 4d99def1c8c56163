namespace Tessaron.Engine;

/// <summary>The drawing of one letter in a font; without a font nothing is drawn.</summary>
/// <param name="Advance">To the next letter, as a share of the type size.</param>
readonly record struct FontGlyph(FontFace? Face, ushort Number, float Advance, bool IsLatin = false);
