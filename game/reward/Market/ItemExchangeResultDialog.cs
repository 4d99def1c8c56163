/*
 * Fills the dialog with the goods of one offer, looked up by index in the list of
 * ItemExchangeManager, and opens it as the last step, when icon, text and open action are set.
 */
namespace Tessaron.Item.ItemExchange;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a trade has brought.</summary>
public sealed class ItemExchangeResultDialog : CommonDialog
{
    [Field] CommonItemIcon itemIcon;

    public void SetDataAndOpen(int index, int multiple)
    {
        var (road, goods) = (ItemPatternBehaviourManager.I, ItemExchangeManager.I.ExchangeItemDataList[index].ExchangeItem);
        var rarity = road.GetRare(goods);
        itemIcon.SetImageByTypePath(goods.Type, road.GetIconPath(goods));
        itemIcon.SetRare(goods.Type, rarity);
        itemIcon.SetStockCount(road.GetStockCount(goods), goods.Type);
        // Multiplied as long, so that 50000 goods times 50000 give 2500000000, which an int
        // couldn't hold.
        SetContent(string.Format(
            Localization.GetText(LocalizeSheet.MainMenu, "ItemExchange", 6), road.GetItemName(goods), Thousands.Write((long)goods.Quantity * multiple)));
        SetOpenAction(() => road.PlayItemGetSE(goods.Type, rarity));
        OpenDialog();
    }
}
