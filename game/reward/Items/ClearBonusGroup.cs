namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What the first clear of a world brings, or has brought.</summary>
public sealed class ClearBonusGroup : Component
{
    static readonly Color half = new(0.5f, 0.5f, 0.5f, 1);

    [Field] SceneObject obj;
    [Field] CommonItemIcon itemIcon;

    /// <summary>Shines until it is received; then there is a mark on it.</summary>
    [Field] SceneObject sumburstObject, getImage;

    public void SetClearItem(ItemPatternData clearItem, bool isGet)
    {
        var items = ItemPatternBehaviourManager.I;
        obj.IsActiveSelf = !items.CheckIsNonItem(clearItem);
        if (!obj.IsActiveSelf)
            return;
        itemIcon.SetImageByTypePath(clearItem.Type, items.GetIconPath(clearItem));
        itemIcon.SetRare(clearItem.Type, items.GetRare(clearItem));
        itemIcon.SetCountHideOne(clearItem.Quantity, "{0}");
        itemIcon.SetName(items.GetItemName(clearItem));
        itemIcon.SetIconColor(isGet ? half : Color.White);
        sumburstObject.IsActiveSelf = !isGet;
        getImage.IsActiveSelf = isGet;
    }
}
