/*
 * Sells an item for gems, either as usual, at a sale price for a time, or in limited number.
 * SetItem fills the button, settles price and tag, and starts a clock for timed offers. Buying,
 * news from the saved offers and the end of the clock change the sale type and count in the
 * caller's offer object, from which SetSaleStock works out the tag and whether all is gone. A sold
 * out item stays in view, greyed and disabled.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A thing for gems, perhaps reduced or only some of it.</summary>
public sealed class ShopItemButton : Component
{
    [Field] CanvasRect trs;
    [Field] CommonItemIcon item;
    [Field] Label detailText, tagText;
    [Field] SceneObject tagObj;
    [Field] CommonScrollButton buyButton;
    [Field] OfferClock clock;

    ItemShopData itemShopData = new();
    ItemPatternData itemData = new();
    int price;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    public CanvasRect Trs => trs;

    /// <summary>
    /// RemainingTime is not counted down here; an offer stops being timed when its sale type
    /// changes to Regular or SoldOut.
    /// </summary>
    bool IsForTime => itemShopData.RemainingTime > 0 && itemShopData.SaleType is SaleType.Sale or SaleType.Limited;

    public void Init(ScrollView? scroll) => buyButton.SetScroll(scroll);

    public void SetItem(ItemShopData data, long dataGetTiming)
    {
        itemShopData = data;
        itemData = new(Road.ItemDataDic[data.ItemId].ItemType, data.ItemId, data.Stock);
        item.SetImageByTypePath(itemData.Type, Road.GetIconPath(itemData));
        item.SetRare(itemData.Type, Road.GetRare(itemData));
        item.SetName(Road.GetItemName(itemData));
        item.SetCountHideOne(data.Stock, "×{0}");
        detailText.Text = OfferText.Description(data.Description);
        // A limited offer costs the usual price; with a price of 100 and a sale price of 80, only
        // a running sale asks 80.
        SetPrice(IsForTime && data.SaleType == SaleType.Sale ? data.SalePrice : data.Price);
        SetStockCount();
        SetSaleStock();
        // Follows SetSaleStock, which may have set SoldOut: IsForTime is then false, and an offer
        // already sold out gets no clock.
        clock.Begin(data.RemainingTime, dataGetTiming, IsForTime ? Expire : null);
        buyButton.SetClick(OnBuy);
    }

    public void SetSaleStock()
    {
        tagObj.IsActiveSelf = IsForTime;
        tagText.Text = itemShopData.SaleType == SaleType.Limited ? $"{OfferText.Of(34)}\n{OfferText.Of(35, itemShopData.LimitedValue)}" : OfferText.Of(33);
        // Comes after the tag is set, since SellOut hides it again.
        if (itemShopData.SaleType is SaleType.SoldOut || itemShopData is { SaleType: SaleType.Limited, LimitedValue: < 1 })
            SellOut();
    }

    /// <summary>Some may have been bought in another shop.</summary>
    /// <param name="saved">The offers as they stand in the player's file.</param>
    public void ShowWhatIsLeft(List<ItemShopData> saved)
    {
        if (itemShopData.SaleType != SaleType.Limited || saved.Find(offer => offer.Id == itemShopData.Id) is not { } now)
            return;
        (itemShopData.SaleType, itemShopData.LimitedValue) = (now.SaleType, now.LimitedValue);
        SetSaleStock();
    }

    public void SetStockCount() => item.SetStockCount(Road.GetStockCount(itemData), itemData.Type);

    protected override void OnCreated() => Road.StockCountChangedEvent += SetStockCount;

    /// <summary>
    /// Undoes OnCreated, as the manager's event would otherwise keep calling a destroyed button.
    /// Nothing is left to undo once the manager itself is gone.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (!ItemPatternBehaviourManager.IsNull)
            Road.StockCountChangedEvent -= SetStockCount;
    }

    void SetPrice(int gems)
    {
        price = gems;
        buyButton.SetText(price.ToString());
    }

    void SellOut()
    {
        itemShopData.SaleType = SaleType.SoldOut;
        tagObj.IsActiveSelf = false;
        buyButton.IsEnable = false;
        item.SetIconColor(ColorDefine.DefaultButton);
    }

    /// <summary>A sale goes back to the usual price, a limited offer is over.</summary>
    void Expire()
    {
        tagObj.IsActiveSelf = false;
        if (itemShopData.SaleType == SaleType.Sale)
        {
            // Makes IsForTime false, so that a later SetSaleStock, as after a purchase, keeps the
            // tag hidden.
            itemShopData.SaleType = SaleType.Regular;
            SetPrice(itemShopData.Price);
            clock.Show(OfferText.Ended(33));
            return;
        }
        SellOut();
        clock.Show(OfferText.Ended(34));
        // Saved after SellOut, so the file holds SoldOut. A sale that ends is not saved here.
        DataStore.Item.SaveShopData(itemShopData);
    }

    /// <summary>
    /// The price is passed as it is at the click, so a sale that ends while the question is open
    /// still sells at the price shown there.
    /// </summary>
    void OnBuy() => GemSale.Ask(itemData, price, $"{Road.GetItemName(itemData)} {item.GetCountString()}", item.GetItemImage() ?? default, () =>
    {
        // Before SetSaleStock, which reads the offer that CountDown has worked on.
        PaidGoods.CountDown(itemShopData);
        SetSaleStock();
        if (TrackingManager.AttributionBuyItemTable.TryGetValue((ItemKind)itemData.Id, out var bought))
            Director.I.Tracking.TrackEventAttribution(bought);
    });
}
