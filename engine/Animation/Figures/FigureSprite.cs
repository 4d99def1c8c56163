namespace Tessaron.Engine;

/// <summary>A run of art that belongs to one bone.</summary>
/// <param name="Shape">Where it lies in the picture, y downwards.</param>
/// <param name="Part">Where it lies in the figure's texture, in pixels.</param>
public readonly record struct FigureSprite(int Bone, Rect Shape, Rect Part);
