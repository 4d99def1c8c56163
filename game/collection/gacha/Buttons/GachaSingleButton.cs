/*
 * Shows and answers the button for a single shake. UpDataView keeps whether the shake is free or
 * at half price, and OnSingleGacha decides by those kept values, so the view has to be up to date
 * before a tap.
 */
namespace Tessaron.Gacha;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One shake. It can be free, and stands on the dialog of its find, too, to shake again.</summary>
public sealed class GachaSingleButton : GachaButton
{
    public static readonly ByteColor DefaultColor = ColorDefine.SingleGachaButton;

    [Field] SceneObject freeGachaObj;

    bool isTimeOver, isFree;

    public override void SetData(int index)
    {
        // Cleared before the base takes the new index, or a button reused for another banner would
        // still refuse as if that one had ended.
        isTimeOver = false;
        base.SetData(index);
    }

    public override void UpDataView()
    {
        if (gachaShopData is not { } banner)
            return;
        isFree = Shakes.GetFreeGachaFlag();
        isHalf = Shakes.CheckIsHalf(banner.GachaId, GachaMode.Single);
        Show(banner.SingleButtonText.NowText, banner.SingleButtonDescription.NowText, banner.SinglePayType, banner.SinglePrice, DefaultColor, isFree);
        freeGachaObj.IsActiveSelf = isFree;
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
        // A paid shake without ticket text gets the localised title; a free one or one with a
        // ticket repeats the button's own words.
        bool isUsual = !isFree && Shakes.GetTicketText() == "";
        Ask(isUsual ? Texts.Find("MainMenu/GachaConfirmationDialog_SingleTitle") ?? "" : buttonText!.Text, GachaMode.Single, isFree);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetClick(OnSingleGacha);
    }
}
