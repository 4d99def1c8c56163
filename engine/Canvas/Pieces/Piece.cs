namespace Tessaron.Engine;

/// <summary>A picture of the interface that any widget can show at any size.</summary>
/// <param name="CutX">How much of its left and right ends keeps its shape when it is stretched; 0 where it is scaled as a whole.</param>
/// <param name="CutY">How much of its upper and lower ends keeps its shape when it is stretched; 0 where it is scaled as a whole.</param>
public sealed record Piece(Picture Picture, float CutX = 0, float CutY = 0);
