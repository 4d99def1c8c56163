namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Util;

/// <summary>Shows a cost beside what the player has of it.</summary>
static class ItemNeed
{
    /// <returns>Whether there is enough.</returns>
    public static bool ShowNeed(this CommonItemIcon icon, ItemPatternData item)
    {
        var items = ItemPatternBehaviourManager.I;
        long stock = items.GetStockCount(item);
        bool isEnough = stock >= item.Quantity;
        icon.SetImageByTypePath(item.Type, items.GetIconPath(item));
        icon.SetName(items.GetItemName(item));
        icon.SetCountAndStockCount(stock, item.Quantity);
        icon.ShowEnough(isEnough);
        return isEnough;
    }
}
