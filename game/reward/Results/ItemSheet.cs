namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Things as tiles in the middle of the screen. The best one shines if all can be seen at once.</summary>
public sealed class ItemSheet : Component
{
    const int MostColumns = 5;

    /// <summary>The cut-off row says that there is more.</summary>
    const float MostRows = 2.15f;

    const float BestScale = 1.2f;

    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tile, rays;

    /// <summary>Holds the list.</summary>
    [Field] CanvasRect room;

    IReadOnlyList<ItemViewData> items = [];
    int best;

    /// <summary>Whether there is nothing to scroll.</summary>
    public bool IsWhole { get; private set; }

    public void Show(IReadOnlyList<ItemViewData> shown)
    {
        items = shown;
        int rows = Math.Max(1, (items.Count + MostColumns - 1) / MostColumns), columns = Math.Max(1, (items.Count + rows - 1) / rows);
        IsWhole = rows < MostRows;
        best = IsWhole ? ItemPatternBehaviourManager.FindTreasure(items) : -1;
        if (!IsWhole)
            columns = MostColumns;
        room.Size = scroll.CellSize * new Vector2(columns, Math.Min(rows, MostRows));
        scroll.Init(tile, Fill, items.Count);
        rays.Object.IsActiveSelf = best >= 0;
        if (best >= 0)
            rays.Offset = scroll.CellSize * new Vector2(best % columns + 0.5f, -(best / columns) - 0.5f);
    }

    void Fill(CanvasRect place, int index)
    {
        var icon = place.Object.GetBelow<CommonItemIcon>()!;
        icon.SetData(items[index]);
        icon.Object.LocalScale = new(index == best ? BestScale : 1);
    }
}
