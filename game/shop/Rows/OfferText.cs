namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What all offers say alike.</summary>
static class OfferText
{
    const string NoProduct = "ストア未登録";

    public static string Of(int index, params object[] values) => string.Format(Localization.GetText(LocalizeSheet.MainMenu, "ShopList", index), values);

    /// <summary>As in "16,000 gold", with small words.</summary>
    public static string Amount(ItemPatternData goods) => string.Format(
        Localization.GetText(LocalizeSheet.Common, "CommonList", goods.Type == ItemType.Money ? 23 : 16) + "</size>",
        $"{Thousands.Write(goods.Quantity)}<size=20>");

    /// <summary>Heads what comes back to somebody who has bought it before.</summary>
    public static string Restored => Localization.GetText(LocalizeSheet.MainMenu, "ShopList_Restore", 1);

    public static string Price(StoreProduct? product) => product?.PriceText ?? NoProduct;

    public static string Description(LocalizeText text) => UserCommonManager.ReplaceSpaceIndention(text.NowText);

    /// <param name="index">What has ended: a sale or an offer.</param>
    public static string Ended(int index) => string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 25), Of(index));
}
