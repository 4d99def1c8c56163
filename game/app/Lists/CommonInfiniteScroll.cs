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

    Action<CanvasRect, int>? changeCallback;
    Action<List<CanvasRect>>? initCallback;
    CanvasRect itemTemplate;

    public ScrollView Scroll => scroll;
    public Vector2 CellSize => cellSize;
    public bool IsInit { get; private set; }

    /// <summary>In the order of their entries.</summary>
    public List<CanvasRect> ItemList => Cells.Items;

    /// <summary>The entries of the first and the last item.</summary>
    public int FirstIndex => Cells.FirstIndex;
    public int LastIndex => Math.Max(0, FirstIndex + ItemList.Count - 1);

    public int MaxItemCount { get; private set; }

    /// <summary>From one item to the next.</summary>
    public float ItemWidth => cellSize.X + spacing.X;
    public float ItemHeight => cellSize.Y + spacing.Y;

    public int WidthItemCount { get; private set; } = 1;
    public int HeightItemCount { get; private set; } = 1;

    CanvasRect Content => scroll.Content;

    RecycledCells Cells => field ??= new(scroll, CreateItem, ChangeItem) { SpareRows = plusLimitRow };

    /// <summary>Entries side by side across the way in which the list scrolls: the length of a row.</summary>
    protected int Lanes => scroll.IsVertical ? WidthItemCount : HeightItemCount;

    /// <summary>From one row to the next.</summary>
    protected float Pitch => scroll.IsVertical ? ItemHeight : ItemWidth;

    /// <summary>How far the content has been moved from its start.</summary>
    protected float Way => Cells.Way;

    /// <summary>Of the view, along the way in which the list scrolls.</summary>
    protected float ViewLength => scroll.IsVertical ? scroll.Viewport.Size.Y : scroll.Viewport.Size.X;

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
        (WidthItemCount, HeightItemCount) = (CountAcross(Content.Size.X, ItemWidth), CountAcross(Content.Size.Y, ItemHeight));
        scroll.Stop();
        Cells.Way = 0;
        Cells.Arrange(maxCount, Lanes, cellSize, spacing, new(left, top, right, bottom));
        for (int i = 0; i < ItemList.Count; i++)
            ItemList[i].Object.SiblingIndex = i;
        initCallback?.Invoke(ItemList);
        ResetInfo();
    }

    /// <summary>Fills all items anew.</summary>
    public virtual void ResetInfo() => Cells.Bind();

    /// <summary>Brings items to where the list has been moved.</summary>
    public virtual void OnScrollMove() => Cells.Follow();

    /// <summary>A window of another size shows more or fewer items. The list stays where it is.</summary>
    protected override void OnFrame()
    {
        if (!IsInit || Cells.FitsView && Lanes == (scroll.IsVertical ? CountAcross(Content.Size.X, ItemWidth) : CountAcross(Content.Size.Y, ItemHeight)))
            return;
        var (place, lanes, first) = (GetPosition(), Lanes, FirstIndex);
        ResetCount(MaxItemCount);
        if (Lanes == lanes)
            SetPosition(place);
        else
            SetPositionByIndex(first);
    }

    static int CountAcross(float length, float pitch) => Math.Max(1, (int)(length / pitch));

    CanvasRect CreateItem()
    {
        var item = itemTemplate.Copy(Content.Object);
        item.Object.IsActiveSelf = true;
        item.Object.LocalScale = Vector2.One;
        item.Pivot = topLeft;
        return item;
    }

    void ChangeItem(CanvasRect item, int index)
    {
        item.Object.Name = index.ToString();
        changeCallback?.Invoke(item, index);
    }
}
