namespace Tessaron.Engine;

using System.Text;

/// <summary>One letter of a text that is laid out.</summary>
/// <param name="Size">Of its type, in canvas units.</param>
/// <param name="Shift">From the end of the letter before to where it is drawn: kerning, or its place in a digit's cell.</param>
/// <param name="Advance">From the end of the letter before to its own end.</param>
/// <param name="Color">Given by a tag; null for that of the text.</param>
readonly record struct TextLetter(Rune Character, FontGlyph Glyph, float Size, float Shift, float Advance, Color? Color)
{
    public bool IsLineBreak => Character.Value == '\n';
}
