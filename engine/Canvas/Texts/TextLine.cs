namespace Tessaron.Engine;

/// <summary>The letters from Start up to End, without the spaces that hang over the end.</summary>
/// <param name="Size">Of its largest letter.</param>
readonly record struct TextLine(int Start, int End, float Width, float Size);
