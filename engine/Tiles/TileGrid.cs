namespace Tessaron.Engine;

/// <summary>Keeps the tiles of a map in one block, which grows with what is painted.</summary>
sealed class TileGrid
{
    Tile?[] cells = [];
    CellArea block;

    /// <summary>Holds everything painted since it was cleared or compressed.</summary>
    public CellArea Area { get; private set; }

    public Tile? this[int x, int y]
    {
        get => block.Contains(x, y) ? cells[IndexOf(x, y)] : null;
        set
        {
            if (value != null && !block.Contains(x, y))
                Grow(x, y);
            if (block.Contains(x, y))
                cells[IndexOf(x, y)] = value;
            if (value != null)
                Area = Area.Include(x, y);
        }
    }

    public void Clear()
    {
        Array.Clear(cells);
        Area = default;
    }

    /// <summary>Shrinks the area to the cells that hold something.</summary>
    public void Compress()
    {
        var painted = default(CellArea);
        for (int y = Area.MinY; y < Area.MaxY; y++)
            for (int x = Area.MinX; x < Area.MaxX; x++)
                if (this[x, y] != null)
                    painted = painted.Include(x, y);
        Area = painted;
    }

    /// <summary>Leaves as much room again beyond the new cell, so that painting a row doesn't move all cells each time.</summary>
    void Grow(int x, int y)
    {
        var (old, oldCells) = (block, cells);
        int width = Math.Max(16, old.Width), height = Math.Max(16, old.Height);
        block = old.Include(x, y);
        block = new(
            x < old.MinX || old.IsEmpty ? block.MinX - width : block.MinX, y < old.MinY || old.IsEmpty ? block.MinY - height : block.MinY,
            x >= old.MaxX ? block.MaxX + width : block.MaxX, y >= old.MaxY ? block.MaxY + height : block.MaxY);
        cells = new Tile?[block.Width * block.Height];
        for (int row = old.MinY; row < old.MaxY; row++)
            Array.Copy(oldCells, (row - old.MinY) * old.Width, cells, IndexOf(old.MinX, row), old.Width);
    }

    int IndexOf(int x, int y) => (y - block.MinY) * block.Width + x - block.MinX;
}
