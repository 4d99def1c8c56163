namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A list that tells which items have come into view.</summary>
public sealed class VisibilityScroll : CommonInfiniteScroll
{
    Action<CanvasRect>? itemVisibilityCallback;

    /// <summary>The first entry that hasn't been seen yet.</summary>
    int lastTimeFirstIndex;

    /// <summary>Up to here an entry must begin to be seen whole.</summary>
    float ViewAreaBottom => ViewLength - (scroll.IsVertical ? CellSize.Y : CellSize.X);

    /// <param name="itemVisibilityCallback">May get an item again that it has got before.</param>
    public void Init(CanvasRect itemTemplate, Action<CanvasRect, int> changeCallback, int maxCount, Action<CanvasRect>? itemVisibilityCallback, Action<List<CanvasRect>>? initCallback = null)
    {
        this.itemVisibilityCallback = itemVisibilityCallback;
        Init(itemTemplate, changeCallback, maxCount, initCallback);
    }

    public override void ResetCount(int maxCount)
    {
        base.ResetCount(maxCount);
        TellVisible();
    }

    public override void OnScrollMove()
    {
        base.OnScrollMove();
        if (IsInView(lastTimeFirstIndex) || LastIndex < lastTimeFirstIndex)
            TellVisible();
    }

    void TellVisible()
    {
        int index = FirstIndex;
        for (int i = 0; i < ItemList.Count && IsInView(index); i++, index++)
            itemVisibilityCallback?.Invoke(ItemList[i]);
        lastTimeFirstIndex = index;
    }

    bool IsInView(int index) => Way + ViewAreaBottom > Pitch * (index / Lanes);
}
