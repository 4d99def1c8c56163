namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// A list or grid of any length that is made of no more items than fit into its view: one that leaves at one end comes back
/// at the other, filled anew.
/// </summary>
public partial class CommonInfiniteScroll : Component
{
    static readonly Vector2 topLeft = new(0, 1);

    /// <summary>Scrolls up and down, or else from side to side.</summary>
    [Field] protected ScrollView scroll;

    /// <summary>Margins inside the content.</summary>
    [Field] protected float left, right, top, bottom;

    [Field] protected Vector2 cellSize = new(1), spacing;

    /// <summary>Rows of items beyond those that are seen.</summary>
    [Field] protected int plusLimitRow;

    /// <summary>For which the list was last made.</summary>
    int mostItems;

    Action<CanvasRect, int>? changeCallback;
    Action<List<CanvasRect>>? initCallback;
    CanvasRect itemTemplate;

    public ScrollView Scroll => scroll;
    public Vector2 CellSize => cellSize;
    public bool IsInit { get; private set; }

    /// <summary>In the order of their entries.</summary>
    public List<CanvasRect> ItemList { get; } = [];

    /// <summary>The entries of the first and the last item.</summary>
    public int FirstIndex { get; private set; }
    public int LastIndex { get; private set; }

    public int MaxItemCount { get; private set; }

    /// <summary>From one item to the next.</summary>
    public float ItemWidth { get; private set; }
    public float ItemHeight { get; private set; }

    public int WidthItemCount { get; private set; } = 1;
    public int HeightItemCount { get; private set; } = 1;

    CanvasRect Content => scroll.Content;

    /// <summary>How many can be seen at once, with those that are kept ready.</summary>
    int MostItems
    {
        get
        {
            var size = Content.Size;
            int lanes = Math.Max(1, (int)(scroll.IsVertical ? size.X / ItemWidth : size.Y / ItemHeight));
            return lanes * (plusLimitRow + (int)MathF.Ceiling(ViewLength / Pitch) + 1);
        }
    }

    /// <summary>Entries side by side across the way in which the list scrolls: the length of a row.</summary>
    protected int Lanes => scroll.IsVertical ? WidthItemCount : HeightItemCount;

    /// <summary>From one row to the next.</summary>
    protected float Pitch => scroll.IsVertical ? ItemHeight : ItemWidth;

    /// <summary>How far the content has been moved from its start.</summary>
    protected float Way => scroll.IsVertical ? Content.Offset.Y : -Content.Offset.X;

    /// <summary>Of the view, along the way in which the list scrolls.</summary>
    protected float ViewLength => scroll.IsVertical ? scroll.Viewport.Size.Y : scroll.Viewport.Size.X;

    /// <summary>How far the first row has gone beyond the edge.</summary>
    float Scrolled => Way - (scroll.IsVertical ? top : left);

    /// <param name="changeCallback">Fills an item for an entry.</param>
    /// <param name="initCallback">Gets all items each time they were made.</param>
    public virtual void Init(CanvasRect itemTemplate, Action<CanvasRect, int> changeCallback, int maxCount, Action<List<CanvasRect>>? initCallback = null)
    {
        if (!IsInit)
        {
            IsInit = true;
            (this.itemTemplate, this.changeCallback, this.initCallback) = (itemTemplate, changeCallback, initCallback);
            scroll.Changed += view =>
            {
                OnScrollMove();
                Director.I.Sound.ScrollOnValueChanged(view);
            };
        }
        ResetCount(maxCount);
    }

    /// <summary>Begins anew at the first of so many entries.</summary>
    public virtual void ResetCount(int maxCount)
    {
        if (!IsInit)
            return;
        MaxItemCount = maxCount;
        MeasureContent();
        int count = Math.Clamp(maxCount, 0, mostItems);
        while (ItemList.Count > count)
            ItemList.PopLast()!.Object.Destroy();
        while (ItemList.Count < count)
            ItemList.Add(CreateItem());
        (FirstIndex, LastIndex) = (0, Math.Max(0, count - 1));
        for (int i = 0; i < count; i++)
        {
            ItemList[i].Object.SiblingIndex = i;
            Place(ItemList[i], i);
        }
        initCallback?.Invoke(ItemList);
        ResetInfo();
    }

    /// <summary>Fills all items anew.</summary>
    public virtual void ResetInfo()
    {
        for (int i = 0; i < ItemList.Count; i++)
            changeCallback?.Invoke(ItemList[i], FirstIndex + i);
    }

    /// <summary>Brings items to where the list has been moved.</summary>
    public virtual void OnScrollMove()
    {
        if (MaxItemCount < 1)
            return;
        while (LastIndex + 1 != MaxItemCount && Scrolled > Pitch * (FirstIndex / Lanes + 1))
        {
            FirstIndex++;
            Recycle(0, ItemList.Count - 1, ++LastIndex);
        }
        while (FirstIndex > 0 && Scrolled < Pitch * ((FirstIndex + Lanes - 1) / Lanes))
        {
            LastIndex--;
            Recycle(ItemList.Count - 1, 0, --FirstIndex);
        }
    }

    /// <summary>A window of another size shows more or fewer items. The list stays where it is.</summary>
    protected override void OnFrame()
    {
        if (!IsInit || MostItems == mostItems)
            return;
        var (place, lanes, first) = (GetPosition(), Lanes, FirstIndex);
        ResetCount(MaxItemCount);
        if (Lanes == lanes)
            SetPosition(place);
        else
            SetPositionByIndex(first);
    }

    void Recycle(int from, int to, int index)
    {
        var item = ItemList[from];
        ItemList.RemoveAt(from);
        ItemList.Insert(to, item);
        Place(item, index);
        changeCallback?.Invoke(item, index);
    }

    CanvasRect CreateItem()
    {
        var item = itemTemplate.Copy(Content.Object);
        item.Object.IsActiveSelf = true;
        item.Object.LocalScale = Vector2.One;
        (item.AnchorMin, item.AnchorMax, item.Pivot, item.SizeDelta) = (topLeft, topLeft, topLeft, cellSize);
        return item;
    }

    void Place(CanvasRect item, int index)
    {
        item.Object.Name = index.ToString();
        var (column, row) = scroll.IsVertical ? (index % Lanes, index / Lanes) : (index / Lanes, index % Lanes);
        item.Offset = new(left + ItemWidth * column, -top - ItemHeight * row);
    }

    /// <summary>Returns to the start and makes room for all entries.</summary>
    void MeasureContent()
    {
        (ItemWidth, ItemHeight) = (cellSize.X + spacing.X, cellSize.Y + spacing.Y);
        var size = Content.Size;
        mostItems = MostItems;
        WidthItemCount = Math.Max(1, (int)(size.X / ItemWidth));
        HeightItemCount = Math.Max(1, (int)(size.Y / ItemHeight));
        int rows = (Math.Max(0, MaxItemCount) + Lanes - 1) / Lanes;
        if (scroll.IsVertical)
        {
            Content.Offset = Content.Offset with { Y = 0 };
            Content.Size = size with { Y = top + bottom + ItemHeight * rows - spacing.Y };
        }
        else
        {
            Content.Offset = Content.Offset with { X = 0 };
            Content.Size = size with { X = left + right + ItemWidth * rows - spacing.X };
        }
    }
}
