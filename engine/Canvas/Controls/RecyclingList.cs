namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows any number of entries in a scroll view by as many cells as fit into it: one that leaves at one end comes back
/// at the other with another entry.
/// </summary>
public class RecyclingList : Component
{
    RecycledCells? cells;
    Action<CanvasRect, int>? bind;

    public ScrollView View = null!;

    /// <summary>From which the cells are made.</summary>
    public Template? Cell;

    public Vector2 CellSize = new(100), Spacing;
    public Padding Padding;

    /// <summary>The cells in the order of their entries.</summary>
    public IReadOnlyList<CanvasRect> Cells => cells?.Items ?? [];

    public int Count { get; private set; }

    /// <summary>Entries side by side: in a row of a vertical list, in a column of a horizontal one.</summary>
    public int Lanes => cells?.Lanes ?? 1;

    /// <summary>Begins at the first of so many entries.</summary>
    /// <param name="bind">Shows an entry in a cell; called again and again while the list scrolls.</param>
    public void Fill(int count, Action<CanvasRect, int> bind)
    {
        this.bind = bind;
        if (cells == null)
        {
            cells = new(View, MakeCell, (cell, index) => this.bind(cell, index));
            View.Changed += _ => cells.Follow();
            View.Viewport.Resized += Rebuild;
        }
        Count = Math.Max(0, count);
        View.Stop();
        cells.Way = 0;
        Rebuild();
    }

    /// <summary>Shows more or fewer entries from now on, and stays where it is as far as they reach.</summary>
    public void Resize(int count)
    {
        Count = Math.Max(0, count);
        Rebuild();
        if (cells!.Way > cells.LongestWay)
            MoveTo(cells.LongestWay);
    }

    /// <summary>Shows all entries anew where they are.</summary>
    public void Refresh() => cells?.Bind();

    /// <summary>Puts this entry's row at the start of the view, as far as the end of the list allows.</summary>
    public void ScrollTo(int index) =>
        MoveTo(Math.Min(Math.Max(0, index) / Lanes * (CellSize + Spacing)[View.IsVertical ? 1 : 0], cells!.LongestWay));

    protected internal override void OnDestroyed()
    {
        if (cells != null && View.IsAlive())
            View.Viewport.Resized -= Rebuild;
    }

    protected virtual CanvasRect MakeCell() =>
        Cell?.Create(View.Content.Object).Get<CanvasRect>() ?? throw new InvalidOperationException($"The list \"{Object.Name}\" needs a template with a rectangle for its cells.");

    void Rebuild()
    {
        int side = View.IsVertical ? 0 : 1;
        float across = View.Content.Size[side] - (View.IsVertical ? Padding.Width : Padding.Height) + Spacing[side];
        int lanes = Math.Max(1, (int)((across + 0.01f) / (CellSize + Spacing)[side]));
        cells!.Arrange(Count, lanes, CellSize, Spacing, Padding);
        cells.Bind();
    }

    void MoveTo(float way)
    {
        View.Stop();
        cells!.Way = way;
        cells.Follow();
    }
}
