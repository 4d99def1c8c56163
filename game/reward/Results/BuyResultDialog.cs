/*
 * Fills a dialog with one purchase: SetData writes icon, text and stock at once, while the sound
 * and the run-up of the counters wait in the open action.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One thing that was bought.</summary>
public sealed class BuyResultDialog : CommonDialog
{
    [Field] Image itemIcon;
    [Field] Label stockCountText;

    public SceneObject Obj => obj;

    /// <summary>The player must have it already.</summary>
    public void SetData(ItemViewData data, Sprite itemSprite)
    {
        var road = ItemPatternBehaviourManager.I;
        itemIcon.Sprite = itemSprite;
        string count = string.Format(Localization.GetText(LocalizeSheet.Common, "CommonList", data.type == ItemType.Money ? 23 : 16), Thousands.Write(data.count));
        SetContent(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "ShopList", 19), data.name, count));
        // The stock already includes the purchase, so the earlier count is found by subtraction:
        // with 12 in stock after buying 5, the change text gets 7 and 12.
        long stock = road.GetStockCount(data.type, data.id);
        stockCountText.Text = ItemPatternBehaviourManager.GetChangeText(stock - data.count, stock);
        SetOpenAction(() =>
        {
            road.PlayItemGetSE(data.type, data.rare);
            road.SetGoldGemText(data);
        });
    }
}
