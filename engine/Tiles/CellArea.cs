/*
 * Half-open rectangles of cell indices, by which a map knows where it was painted and which of
 * those cells are in sight.
 */
namespace Tessaron.Engine;

/// <summary>A rectangle of cells. The upper bounds are outside.</summary>
public readonly record struct CellArea(int MinX, int MinY, int MaxX, int MaxY)
{
    public int Width => MaxX - MinX;
    public int Height => MaxY - MinY;
    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>All cells that a part of the world touches.</summary>
    public static CellArea Covering(Rect part, float cellSize) => new(
        (int)MathF.Floor(part.X / cellSize), (int)MathF.Floor(part.Y / cellSize),
        (int)MathF.Ceiling(part.Right / cellSize), (int)MathF.Ceiling(part.Top / cellSize));

    public bool Contains(int x, int y) => x >= MinX && x < MaxX && y >= MinY && y < MaxY;

    /// <summary>
    /// An empty area is replaced, not widened: default with (5, 5) becomes 5, 5, 6, 6 and doesn't
    /// reach back to the origin.
    /// </summary>
    public CellArea Include(int x, int y) => IsEmpty
        ? new(x, y, x + 1, y + 1)
        : new(Math.Min(MinX, x), Math.Min(MinY, y), Math.Max(MaxX, x + 1), Math.Max(MaxY, y + 1));

    /// <summary>
    /// Areas that don't meet give a width or height of zero or less, so loops over the result visit
    /// no cell.
    /// </summary>
    public CellArea Intersect(CellArea other) =>
        new(Math.Max(MinX, other.MinX), Math.Max(MinY, other.MinY), Math.Min(MaxX, other.MaxX), Math.Min(MaxY, other.MaxY));
}
