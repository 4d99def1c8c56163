/*
 * Shows the tree's state on its shop button and opens its dialog on a tap. Init wires the
 * callbacks and draws the first view; after that SetStatus picks one Status from lessons, tickets
 * and remaining time, and sets the labels, signs and motion to match. OnFrame counts down while
 * the tree is cooling and calls SetStatus when the time is up. Visit makes the dialog on demand
 * and hands it two callbacks, which update the state once gifts have fallen and run the clip gauge
 * once they have been seen.
 */
namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The Little Tree in the shop: whether it is awake, and for what it drops its gifts.</summary>
public sealed class FreeGachaGroup : Component
{
    [Field] CommonScrollButton button;
    [Field] Label descriptionText, timeText, ticketCount;
    [Field] Figure skeleton;

    /// <summary>On the button: a clip, tickets, or the time until it wakes.</summary>
    [Field] SceneObject videoGroup, ticketGroup, timeObj;

    /// <summary>The first visit needs no clip.</summary>
    [Field] SceneObject videoSign;

    /// <summary>What can't be visited yet.</summary>
    [Field] SceneObject lockedObj;

    /// <summary>Seen while gifts wait.</summary>
    [Field] NoticeController notice;

    /// <summary>The signs of a clip, of the right to skip it, and of a ticket.</summary>
    [Field] Sprite videoImage, videoIcon, ticketIcon;

    /// <summary>Counts clips here, too, so that nobody forgets the gems for them.</summary>
    [Field] VideoRewardGroup viedoRewardGroup;
    [Field] Image gemImage;

    [Field] FreeGachaDialog freeGachaDialogPfb;

    FreeGachaDialog? freeGachaDialog;
    Status currentStatus;
    /// <summary>
    /// The remaining time last written to the label; SetStatus puts it back to 0 to have the label
    /// written again.
    /// </summary>
    long shownTime;

    /// <summary>What brings gifts now.</summary>
    enum Status { Video, Cooling, Ticket, NotOpen, Tutorial }

    public CommonScrollButton Button => button;

    static long RemainingTime => Director.I.Ad.GetFreeGachaIntervalTime();

    static long Tickets => ItemPatternBehaviourManager.I.GetStockCount(ItemType.Ticket, (int)FreeGachaDialog.TicketId);

    /// <summary>
    /// Splits seconds into whole hours, the minutes left over and the seconds left over: with units
    /// of 3600 and 60, 3725 gives 1, 2 and 5.
    /// </summary>
    public static string Format(long seconds) => string.Format(
        Text(1), seconds / UserCommonManager.UnitHour, seconds % UserCommonManager.UnitHour / UserCommonManager.UnitMinute, seconds % UserCommonManager.UnitMinute);

    public void Init(ScrollView scroll)
    {
        button.SetScroll(scroll);
        button.SetClick(Visit);
        viedoRewardGroup.Get<CommonScrollButton>()!.SetScroll(scroll);
        // Must be set before UpdateView below, whose refresh of the gauge calls it and so gives
        // the gem its first look.
        viedoRewardGroup.SetBonusChangeCallback(isOffered =>
        {
            var lessons = MainMenuTutorialManager.I;
            gemImage.Material = isOffered || lessons.CheckFreeGachaTutorial() || lessons.CheckFreeGachaCompleted() ? null : WidgetMaterial.Gray;
        });
        Director.I.Ad.OnRewardBonusCountChanged += RefrshNonAnimation;
        UpdateView();
    }

    public void UpdateView()
    {
        RefrshNonAnimation();
        SetStatus();
    }

    /// <summary>A clip for the tree is counted here when its gifts were seen.</summary>
    public void RefrshNonAnimation()
    {
        // While the dialog counts its own clip the gauge stays as it is, so that the reward
        // callback can run it to the new value later. Without a living dialog it is refreshed at
        // once.
        if (freeGachaDialog.Alive() is not { IsPlayingAnimation: true })
            viedoRewardGroup.Refrsh(false);
    }

    public void SetStatus()
    {
        var lessons = MainMenuTutorialManager.I;
        // The order decides: a ticket goes before the clock, so two tickets with 500 seconds left
        // give Ticket, while none gives Cooling, or Video once less than 1 second is left.
        currentStatus = lessons.CheckFreeGachaFirst() ? Status.Tutorial
            : !lessons.CheckFreeGachaCompleted() ? Status.NotOpen
            : Tickets > 0 ? Status.Ticket
            : RemainingTime < 1 ? Status.Video : Status.Cooling;
        bool isAwake = currentStatus is Status.Video or Status.Ticket or Status.Tutorial;
        notice.SetActive(isAwake);
        skeleton.Player.Set(isAwake ? FreeGachaDialog.WaitShineAnimationName : FreeGachaDialog.WaitClosedAnimationName, true);
        descriptionText.Text = currentStatus switch
        {
            Status.Tutorial => Text(5),
            Status.Ticket => Text(4),
            Status.NotOpen => string.Format(Texts.Find("Tutorial/Tutorial_Open_Rank") ?? "", MainMenuTutorialManager.MissionAndFreeGachaRank),
            Status.Video => Localization.GetText(LocalizeSheet.MainMenu, "LittleTree_Awake", -1),
            _ => Text(2),
        };
        ticketCount.Text = string.Create(CultureInfo.InvariantCulture, $"×{Tickets}");
        ticketGroup.IsActiveSelf = currentStatus == Status.Ticket;
        videoGroup.IsActiveSelf = currentStatus is Status.Video or Status.Tutorial;
        videoSign.IsActiveSelf = currentStatus == Status.Video;
        timeObj.IsActiveSelf = currentStatus == Status.Cooling;
        lockedObj.IsActiveSelf = currentStatus == Status.NotOpen;
        button.IsEnable = currentStatus != Status.NotOpen;
        shownTime = 0;
    }

    protected override void OnDestroyed()
    {
        // The event belongs to the Director, which may be gone before this group; a handler left
        // on it would still be called for a destroyed group.
        if (!Director.IsNull)
            Director.I.Ad.OnRewardBonusCountChanged -= RefrshNonAnimation;
    }

    protected override void OnFrame()
    {
        // Runs each frame, but goes on only when the remaining time has changed.
        if (currentStatus != Status.Cooling || RemainingTime == shownTime)
            return;
        shownTime = RemainingTime;
        if (shownTime < 1)
            SetStatus();
        else
            timeText.Text = Format(shownTime);
    }

    static string Text(int index) => Localization.GetText(LocalizeSheet.MainMenu, "FreeGachaList", index);

    void Visit()
    {
        // The dialog is kept between visits, so its callbacks are set only when a new copy is
        // made.
        if (!freeGachaDialog.IsAlive())
        {
            freeGachaDialog = freeGachaDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
            freeGachaDialog.SetUpdateViewCallBack(SetStatus);
            freeGachaDialog.SetRewardRefrshCallBack(() =>
            {
                viedoRewardGroup.Refrsh(true);
                if (!FreeGachaTutorialManager.IsNull)
                    FreeGachaTutorialManager.I.Step8();
                var lessons = MainMenuTutorialManager.I;
                lessons.CheckOpen(() => lessons.ShowOpenDialog(null));
            });
        }
        // Tickets or time may have changed since the last update, and the text, icon and way of
        // paying below all depend on the status.
        SetStatus();
        var (text, icon) = currentStatus switch
        {
            Status.Ticket => (Text(7), ticketIcon),
            Status.Tutorial => (Text(5), null),
            _ => (Text(3), DataStore.User.GetAdvertisementSkip() ? videoIcon : (Sprite?)videoImage),
        };
        freeGachaDialog.OpenDialogAndSetData(text, icon, isIgnoreCoolTime: currentStatus is Status.Ticket or Status.Tutorial);
    }
}
