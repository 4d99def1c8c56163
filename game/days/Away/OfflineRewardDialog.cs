/*
 * Shows what has gathered offline and pays it out. Init wires the buttons and starts the
 * cool-down; OpenDialog brings the saved amounts up to date and shows them; GetReward leads to
 * Pay, which credits them and saves an empty record. The flag isCoolTime decides what is seen and
 * which buttons work, while the saved record holds the times it is worked out from. An action set
 * for once is run by the closing or handed on to the experience display, whichever takes it first.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What has gathered while the player was away: gold and experience, and more of both for a clip or for gems.</summary>
public sealed partial class OfflineRewardDialog : CommonDialog
{
    public const float VideoRewardRate = 1.5f;
    public const int UseGemCount = 50;

    /// <summary>With all ways to take it, and with only that of those who have no more clips to watch.</summary>
    public const float DialogHeightAdNormal = 503, DialogHeightAdSkip = 424;

    public const string Templete = Thousands.Format;

    [Field] CanvasRect dialogTrs;
    [Field] Label levelText, goldPerHourText, expPerHourText, coolTimeText;
    [Field] Label goldNormalRewardText, expNormalRewardText, advertisementRewardGoldText, advertisementRewardExpText;
    [Field] CommonButton normalGetButton, advertisementGetButton, gemGetButton;

    /// <summary>Seen while there is something to take, and while there is nothing yet.</summary>
    [Field] SceneObject[] beMadeGettingActiveObjectList, cantGettingActiveObjectList;

    /// <summary>What nobody takes who gets more for nothing.</summary>
    [Field] SceneObject[] usualWay;

    [Field] SceneObject potentialBoostRoot;

    /// <summary>In the basket, one for each hour's worth.</summary>
    [Field] SceneObject[] windfalls;

    /// <summary>On the button that leads here.</summary>
    [Field] NoticeController? noticeObject;

    /// <summary>Asks before gems are spent.</summary>
    [Field] CommonDialog checkDialog;
    [Field] CommonButton gemOkButton;

    /// <summary>
    /// True while nothing has gathered and the wait isn't over. Clearing it also ends the loop in
    /// ShowCoolTime.
    /// </summary>
    bool isCoolTime;
    /// <summary>
    /// The first ends the cool-down and runs on the main menu; the second only refreshes this
    /// dialog while it is open.
    /// </summary>
    Routine? coolDown, clock;
    Action? onceCloseAction;

    static UserCommonManager Status => Director.I.UserCommon;

    public void Init()
    {
        ReadPotential();
        normalGetButton.SetClick(() => GetReward(isVideo: false, useGem: false));
        advertisementGetButton.SetClick(() => GetReward(isVideo: true, useGem: false));
        gemGetButton.SetClick(UseGem);
        gemOkButton.SetClick(() =>
        {
            // Asked again, because the gems may have changed since the question was opened.
            if (Status.CurrentGem < UseGemCount)
                return;
            // The payment hangs on the closing of the question. The action removes itself first,
            // so that a later closing doesn't pay again.
            checkDialog.SetCloseAction(() =>
            {
                checkDialog.SetCloseAction(null);
                GetReward(isVideo: false, useGem: true);
            });
            checkDialog.CloseDialog();
        });
        CheckCoolDown();
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        var header = CommonBehaviourManager.I.Header!;
        header.SetHeaderButtonAction();
        // OnCloseRoutine takes this off again; without that, each opening would add one more call.
        header.ShopCloseEvent += SetGemButtonColor;
        CheckCoolDown();
        bool hasClipPass = DataStore.User.GetAdvertisementSkip();
        dialogTrs.Size = dialogTrs.Size with { Y = hasClipPass ? DialogHeightAdSkip : DialogHeightAdNormal };
        foreach (var seen in usualWay)
            seen.IsActiveSelf = !hasClipPass;
        advertisementGetButton.SetColor(hasClipPass ? ColorDefine.YesButton : ColorDefine.DefaultButton);
        ShowRates();
        // This also adds the hours since the last calculation and saves them, so the amounts shown
        // are those that Pay reads.
        ShowAmounts(DecisionOfflineReward(null));
        if (isCoolTime)
            clock = StartRoutine(ShowCoolTime());
    }

    /// <summary>Called once, after the dialog has gone or the experience was shown.</summary>
    public void SetOnceCloseAction(Action? action) => onceCloseAction = action;

    /// <summary>Looks whether something can be taken already, and again when it can.</summary>
    public void CheckCoolDown()
    {
        var gathered = ReadGathered();
        // If the last calculation was 600 seconds ago, 3000 remain. At 0 or below, or with
        // anything gathered, the reward can be taken.
        long wait = gathered.FinalCalculationTime - Now(gathered) + RewardCoolTime;
        isCoolTime = CheckUserDataIsCool(gathered) && wait > 0;
        // This runs at each opening, so the earlier wait must end before a new one starts.
        coolDown?.Stop();
        if (isCoolTime)
        {
            noticeObject.Alive()?.SetActive(false);
            coolDown = MainMenuManager.I.StartRoutine(CoolDown(wait));
            DialogUpdate();
        }
        else
            CoolDownOver();
    }

    /// <summary>
    /// Reached when the wait ends, and directly from CheckCoolDown where there is none.
    /// </summary>
    public void CoolDownOver()
    {
        isCoolTime = false;
        noticeObject.Alive()?.SetActive(true);
        DialogUpdate();
    }

    public void DialogUpdate()
    {
        foreach (var seen in beMadeGettingActiveObjectList)
            seen.IsActiveSelf = !isCoolTime;
        foreach (var seen in cantGettingActiveObjectList)
            seen.IsActiveSelf = isCoolTime;
        normalGetButton.IsEnable = advertisementGetButton.IsEnable = !isCoolTime;
        SetGemButtonColor();
    }

    /// <summary>Without enough gems, the button says so and leads to the shop.</summary>
    public void SetGemButtonColor()
    {
        gemGetButton.IsEnable = !isCoolTime;
        gemGetButton.Get<ButtonLook>()!.SetStone(Status.CurrentGem < UseGemCount);
    }

    public void UseGem()
    {
        if (Status.CurrentGem < UseGemCount)
        {
            CommonBehaviourManager.I.Header!.OpenGemShop(null);
            return;
        }
        // Drops a payment that may still be set, so that closing the question without consent
        // costs nothing.
        checkDialog.SetCloseAction(null);
        checkDialog.OpenDialog();
    }

    public void GetReward(bool isVideo, bool useGem)
    {
        // The waiting action is taken out before CloseDialog below, which would otherwise run it
        // at once. When the clip pays, it is put back for Pay to hand on.
        if (isVideo)
        {
            // Whatever waits for this dialog waits for the clip, too, and for what it brings.
            var next = TakeOnceCloseAction();
            Director.I.Ad.PlayVideo(() =>
            {
                onceCloseAction = next;
                Pay(VideoRewardRate, price: 0);
            }, next);
        }
        else
            Pay(useGem ? VideoRewardRate : 1, useGem ? UseGemCount : 0);
        // If Pay gave nothing, the waiting action is still here and runs with this closing.
        CloseDialog();
    }

    protected override IEnumerator<Wait> OnCloseRoutine()
    {
        clock?.Stop();
        var header = CommonBehaviourManager.I.Header!;
        header.ShopCloseEvent -= SetGemButtonColor;
        header.SetMainMenuButtonAction();
        yield return Wait.For(base.OnCloseRoutine());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Even without an action, the wrapper below must be set, or the waiting one would not run
        // on closing.
        SetCloseAction(null);
    }

    public override void SetCloseAction(Action? action) => base.SetCloseAction(() =>
    {
        action?.Invoke();
        TakeOnceCloseAction()?.Invoke();
    });

    /// <summary>
    /// Empties the field before the action is run, so it can't run twice.
    /// </summary>
    Action? TakeOnceCloseAction()
    {
        var action = onceCloseAction;
        onceCloseAction = null;
        return action;
    }

    /// <summary>Gives what was shown, times <paramref name="rate"/>.</summary>
    /// <param name="price">In gems.</param>
    void Pay(float rate, int price)
    {
        var gathered = ReadGathered();
        // Leaves before anything is changed if there is nothing to give or the gems don't suffice.
        if (CheckUserDataIsCool(gathered) || price > DataStore.User.GetTotalGem())
            return;
        // Fractions are cut off: 21 experience times 1.5 gives 31.
        long gold = (long)(gathered.Gold * rate);
        int experience = (int)(gathered.Experience * rate);
        var header = CommonBehaviourManager.I.Header!;
        header.UserInfoTag.SetExpAnimationWaitTime(GoldAnimationTime);
        // From here on the action waits for the experience, and closing the dialog no longer finds
        // it.
        Status.SetExperienceAddCompleteCallBak(TakeOnceCloseAction());
        // Off only during the commit; the header is told of the gain afterwards and lets its
        // counter run with the coins.
        Status.SetGoldEventEnabled(false);
        // Price, gain and the emptied record belong together: without the new record, the same
        // amounts could be taken again.
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            if (price > 0)
                Status.UseGem(price);
            Status.AddGold(gold, PaymentType.Free);
            long now = Now(gathered);
            DataStore.Login.SetOffLineData(new() { FinalCalculationTime = now, FinalReceiveTime = now });
            Status.AddExperience(experience, ItemPatternBehaviourManager.I.AddItemToUser);
        });
        Status.SetGoldEventEnabled(true);
        header.UpdateGoldWaitToStartAnimation(gold, GoldAnimationTime, GoldAnimationTime);
        Director.I.Sound.PlaySe(SeDefine.ManyGold);
        FlyCoins(header);
        isCoolTime = true;
        noticeObject.Alive()?.SetActive(false);
    }

    /// <summary>By the calendar: behind a minimised window nothing else goes on.</summary>
    IEnumerator<Wait> CoolDown(long seconds)
    {
        long end = Status.GetNowTime() + seconds;
        yield return Wait.Until(() => Status.GetNowTime() >= end);
        // The routine belongs to the main menu, so the dialog may be gone by now.
        if (this.IsAlive())
            CoolDownOver();
    }

    IEnumerator<Wait> ShowCoolTime()
    {
        while (isCoolTime)
        {
            DialogUpdate();
            TextUpdate();
            yield return Wait.RealSeconds(1);
        }
        DialogUpdate();
        // The wait is over, so the first amounts are worked out and replace the empty ones.
        ShowAmounts(DecisionOfflineReward(null));
    }

    void TextUpdate()
    {
        var gathered = ReadGathered();
        long remaining = Math.Max(0, gathered.FinalCalculationTime - Now(gathered) + RewardCoolTime);
        // Minutes and seconds: 3000 gives 50 and 0, 3599 gives 59 and 59.
        coolTimeText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "OfflineRewardList", 2), remaining / 60, remaining % 60);
    }

    void ShowRates()
    {
        // Without an open boost the plain hourly rates are shown; a boost of 50 percent makes 1440
        // gold out of 960.
        var boost = ReadPotential();
        potentialBoostRoot.IsActiveSelf = boost is { IsOpen: true };
        levelText.Text = string.Format(Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size=20>{boost?.Level ?? 0}</size>");
        goldPerHourText.Text = string.Format(Templete, GettingGoldPerHour(boost));
        expPerHourText.Text = string.Format(Templete, GettingExpPerHour(boost));
    }

    void ShowAmounts(UserOffLineData gathered)
    {
        // One more is seen for each hour's worth begun: none at 0 gold, one at 960, two at 961.
        for (int i = 0; i < windfalls.Length; i++)
            windfalls[i].IsActiveSelf = gathered.Gold > i * GoldPerHour;
        goldNormalRewardText.Text = string.Format(Templete, gathered.Gold);
        expNormalRewardText.Text = string.Format(Templete, gathered.Experience);
        // Cut off in the same way as in Pay, so that what is promised is what is given.
        advertisementRewardGoldText.Text = string.Format(Templete, (long)(gathered.Gold * VideoRewardRate));
        advertisementRewardExpText.Text = string.Format(Templete, (int)(gathered.Experience * VideoRewardRate));
    }
}
