namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Shows any number of entries in a scroll view by as many cells as fit into it: one that leaves at one end comes back
/// at the other with another entry.
/// </summary>
public class RecyclingList : Component
{
    readonly List<CanvasRect> cells = [];
    Action<CanvasRect, int>? bind;

    public ScrollView View = null!;

    /// <summary>From which the cells are made.</summary>
    public Template? Cell;

    public Vector2 CellSize = new(100), Spacing;
    public Padding Padding;

    /// <summary>The cells in the order of their entries.</summary>
    public IReadOnlyList<CanvasRect> Cells => cells;

    /// <summary>The entry of the first cell.</summary>
    public int FirstIndex { get; private set; }

    public int Count { get; private set; }

    /// <summary>Entries side by side: in a row of a vertical list, in a column of a horizontal one.</summary>
    public int Lanes { get; private set; } = 1;

    /// <summary>The axis along which the list scrolls.</summary>
    int Axis => View.IsVertical ? 1 : 0;

    Vector2 Pitch => CellSize + Spacing;

    float Head => View.IsVertical ? Padding.Top : Padding.Left;

    /// <summary>How far the list has scrolled on.</summary>
    float Scrolled => View.IsVertical ? View.Content.Offset.Y : -View.Content.Offset.X;

    /// <summary>Begins at the first of so many entries.</summary>
    /// <param name="bind">Shows an entry in a cell; called again and again while the list scrolls.</param>
    public void Fill(int count, Action<CanvasRect, int> bind)
    {
        if (this.bind == null)
        {
            View.Changed += _ => Recycle();
            View.Viewport.Resized += Rebuild;
        }
        this.bind = bind;
        Count = Math.Max(0, count);
        View.Stop();
        MoveTo(0);
        Rebuild();
    }

    /// <summary>Shows more or fewer entries from now on, and stays where it is as far as they reach.</summary>
    public void Resize(int count)
    {
        Count = Math.Max(0, count);
        float before = Scrolled;
        Rebuild();
        float most = MathF.Max(0, View.Content.Size[Axis] - View.Viewport.Size[Axis]);
        if (before <= most)
            return;
        View.Stop();
        MoveTo(most);
        Recycle();
    }

    /// <summary>Shows all entries anew where they are.</summary>
    public void Refresh()
    {
        for (int i = 0; i < cells.Count; i++)
            bind!(cells[i], FirstIndex + i);
    }

    /// <summary>Puts this entry's row at the start of the view, as far as the end of the list allows.</summary>
    public void ScrollTo(int index)
    {
        View.Stop();
        float hidden = MathF.Max(0, View.Content.Size[Axis] - View.Viewport.Size[Axis]);
        MoveTo(Math.Clamp(Math.Max(0, index) / Lanes * Pitch[Axis], 0, hidden));
        Recycle();
    }

    protected internal override void OnDestroyed()
    {
        if (bind != null && View.IsAlive())
            View.Viewport.Resized -= Rebuild;
    }

    protected virtual CanvasRect MakeCell() =>
        Cell?.Create(View.Content.Object).Get<CanvasRect>() ?? throw new InvalidOperationException($"The list \"{Object.Name}\" needs a template with a rectangle for its cells.");

    /// <summary>Makes the content as long as all entries need, and as many cells as can be seen at once.</summary>
    void Rebuild()
    {
        var content = View.Content;
        int axis = Axis;
        float across = content.Size[1 - axis] - (View.IsVertical ? Padding.Width : Padding.Height) + Spacing[1 - axis];
        Lanes = Math.Max(1, (int)((across + 0.01f) / Pitch[1 - axis]));
        int rows = (Count + Lanes - 1) / Lanes;
        var size = content.Size;
        size[axis] = (View.IsVertical ? Padding.Height : Padding.Width) + MathF.Max(0, rows * Pitch[axis] - Spacing[axis]);
        content.Size = size;
        int wanted = Math.Min(Count, Lanes * ((int)MathF.Ceiling(View.Viewport.Size[axis] / Pitch[axis]) + 1));
        while (cells.Count > wanted)
        {
            cells[^1].Object.Destroy();
            cells.RemoveAt(cells.Count - 1);
        }
        while (cells.Count < wanted)
            cells.Add(MakeCell());
        FirstIndex = FirstWanted();
        PlaceAll();
    }

    void Recycle()
    {
        int first = FirstWanted();
        if (Math.Abs(first - FirstIndex) >= cells.Count)
        {
            FirstIndex = first;
            PlaceAll();
            return;
        }
        while (FirstIndex < first)
            Turn(from: 0, to: cells.Count - 1, index: FirstIndex++ + cells.Count);
        while (FirstIndex > first)
            Turn(from: cells.Count - 1, to: 0, index: --FirstIndex);
    }

    void Turn(int from, int to, int index)
    {
        var cell = cells[from];
        cells.RemoveAt(from);
        cells.Insert(to, cell);
        Place(cell, index);
    }

    void PlaceAll()
    {
        for (int i = 0; i < cells.Count; i++)
            Place(cells[i], FirstIndex + i);
    }

    void Place(CanvasRect cell, int index)
    {
        var (lane, row) = (index % Lanes, index / Lanes);
        var at = View.IsVertical ? new Vector2(lane, row) : new Vector2(row, lane);
        var corner = new Vector2(Padding.Left, Padding.Top) + at * Pitch;
        var pivot = cell.Pivot;
        cell.Set(new(0, 1), new(corner.X + pivot.X * CellSize.X, -corner.Y - (1 - pivot.Y) * CellSize.Y), CellSize);
        bind!(cell, index);
    }

    /// <summary>The entry that has to be in the first cell, so that the view is full.</summary>
    int FirstWanted()
    {
        int row = (int)MathF.Floor((Scrolled - Head) / Pitch[Axis]);
        return Math.Clamp(row * Lanes, 0, Math.Max(0, Count - cells.Count));
    }

    void MoveTo(float position)
    {
        var offset = View.Content.Offset;
        offset[Axis] = View.IsVertical ? position : -position;
        View.Content.Offset = offset;
    }
}
