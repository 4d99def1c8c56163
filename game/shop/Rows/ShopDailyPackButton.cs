/*
 * Sells one kind of goods for money, spread over a number of days. SetItem fills the button and
 * starts the clock; SetPrice comes later and adds price and click. Purchases and the end of the
 * clock both lead to SetSaleStock, which hides a pack that is used up. The offer object is the
 * caller's own, so changes to it are seen there too.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gems or gold for money, a part each day.</summary>
public sealed class ShopDailyPackButton : Component
{
    [Field] SceneObject obj;
    [Field] CanvasRect trs;
    [Field] OfferPaper paper;
    [Field] CommonItemIcon item;
    [Field] CommonScrollButton buyButton;
    [Field] OfferClock clock;

    ItemPatternData content = new();

    public ItemShopData ItemShopData { get; private set; } = new();
    public CanvasRect Trs => trs;

    public void Init(ScrollView? page) => buyButton.SetScroll(page);

    public void SetItem(ItemShopData data, ItemSetData set, long dataGetTiming)
    {
        ItemShopData = data;
        content = set.ItemList[0];
        // Goes into the description as {0} days, {1} a day, {2} in all. 1000 over 30 days gives 33
        // a day, as the division drops the rest; 0 days gives 0 instead of a division by zero.
        int days = ItemPatternBehaviourManager.I.ItemDataDic[data.ItemId].Time;
        paper.Show(data, set, days, days == 0 ? 0 : content.Quantity / days, content.Quantity);
        item.SetData(ItemPatternBehaviourManager.I.GetBonusResultViewData(content));
        SetSaleStock();
        // Stays last, because Begin checks the time at once and may call Expire before it returns.
        // Without remaining time there is no clock, and the pack does not run out.
        clock.Begin(data.RemainingTime, dataGetTiming, data.RemainingTime > 0 ? Expire : null);
    }

    /// <summary>Once the store is ready.</summary>
    public void SetPrice()
    {
        buyButton.SetText(OfferText.Price(Director.I.Purchase.GetShopItem((ItemKind)ItemShopData.ItemId)));
        buyButton.SetClick(OnBuy);
    }

    public void OnBuy()
    {
        if (PaidGoods.CheckRoom([content]))
            Director.I.Purchase.Buy((ItemKind)ItemShopData.ItemId);
    }

    /// <summary>After a purchase, wherever it was made.</summary>
    /// <param name="saved">The offers as they stand in the player's file.</param>
    public void ShowWhatIsLeft(List<ItemShopData> saved)
    {
        if (saved.Find(offer => offer.Id == ItemShopData.Id) is { } now)
            (ItemShopData.SaleType, ItemShopData.LimitedValue) = (now.SaleType, now.LimitedValue);
        SetSaleStock();
    }

    void SetSaleStock()
    {
        // A count below 1 ends the pack whatever its sale type, unlike in an item set, where the
        // count matters for limited offers.
        if (ItemShopData.SaleType != SaleType.SoldOut && ItemShopData.LimitedValue > 0)
            return;
        ItemShopData.SaleType = SaleType.SoldOut;
        obj.IsActiveSelf = false;
    }

    void Expire()
    {
        ItemShopData.SaleType = SaleType.SoldOut;
        SetSaleStock();
        DataStore.Item.SaveShopData(ItemShopData);
    }
}
