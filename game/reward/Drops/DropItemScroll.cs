/*
 * SetData keeps the sorted drops and tells the scroll how many there are; to fill a cell,
 * InfoChange takes the drop at the cell's index.
 */
namespace Tessaron.Item.DropItem;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The drops of one class, side by side.</summary>
public sealed class DropItemScroll : Component
{
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect itemIconPfb;

    IList<ItemPatternData> itemPatternDataList = [];

    public void SetData(IList<ItemPatternData> itemPatternDataList)
    {
        // The sort is stable, so drops of equal rarity keep the order in which they come, such as
        // that of ItemListAdjust by id and quantity.
        this.itemPatternDataList = [.. itemPatternDataList.OrderByDescending(ItemPatternBehaviourManager.I.GetRare)];
        scroll.Init(itemIconPfb, InfoChange, itemPatternDataList.Count);
    }

    public void InfoChange(CanvasRect item, int index)
    {
        var (icon, data) = (item.Object.GetBelow<CommonItemIcon>()!, ItemPatternBehaviourManager.I.GetBonusResultViewData(itemPatternDataList[index]));
        icon.SetImageByTypePath(data.type, data.path);
        icon.SetRare(data.type, data.rare);
        icon.SetCountHideOne(data.count, "{0}");
    }
}
