/*
 * Derives a column count from the width, then rows from the number of children, and puts child i
 * at column i % inRow, row i / inRow. The children's own sizes play no part. RowsAt and Arrange
 * read the item list, so CollectItems has to run before them.
 */
namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Places its children row by row in cells of one size.</summary>
public sealed class LayoutGrid : Layout
{
    readonly List<LayoutItem> items = [];
    Vector2 cellSize = new(100);
    int columns;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }

    /// <summary>0 for as many as there is room for.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    public override float PreferredWidth
    {
        get
        {
            CollectItems(items);
            return WidthOf(columns > 0 ? columns : Math.Max(1, items.Count)) + Padding.Width;
        }
    }

    public override float HeightAt(float width)
    {
        CollectItems(items);
        return HeightOf(RowsAt(ColumnsAt(width))) + Padding.Height;
    }

    private protected override void Arrange()
    {
        CollectItems(items);
        var room = Rect.Size - new Vector2(Padding.Width, Padding.Height);
        int inRow = ColumnsAt(Rect.Size.X);
        var share = Alignment.Shares();
        // Only columns in use count for alignment: two children in a grid of five are centred as a
        // pair. A last row that is not full still starts at the left edge of the others.
        var start = new Vector2(Padding.Left, Padding.Top) + new Vector2(
            (room.X - WidthOf(Math.Min(inRow, items.Count))) * share.X, (room.Y - HeightOf(RowsAt(inRow))) * (1 - share.Y));
        for (int i = 0; i < items.Count; i++)
            Put(items[i].Rect, start + new Vector2(i % inRow, i / inRow) * (cellSize + Spacing), cellSize);
    }

    /// <summary>
    /// n cells have only n - 1 gaps, so one gap is added before dividing: 320 wide with cells of
    /// 100 and gaps of 10 gives 330.01 / 110, three columns. The 0.01 absorbs rounding errors.
    /// </summary>
    int ColumnsAt(float width) => columns > 0 ? columns
        : Math.Max(1, (int)((width - Padding.Width + Spacing.X + 0.01f) / MathF.Max(1, cellSize.X + Spacing.X)));

    int RowsAt(int inRow) => (items.Count + inRow - 1) / inRow;

    float WidthOf(int inRow) => inRow * (cellSize.X + Spacing.X) - Spacing.X;

    float HeightOf(int rows) => rows == 0 ? 0 : rows * (cellSize.Y + Spacing.Y) - Spacing.Y;
}
