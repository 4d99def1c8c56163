/*
 * Sells gold for gems, at a sale price while the clock runs. Init shows the sale or the usual
 * offer, and the end of the clock calls Offer again for the usual one. A click hands the current
 * goods and price to GemSale.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A heap of gold for gems.</summary>
public sealed class ShopGoldButton : Component
{
    [Field] Label nameText, detailText;
    [Field] CommonScrollButton buyButton;
    [Field] SceneObject obj;
    [Field] Image itemImage;
    [Field] OfferClock clock;

    GoldShopData shopData = new();
    ItemPatternData itemData = new();
    int price;

    public void Init(GoldShopData data, ScrollView? scroll, Sprite picture, long dataGetTiming)
    {
        shopData = data;
        // A sale without remaining time is shown at the usual price and gets no clock.
        bool isSale = data.SaleType == SaleType.Sale && data.RemainingTime > 0;
        buyButton.SetScroll(scroll);
        buyButton.SetClick(OnBuy);
        itemImage.Sprite = picture;
        detailText.Text = OfferText.Description(data.Description);
        // Must come before the clock: Begin may end the sale at once, and a later call here would
        // bring the sale price back.
        Offer(isSale);
        clock.Begin(data.RemainingTime, dataGetTiming, isSale ? () => Offer(isSale: false) : null);
    }

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    void Offer(bool isSale)
    {
        price = isSale ? shopData.SalePrice : shopData.Price;
        // A new object each time, so a question already open keeps the goods it was asked about.
        itemData = new(ItemType.Money, 1, isSale ? shopData.SaleGold : shopData.Gold);
        nameText.Text = OfferText.Amount(itemData);
        buyButton.SetText(price.ToString());
    }

    void OnBuy() => GemSale.Ask(itemData, price, $"{ItemPatternBehaviourManager.I.GetItemName(itemData)} {nameText.Text}", itemImage.Sprite ?? default, () =>
    {
        // Looked up by the usual amount of gold, also when the sale amount was bought.
        if (TrackingManager.AttributionBuyGoldTable.TryGetValue(shopData.Gold, out var bought))
            Director.I.Tracking.TrackEventAttribution(bought);
    });
}
