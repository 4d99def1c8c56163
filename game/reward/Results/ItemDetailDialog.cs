/*
 * Fills a dialog from one ItemPatternData by asking ItemPatternBehaviourManager for icon path,
 * rarity, name, stock and detail text. SetData doesn't open it: the caller sets the close action
 * and then calls OpenDialog.
 */
namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>What a thing is good for, and how many there are.</summary>
public sealed class ItemDetailDialog : CommonDialog
{
    [Field] CommonItemIcon itemIcon;

    public SceneObject Obj => obj;

    public void SetData(ItemPatternData data)
    {
        var road = ItemPatternBehaviourManager.I;
        itemIcon.SetImageByTypePath(data.Type, road.GetIconPath(data));
        itemIcon.SetRare(data.Type, road.GetRare(data));
        itemIcon.SetName(road.GetItemName(data));
        itemIcon.SetStockCount(road.GetStockCount(data), data.Type);
        SetContent(road.GetItemDetail(data.Id));
    }
}
