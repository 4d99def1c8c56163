namespace Tessaron.Gacha;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shakes the bough: says what that costs, asks once more, and begins.</summary>
public abstract class GachaButton : CommonScrollButton
{
    /// <summary>What all buttons at half price look like.</summary>
    public static readonly ByteColor HalfPriceColor = new(158, 48, 242);

    /// <summary>A note on the upper edge; not there without words.</summary>
    [Field] Label descriptionText;
    [Field] SceneObject descriptionObj;

    /// <summary>With what one pays.</summary>
    [Field] protected CommonItemIcon icon;

    /// <summary>The price, or half of it beside the old one, struck out.</summary>
    [Field] protected Label priceText, priceTextHalf, priceTextHalfOriginal;
    [Field] protected SceneObject priceObj, priceObjHalf;

    protected GachaShopData? gachaShopData;
    protected int index;
    protected GachaType gachaType;
    protected bool isHalf;

    protected static GachaCommonManager Shakes => GachaCommonManager.I;

    static string HalfPriceMark => $"<size=32><color=#FF005C>{GachaCommonManager.Text("GachaHalfPriceList", 1)}</color></size>";

    /// <summary>Shows the banner at this place.</summary>
    protected void SetBanner(int index, GachaType type, bool isHalf) =>
        (this.index, gachaType, this.isHalf, gachaShopData) = (index, type, isHalf, Shakes.GetGachaShopData(index));

    /// <summary>A ticket speaks for itself.</summary>
    protected void Show(string usualText, string description, GachaPayType payType, int price, ByteColor defaultColor)
    {
        SetText(Shakes.GetTicketText() is { Length: > 0 } ticket ? ticket : usualText);
        descriptionText.Text = description;
        descriptionObj.IsActiveSelf = !string.IsNullOrWhiteSpace(description);
        var (type, path) = Shakes.GetPaymentImagePath(payType);
        icon.SetImageByTypePath(type, path);
        priceObj.IsActiveSelf = !isHalf;
        priceObjHalf.IsActiveSelf = isHalf;
        SetColor(isHalf ? HalfPriceColor : defaultColor);
        priceText.Text = priceTextHalfOriginal.Text = $"{price:#,0}";
        priceTextHalf.Text = $"{Shakes.GetPrice(true, price):#,0}!";
    }

    /// <summary>Asks whether to do what the text says.</summary>
    protected void Ask(string text, GachaMode mode, bool isFree)
    {
        var draw = new GachaDraw(gachaShopData!, index, mode, isHalf, isFree);
        Shakes.ShowConfirmationDialog(draw.GachaServerSend, isHalf && !isFree ? text + HalfPriceMark : text);
    }
}
