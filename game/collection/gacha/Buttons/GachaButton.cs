namespace Tessaron.Gacha;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shakes the bough: says what that costs, asks once more, and begins.</summary>
public abstract class GachaButton : CommonScrollButton
{
    /// <summary>What all buttons at half price look like.</summary>
    public static readonly ByteColor HalfPriceColor = ColorDefine.HalfPriceGachaButton;

    /// <summary>A note on the upper edge; not there without words.</summary>
    [Field] Label descriptionText;
    [Field] SceneObject descriptionObj;

    /// <summary>With what one pays.</summary>
    [Field] CommonItemIcon icon;

    /// <summary>The price, or half of it beside the old one, struck out.</summary>
    [Field] Label priceText, priceTextHalf, priceTextHalfOriginal;
    [Field] SceneObject priceObj, priceObjHalf;

    protected GachaShopData? gachaShopData;
    protected int index;
    protected bool isHalf;

    bool isAside;

    protected static GachaCommonManager Shakes => GachaCommonManager.I;

    static string HalfPriceMark => $"<size=32><color=#FF005C>{GachaCommonManager.Text("GachaHalfPriceList", 1)}</color></size>";

    /// <summary>Shows a banner.</summary>
    /// <param name="index">Its place in the list.</param>
    public virtual void SetData(int index)
    {
        (this.index, gachaShopData) = (index, Shakes.GetGachaShopData(index));
        UpDataView();
    }

    /// <summary>Shows the banner as it is now.</summary>
    public abstract void UpDataView();

    /// <summary>A sure ticket speaks for itself, also where the note would promise less. What is too dear looks like it, and a tap leads to the shop.</summary>
    protected void Show(string usualText, string description, GachaPayType payType, int price, ByteColor defaultColor, bool isFree = false)
    {
        string promise = Shakes.GetTicketText();
        SetText(isFree ? GachaCommonManager.Text("ShopList", 29) : promise != "" ? promise : usualText);
        descriptionText.Text = description;
        descriptionObj.IsActiveSelf = promise == "" && !string.IsNullOrWhiteSpace(description);
        var (type, path) = Shakes.GetPaymentImagePath(payType);
        icon.SetImageByTypePath(type, path);
        icon.SetActive(!isFree);
        priceObj.IsActiveSelf = !isFree && !isHalf;
        priceObjHalf.IsActiveSelf = isHalf;
        priceText.Text = priceTextHalfOriginal.Text = Format(price);
        priceTextHalf.Text = Format(Shakes.GetPrice(true, price)) + "!";
        bool isEnough = isFree || Shakes.CheckPayment(payType, Shakes.GetPrice(isHalf, price));
        ColorDefine.ShowEnough(priceText, isEnough);
        ColorDefine.ShowEnough(priceTextHalf, isEnough);
        SetColor(isHalf ? HalfPriceColor : defaultColor);
        Get<ButtonLook>()!.SetStone(!isEnough);
        // Keys begin at what is free, and never at what costs more than tickets, which are for nothing else.
        if (isFree)
            Key = Key.Enter;
        IsAside = isAside || !isFree && payType != GachaPayType.Ticket;
    }

    /// <summary>Asks whether to do what the text says.</summary>
    protected void Ask(string text, GachaMode mode, bool isFree)
    {
        var draw = new GachaDraw(gachaShopData!, index, mode, isHalf, isFree);
        Shakes.ShowConfirmationDialog(draw.GachaServerSend, isHalf && !isFree ? text + HalfPriceMark : text, draw.PayType, draw.Cost);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        isAside = IsAside;
    }

    static string Format(int price) => Thousands.Write(price);
}
