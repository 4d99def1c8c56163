namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// The cells of a list of any length, no more than its view needs: one that leaves at one end comes back at the other with another
/// entry. Its owner is a component, such as a <see cref="RecyclingList"/>.
/// </summary>
/// <param name="make">Makes a cell in the content of the view.</param>
/// <param name="bind">Shows an entry in a cell.</param>
public sealed class RecycledCells(ScrollView view, Func<CanvasRect> make, Action<CanvasRect, int> bind)
{
    static readonly Vector2 topLeft = new(0, 1);

    Vector2 cellSize, spacing;
    Padding padding;
    int count, rowsReady;

    /// <summary>The cells in the order of their entries.</summary>
    public List<CanvasRect> Items { get; } = [];

    /// <summary>The entry of the first cell.</summary>
    public int FirstIndex { get; private set; }

    /// <summary>Entries side by side across the way in which the list scrolls: the length of a row.</summary>
    public int Lanes { get; private set; } = 1;

    /// <summary>Rows beyond those that are seen.</summary>
    public int SpareRows { get; init; }

    /// <summary>How far the list has scrolled on.</summary>
    public float Way
    {
        get => view.IsVertical ? view.Content.Offset.Y : -view.Content.Offset.X;
        set => view.Content.Offset = view.IsVertical ? view.Content.Offset with { Y = value } : view.Content.Offset with { X = -value };
    }

    /// <summary>How far it can scroll.</summary>
    public float LongestWay => MathF.Max(0, view.Content.Size[Axis] - view.Viewport.Size[Axis]);

    /// <summary>Whether the view still has the length for which there are cells.</summary>
    public bool FitsView => RowsWanted == rowsReady;

    /// <summary>The axis along which the list scrolls.</summary>
    int Axis => view.IsVertical ? 1 : 0;

    Vector2 Pitch => cellSize + spacing;

    int RowsWanted => (int)MathF.Ceiling(view.Viewport.Size[Axis] / Pitch[Axis]) + 1 + SpareRows;

    /// <summary>Makes room for so many entries, and cells that stand where they belong. They show nothing new until they are bound.</summary>
    public void Arrange(int count, int lanes, Vector2 cellSize, Vector2 spacing, Padding padding)
    {
        (this.count, Lanes, this.cellSize, this.spacing, this.padding) = (Math.Max(0, count), lanes, cellSize, spacing, padding);
        int rows = (this.count + lanes - 1) / lanes;
        var size = view.Content.Size;
        size[Axis] = (view.IsVertical ? padding.Height : padding.Width) + MathF.Max(0, rows * Pitch[Axis] - spacing[Axis]);
        view.Content.Size = size;
        rowsReady = RowsWanted;
        int wanted = Math.Min(this.count, lanes * rowsReady);
        while (Items.Count > wanted)
        {
            Items[^1].Object.Destroy();
            Items.RemoveAt(Items.Count - 1);
        }
        while (Items.Count < wanted)
            Items.Add(make());
        FirstIndex = FirstWanted();
        for (int i = 0; i < Items.Count; i++)
            Place(Items[i], FirstIndex + i);
    }

    /// <summary>Binds all cells anew.</summary>
    public void Bind()
    {
        for (int i = 0; i < Items.Count; i++)
            bind(Items[i], FirstIndex + i);
    }

    /// <summary>Brings cells to where the list has scrolled.</summary>
    public void Follow()
    {
        int first = FirstWanted();
        if (Math.Abs(first - FirstIndex) >= Items.Count)
        {
            FirstIndex = first;
            for (int i = 0; i < Items.Count; i++)
                Show(Items[i], first + i);
            return;
        }
        while (FirstIndex < first)
            Turn(from: 0, to: Items.Count - 1, index: FirstIndex++ + Items.Count);
        while (FirstIndex > first)
            Turn(from: Items.Count - 1, to: 0, index: --FirstIndex);
    }

    void Turn(int from, int to, int index)
    {
        var cell = Items[from];
        Items.RemoveAt(from);
        Items.Insert(to, cell);
        Show(cell, index);
    }

    void Show(CanvasRect cell, int index)
    {
        Place(cell, index);
        bind(cell, index);
    }

    void Place(CanvasRect cell, int index)
    {
        var (lane, row) = (index % Lanes, index / Lanes);
        var corner = new Vector2(padding.Left, padding.Top) + (view.IsVertical ? new Vector2(lane, row) : new Vector2(row, lane)) * Pitch;
        var pivot = cell.Pivot;
        cell.Set(topLeft, new(corner.X + pivot.X * cellSize.X, -corner.Y - (1 - pivot.Y) * cellSize.Y), cellSize);
    }

    /// <summary>
    /// The entry that has to be in the first cell, so that the view is full. A row that ends just where the view begins stays as it is.
    /// </summary>
    int FirstWanted()
    {
        float rows = (Way - (view.IsVertical ? padding.Top : padding.Left)) / Pitch[Axis];
        int first = Math.Clamp(FirstIndex, ((int)MathF.Ceiling(rows) - 1) * Lanes, (int)MathF.Floor(rows) * Lanes);
        return Math.Clamp(first, 0, Math.Max(0, count - Items.Count));
    }
}
