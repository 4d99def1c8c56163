/*
 * Shows what the next graft of the shown hero costs and carries it out. SetData is the centre: it
 * reads the hero and his next step, then ShowMax or ShowNext fills the view and ShowNext the flags
 * by which OnClickLimitUp decides. It runs at opening, when the wax box is clicked, before a click
 * on the button is acted upon, and when CharacterDetailSingleManager reports changed data. LimitUp
 * then pays through Grow and plays the celebration.
 */
namespace Tessaron.Character.CharacterDetail;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Grafts twins onto the hero. Missing ones can be made up with wax.</summary>
public sealed class CharaLimitUpDialog : CommonDialog
{
    const string AnimationNameStart = "Start", AnimationNameNone = "None";

    [Field] CharaSkeletonGraphicView skeletonView;

    /// <summary>The same hero, stepping in from both sides.</summary>
    [Field] List<CanvasFigure> twins;

    [Field] CharaNameRareGroup charaNameRareGroup;
    [Field] CharaLimitUpStatusGroup charaStatusGroup;
    [Field] CommonButton upButton;
    [Field] Label upCostText, charaCountText, countText, countUpText;

    /// <summary>The twins that are there, and in a second colour what the wax makes up.</summary>
    [Field] ProgressBar charaCountBar;

    [Field] SceneObject maxImage, waxObj;
    [Field] CommonItemIcon itemIcon;
    [Field] Label itemText;

    /// <summary>Whether wax is taken.</summary>
    [Field] CheckBox itemButton;

    [Field] CanvasGroup canvasGroup;
    [Field] Animator limitUpAnimator;
    [Field] GrowthLight light;

    /// <summary>
    /// Filled by SetData; Missing and Wax read it, so neither may be used before the first SetData.
    /// </summary>
    CharaOverLimitData limitUpData;
    /// <summary>
    /// ShowNext alone writes the three flags for what is enough, so at the maximum they may be out
    /// of date and isMax has to be asked first.
    /// </summary>
    bool isMax, isCostEnough, isCharaCountEnough, isItemEnough, isUseItem;

    static CharacterDetailSingleManager Shown => CharacterDetailSingleManager.I;

    /// <summary>
    /// Negative when there are more twins than needed: 5 needed and 7 there give -2, which LimitUp
    /// turns into the 2 that are left.
    /// </summary>
    int Missing => limitUpData.ChararCount - Shown.UserCharacterData.HaveCount;

    string MissingName => isUseItem ? ItemPatternBehaviourManager.I.GetItemName(Wax) : CharacterDetailSingleManager.Text("CharDetail", 9);

    ItemPatternData Wax => new(CharacterDetailSingleManager.LimitItemType, Shown.GetLimitUpItemId(), Missing);

    /// <summary>Begins with the hero who is shown; called at each opening.</summary>
    public void Init()
    {
        var master = Shown.CharacterData;
        // Reset before SetData, which would otherwise draw the bar with the choice of the last
        // visit.
        isUseItem = false;
        itemButton.Init(false);
        SetData(true);
        skeletonView.SetSkeleton(master.ModelName, master.AdjustScale, master.AdjustMix);
        charaNameRareGroup.SetNameRarity(master, CharacterBehaviourManager.I.CharaWeaponDic[master.Id]);
        charaStatusGroup.SetStatus();
        limitUpAnimator.Play(AnimationNameNone);
    }

    /// <param name="isInit">Whether the bar stands at once where it belongs.</param>
    public void SetData(bool isInit)
    {
        var user = Shown.UserCharacterData;
        isMax = CharacterLevelLimitDataManager.I.GetLimitUpData(Shown.CharacterData, user, out limitUpData);
        upButton.Object.IsActiveSelf = !isMax;
        maxImage.IsActiveSelf = isMax;
        countText.Text = user.OverLimitCount.ToString(CultureInfo.InvariantCulture);
        countUpText.Text = (user.OverLimitCount + (isMax ? 0 : 1)).ToString(CultureInfo.InvariantCulture);
        if (isMax)
            ShowMax();
        else
            ShowNext(user.HaveCount, limitUpData.ChararCount);
        if (isInit)
            charaCountBar.Jump();
    }

    public void OnClickLimitUp()
    {
        if (Shown.RefuseIfAway())
            return;
        // Reckons anew before deciding, so that the flags fit the current stock. At the maximum
        // the click ends silently, and missing gold is told before missing twins.
        SetData(false);
        if (isMax)
            return;
        if (!isCostEnough)
            Shown.RefuseForGold();
        else if (isCharaCountEnough || isUseItem && isItemEnough)
            LimitUp();
        else
            Refuse(MissingName);
    }

    /// <summary>Ends what is left of the last celebration.</summary>
    public override void OpenDialog()
    {
        base.OpenDialog();
        light.Clear();
        // The price comes up over the button that leads here: whoever goes on clicking grafts nobody.
        StartRoutine(InputPause.OutlastStrokes());
    }

    public void SetAlphaHide() => (canvasGroup.Alpha, canvasGroup.TakesTaps) = (0, false);

    public void SetAlphaView() => (canvasGroup.Alpha, canvasGroup.TakesTaps) = (1, true);

    protected override void OnCreated()
    {
        base.OnCreated();
        upButton.SetClick(OnClickLimitUp);
        itemButton.SetClick(isOn =>
        {
            isUseItem = isOn;
            SetData(false);
        });
        skeletonView.SetSkeletonChangedCallback(ShowTwins);
        Shown.OnDataChangeEvent += () => SetData(false);
    }

    static void Refuse(string missing) => Director.I.Dialog.OpenDialog(
        null, CharacterDetailSingleManager.Format("CommonList", 20, missing), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);

    void ShowMax()
    {
        (charaCountBar.Value, charaCountBar.GainValue) = (1, 0);
        charaCountText.Text = LimitUpButton.MaxText;
        waxObj.IsActiveSelf = false;
    }

    void ShowNext(int have, int need)
    {
        var items = ItemPatternBehaviourManager.I;
        long stock = items.GetStockCount(Wax);
        isCharaCountEnough = have >= need;
        isItemEnough = stock >= Missing;
        // Wax is offered as soon as twins are missing and there is any of it, even too little.
        // When the row goes away the choice goes with it, so a hidden choice does not count.
        waxObj.IsActiveSelf = !isCharaCountEnough && stock > 0;
        isUseItem &= waxObj.IsActiveSelf;
        charaCountText.Text = LimitUpButton.TwinsText(have, need);
        charaCountBar.Value = (float)have / Math.Max(need, 1);
        // The gain is the whole reach, not the difference: with 3 of 5 twins and 1 wax the bar
        // stands at 0.6 and the gain at 0.8; with 10 wax it stops at 1. Math.Max keeps a need of 0
        // from dividing by zero.
        charaCountBar.GainValue = isUseItem ? MathF.Min(stock + have, need) / Math.Max(need, 1) : 0;
        upCostText.Text = Thousands.Write(limitUpData.Cost);
        isCostEnough = DataStore.User.GetTotalGold() >= limitUpData.Cost;
        ColorDefine.ShowEnough(upCostText, isCostEnough);
        // Here null means that no twins or wax are missing. Gold has no part in it; OnClickLimitUp
        // sees to that.
        Shown.SetCanGrow(upButton, isCharaCountEnough || isUseItem && isItemEnough ? null : MissingName);
        if (!waxObj.IsActiveSelf)
            return;
        itemIcon.SetImageByTypePath(Wax.Type, items.GetIconPath(Wax));
        ColorDefine.ShowEnough(itemText, isItemEnough);
        itemText.Text = CharacterDetailSingleManager.Format("CharDetail", 8, items.GetItemName(Wax), Missing, stock, Missing);
    }

    void ShowTwins()
    {
        foreach (var twin in twins)
        {
            // The twins borrow the main figure's data, so this has to follow each change of that
            // figure, which the callback from OnCreated sees to.
            twin.Figure.Data = skeletonView.Skeleton.Figure.Data;
            twin.Figure.Player.Set("Run", true);
        }
    }

    void LimitUp()
    {
        // Taken before Grow, since a changed HaveCount would alter Missing. With 7 twins and 5
        // needed 2 are left, with too few none.
        int left = Math.Max(0, -Missing);
        List<ItemPatternData> costs = [new(ItemType.Money, 0, limitUpData.Cost)];
        // Wax pays just for the missing twins; OnClickLimitUp has checked that it is chosen and
        // enough.
        if (!isCharaCountEnough)
            costs.Add(Wax);
        // If Grow returns false, the method ends before the celebration.
        if (!Shown.Grow(
            costs, user => (user.OverLimitCount, user.HaveCount) = (user.OverLimitCount + 1, left), Shown.AllianceDefine.ApOverLimit,
            () => DataStore.Mission.SaveJudgeData(MissionJudge.OnceCharacterOverLimit, 1)))
            return;
        charaStatusGroup.SetLmitUpAnimation();
        limitUpAnimator.Play(AnimationNameStart);
        light.Play();
        Director.I.Sound.PlaySe(SeDefine.CharacterLimitBreak);
    }
}
