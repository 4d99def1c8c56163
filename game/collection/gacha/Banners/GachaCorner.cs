/*
 * Fills one page of the scroll with the banner at a given index of the manager's list, and can be
 * filled again with another. Init ties the buttons to the scroll view; ChangeInfo then loads a
 * banner and stores its index. SetButtonEnable compares that index with the focused one, so it has
 * to follow ChangeInfo. OnFrame keeps the remaining time up to date.
 */
namespace Tessaron.Gacha;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A banner with everything that can be done with it.</summary>
public sealed class GachaCorner : Component
{
    [Field] GachaSingleButton singleButton;
    [Field] GachaMultiButton multiButton;

    /// <summary>To the page that explains the banner, and to the odds.</summary>
    [Field] CommonScrollButton infoButton, offerButton;

    [Field] GachaTicketSwitchButton ticketButton;
    [Field] Label titleText, timeText;
    [Field] SceneObject timeObj;
    [Field] Image bannerImage;
    [Field] SceneObject halfPriceSingle, halfPriceMulti;

    GachaShopData? gachaShopData;
    int index;
    long shownTime;

    static GachaCommonManager Shakes => GachaCommonManager.I;

    public void Init(ScrollView scroll)
    {
        singleButton.SetScroll(scroll);
        multiButton.SetScroll(scroll);
        infoButton.SetScroll(scroll);
        offerButton.SetScroll(scroll);
        ticketButton.Init(scroll);
        offerButton.SetClick(OpenOfferDialog);
        infoButton.SetClick(OpenInfoWebView);
    }

    /// <param name="focusedIndex">The banner in the middle.</param>
    public void SetButtonEnable(int focusedIndex)
    {
        bool isFocused = focusedIndex == index;
        multiButton.IsEnable = infoButton.IsEnable = offerButton.IsEnable = ticketButton.Button.IsEnable = isFocused;
        // While IsDidStep4 holds, the single shake stays off even on the focused page.
        singleButton.IsEnable = isFocused && !GachaTutorialManager.I.IsDidStep4;
        if (isFocused)
            GachaTutorialManager.I.Focus(ticketButton.Button);
    }

    public void ChangeInfo(int index)
    {
        this.index = index;
        var banner = gachaShopData = Shakes.GetGachaShopData(index);
        bool hasHalf = Shakes.GetUserHalfPriceData(banner.GachaId, out var half);
        // Without an offer half is null, so hasHalf has to be tested first.
        halfPriceSingle.IsActiveSelf = hasHalf && half.IsSingle;
        halfPriceMulti.IsActiveSelf = hasHalf && half.IsMultiple;
        singleButton.SetData(index);
        multiButton.SetData(index);
        ticketButton.SetData(banner.GachaType);
        bannerImage.Sprite = Shakes.GetGachaShopData(banner.GachaId);
        // A banner without a picture gives null here, and the image is switched off; this also
        // clears what the page showed before.
        bannerImage.Enabled = bannerImage.Sprite != null;
        timeObj.IsActiveSelf = banner.RemainingTime < ShopManager.RemainingTimeViewLimit;
        titleText.Text = banner.Description.NowText;
        SetTime();
    }

    public void SetTime()
    {
        // Kept as a number, so that OnFrame can tell whether the text is out of date.
        shownTime = Shakes.GetNowRemainingTime(gachaShopData!.RemainingTime);
        string left = UserCommonManager.GetTimeFormatDay(shownTime);
        timeText.Text = left != "" ? GachaCommonManager.Text("CommonList", 11) + left : GachaCommonManager.Text("CommonList", 23);
    }

    public void OpenOfferDialog() => Shakes.OpenOfferDialog(index, gachaShopData!.Url.NowText);

    public void OpenInfoWebView() => GachaOfferDialog.OpenPage(gachaShopData!.Url.NowText);

    protected override void OnFrame()
    {
        // Rewrites the text only when the value has changed. Once a value of 0 or less has been
        // written, it stops until ChangeInfo loads a banner again.
        if (gachaShopData != null && shownTime > 0 && Shakes.GetNowRemainingTime(gachaShopData.RemainingTime) != shownTime)
            SetTime();
    }
}
