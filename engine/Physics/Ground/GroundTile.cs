namespace Tessaron.Engine;

/// <summary>A solid tile in the cell that starts at x, y.</summary>
public readonly record struct GroundTile(int X, int Y, TileShape Shape);
