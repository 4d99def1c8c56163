namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One shake. It can be free, and stands on the dialog of its find, too, to shake again.</summary>
public sealed class GachaSingleButton : GachaButton
{
    public static readonly ByteColor DefaultColor = new(255, 149, 0);

    [Field] SceneObject freeGachaObj;

    bool isTimeOver, isFree;

    public void SetData(int index, GachaType type, bool isHalf)
    {
        isTimeOver = false;
        SetBanner(index, type, isHalf);
        UpDataView();
    }

    /// <summary>Shows the banner as it is now.</summary>
    public void UpDataView()
    {
        if (gachaShopData is not { } banner)
            return;
        isFree = Shakes.GetFreeGachaFlag();
        isHalf = !isFree && Shakes.CheckIsHalf(banner.GachaId, GachaMode.Single);
        Show(banner.SingleButtonText.NowText, banner.SingleButtonDescription.NowText, banner.SinglePayType, banner.SinglePrice, DefaultColor);
        freeGachaObj.IsActiveSelf = isFree;
        icon.SetActive(!isFree);
        if (!isFree)
            return;
        SetText(GachaCommonManager.Text("ShopList", 29));
        priceObj.IsActiveSelf = false;
    }

    public void OnSingleGacha()
    {
        if (isTimeOver)
        {
            Shakes.TellTimeOver();
            return;
        }
        isTimeOver = Shakes.CheckGachaShopTimeOver(index);
        if (isTimeOver)
            return;
        var banner = gachaShopData!;
        if (!isFree && !Shakes.CheckPaymentCostWithDialog(banner.SinglePayType, Shakes.GetPrice(isHalf, banner.SinglePrice)))
            return;
        bool isUsual = !isFree && Shakes.GetTicketText() == "";
        Ask(isUsual ? Texts.Find("MainMenu/GachaConfirmationDialog_SingleTitle") ?? "" : buttonText!.Text, GachaMode.Single, isFree);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(OnSingleGacha);
    }
}
