/*
 * Offers two ways to a refill, and both end in addStaminaCallback with the player's maximum,
 * called inside a commit together with what the refill costs or counts. The owner sets the two
 * callbacks before a button is used; without the shop action, a tap with no item in stock does
 * nothing. The number of clips and the time of the last one are kept in DataStore.User.
 * VideoActivity turns them into the state of the clip button, when the dialog opens, after a clip,
 * and from OnFrame while a countdown is seen.
 */
namespace Tessaron.Util.Header;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;

/// <summary>Refills the stamina for a packed lunch, or for a clip that is watched to its end. Either adds all that a player can have.</summary>
public sealed class StaminaDialog : CommonDialog
{
    /// <summary>Clips a day.</summary>
    public const int LimitStaminaAdvertisementCount = 6;

    /// <summary>Seconds between two of them.</summary>
    const int StaminaAdvertisementTime = UserCommonManager.UnitHour;

    /// <summary>
    /// The quantity is both the stock that is needed and what is taken away for one refill.
    /// </summary>
    static readonly ItemPatternData recoveryItem = new(ItemType.Expend, (int)ItemKind.StaminaRecoveryItem, 1);

    [Field] CommonItemIcon itemIcon;
    [Field] CommonButton itemButton, videoButton;

    /// <summary>Seen while no clip has to be waited for.</summary>
    [Field] SceneObject possibleVideoActiveObject;
    [Field] Label limitText, countdownText;
    [Field] Image videoImage;
    [Field] VideoRewardGroup videoRewardGroup;

    Action? gotoItemShopAction;
    Action<int>? addStaminaCallback;
    long shownTime;

    static UserCommonManager Status => Director.I.UserCommon;
    static ItemPatternBehaviourManager Items => ItemPatternBehaviourManager.I;

    static bool HasClipsLeft => DataStore.User.GetStaminaAdvertisementCount() < LimitStaminaAdvertisementCount;

    /// <summary>Until the next clip. One that lies in the future since a clock was put back is forgotten.</summary>
    static long RemainingTime =>
        DataStore.User.GetStaminaAdvertisementTime() is var last && last <= Status.GetNowTime() ? last + StaminaAdvertisementTime - Status.GetNowTime() : 0;

    /// <param name="action">Opens the shop of things.</param>
    public void SetGotoItemShopAction(Action? action) => gotoItemShopAction = action;

    /// <param name="action">Gives so much stamina for all to see.</param>
    public void SetAddStaminaCallback(Action<int>? action) => addStaminaCallback = action;

    /// <summary>
    /// The dialog is reused, so stock and clip state are read anew at each opening, before the base
    /// class opens it.
    /// </summary>
    public override void OpenDialog()
    {
        itemIcon.SetImageByTypePath(recoveryItem.Type, Items.GetIconPath(recoveryItem));
        itemIcon.SetRare(recoveryItem.Type, Items.GetRare(recoveryItem));
        itemIcon.SetName(Items.GetItemName(recoveryItem));
        itemIcon.SetStockCount(Items.GetStockCount(recoveryItem), recoveryItem.Type);
        videoRewardGroup.Refrsh(false);
        VideoActivity();
        base.OpenDialog();
    }

    public void StaminaItemRecovery()
    {
        if (Items.GetStockCount(recoveryItem) >= recoveryItem.Quantity)
        {
            CloseDialog();
            // Taking the item and giving the stamina share one commit, so that the two are stored
            // together.
            Items.Commit(() =>
            {
                Items.RemoveItemToUser(recoveryItem);
                addStaminaCallback?.Invoke(Status.MaxStamina);
            });
        }
        else if (gotoItemShopAction != null)
        {
            // Set before closing, so that the offer of the shop appears as this dialog goes away
            // and not on top of it.
            SetCloseAction(OfferShop);
            CloseDialog();
        }
    }

    /// <summary>The next clip needs no waiting after one that was watched to its end.</summary>
    public void StaminaVideoRecovery()
    {
        CloseDialog();
        Director.I.Ad.PlayVideo(() =>
        {
            DataStore.Commit(() =>
            {
                DataStore.User.SetStaminaAdvertisementCount(DataStore.User.GetStaminaAdvertisementCount() + 1);
                // Dating the clip back by the whole interval makes RemainingTime come out as 0:
                // last + interval - now, with last = now - interval. The button is thus free again
                // at once if clips are left.
                DataStore.User.SetStaminaAdvertisementTime(Status.GetNowTime() - StaminaAdvertisementTime);
                addStaminaCallback?.Invoke(Status.MaxStamina);
                Director.I.Ad.IncrementRewardBonusCount();
                DataStore.UserFlag.SetBackUp(true);
            });
            VideoActivity();
        }, null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        itemButton.SetClick(StaminaItemRecovery);
        videoButton.SetClick(StaminaVideoRecovery);
    }

    protected override void OnFrame()
    {
        // Runs just while the countdown is seen and rebuilds the text when the number has changed.
        // On reaching 0, VideoActivity hides the countdown, which also ends this check.
        if (countdownText.Object.IsActiveSelf && shownTime != RemainingTime)
            VideoActivity();
    }

    /// <summary>
    /// There are three states. With clips left and no time remaining, the button works; with clips
    /// left and time remaining, it is gray and the countdown runs; with no clips left, it is gray
    /// and the limit text is seen, with no countdown whatever the time says.
    /// </summary>
    void VideoActivity()
    {
        shownTime = RemainingTime;
        bool isPossible = HasClipsLeft && shownTime <= 0, isWaiting = HasClipsLeft && shownTime > 0;
        limitText.Object.IsActiveSelf = !HasClipsLeft;
        videoButton.IsEnable = isPossible;
        videoImage.Material = isPossible ? null : WidgetMaterial.Gray;
        possibleVideoActiveObject.IsActiveSelf = !isWaiting;
        countdownText.Object.IsActiveSelf = isWaiting;
        if (isWaiting)
            countdownText.Text = string.Format(
                Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 34),
                shownTime / UserCommonManager.UnitHour, shownTime % UserCommonManager.UnitHour / UserCommonManager.UnitMinute, shownTime % UserCommonManager.UnitMinute);
    }

    void OfferShop()
    {
        // Cleared first, or the next ordinary closing of this dialog would offer the shop again.
        SetCloseAction(null);
        Director.I.Dialog.OpenDialog(
            string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 20), Items.GetItemName(recoveryItem)), Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 45),
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), gotoItemShopAction);
    }
}
