/*
 * Sells one heap of gems for money and shows how many of them are a bonus. SetItem picks goods,
 * picture and texts by the heap's enum value and hooks up the click. SetPrice needs the store's
 * products: it compares the heap with the smallest one and shows the tag if there is a gain.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A heap of gems for money.</summary>
public sealed class ShopGemButton : Component
{
    public const string ShopGemPath = "ShopGemList";

    [Field] Label nameText, detailText, tagText;
    [Field] SceneObject tagObj;
    [Field] CommonScrollButton buyButton;
    [Field] Image itemImage;

    ShopGemItem gemData;
    ItemPatternData itemData = new();

    static PurchaseManager Store => Director.I.Purchase;

    public void Init(ScrollView? scroll) => buyButton.SetScroll(scroll);

    public void SetItem(ShopGemItem gemType)
    {
        gemData = gemType;
        itemData = PaidGoods.Gems(gemType);
        // The enum value serves as index for the picture and for the detail text, so its order
        // must match both. Past the last picture, the loader repeats the last one.
        itemImage.Sprite = ShopGoldGemIconLoader.I.GetGemImage((int)gemType);
        nameText.Text = OfferText.Amount(itemData);
        detailText.Text = UserCommonManager.ReplaceSpaceIndention(Localization.GetText(LocalizeSheet.Common, ShopGemPath, (int)gemType));
        tagObj.IsActiveSelf = false;
        buyButton.SetClick(OnBuy);
    }

    /// <summary>Once the store is ready.</summary>
    public void SetPrice()
    {
        var product = Store.GetShopGem(gemData);
        buyButton.SetText(OfferText.Price(product));
        // What one would get for that money at the price of the smallest heap.
        int usual = product == null ? itemData.Quantity : (int)MathF.Round((float)product.Price / GetBasePrice(), MidpointRounding.ToEven);
        // With 100 gems for 200 as the smallest heap, one gem costs 2. A heap of 1000 for 1600
        // would usually be 800 gems, so the bonus is 200. Min keeps a dearer heap at 0 instead of
        // below, and a missing product counts as no bonus.
        int bonus = itemData.Quantity - Math.Min(itemData.Quantity, usual);
        tagText.Text = OfferText.Of(20, Thousands.Write(bonus));
        tagObj.IsActiveSelf = bonus > 0;
    }

    /// <summary>Of one gem in the smallest heap.</summary>
    public static float GetBasePrice() =>
        (float)(Store.GetShopGem(ShopGemItem.ShopGem150)?.Price ?? 0) / Store.GetGemQuantity(ShopGemItem.ShopGem150);

    public void OnBuy()
    {
        if (PaidGoods.CheckRoom([itemData]))
            Store.Buy(gemData);
    }

}
