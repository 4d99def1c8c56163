/*
 * Offers the multi shake of the banner that SetData chose. UpDataView settles isHalf and shows the
 * price; a tap reuses that isHalf for the payment check and the question.
 */
namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Many shakes at once.</summary>
public sealed class GachaMultiButton : GachaButton
{
    public static readonly ByteColor DefaultColor = ColorDefine.MultiGachaButton;

    public override void UpDataView()
    {
        var banner = gachaShopData!;
        isHalf = Shakes.CheckIsHalf(banner.GachaId, GachaMode.Multi);
        Show(banner.MultiButtonText.NowText, banner.MultiButtonDescription.NowText, banner.MultiPayType, banner.MultiPrice, DefaultColor);
    }

    public void OnMultiGacha()
    {
        var banner = gachaShopData!;
        // Time comes first: for an ended banner the list is loaded anew, and no payment dialog
        // follows.
        if (!Shakes.CheckGachaShopTimeOver(index) && Shakes.CheckPaymentCostWithDialog(banner.MultiPayType, Shakes.GetPrice(isHalf, banner.MultiPrice)))
            Ask(banner.MultiButtonText.NowText, GachaMode.Multi, isFree: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(OnMultiGacha);
    }
}
