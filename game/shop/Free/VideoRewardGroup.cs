namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts the clips of the shop and those for stamina. Five of them bring gems on top.</summary>
public sealed class VideoRewardGroup : Component
{
    public const int GemCount = 50;

    [Field] CommonGaugeBarAnim bar;

    /// <summary>Seen while the bonus can be taken.</summary>
    [Field] SceneObject sunburstAnimation;

    [Field] Label countText;
    [Field] CommonButton getButton;

    /// <summary>Where there is room: which clips count, and in its place that the gems can be taken.</summary>
    [Field] SceneObject? ruleObj, offerObj;

    /// <summary>One for each clip, where there is room.</summary>
    [Field] List<Image> clips = [];

    bool isBonusActivity;
    Action<bool>? bonusChangeCallback;

    static Color Unwatched => Palette.Read("white 35%");

    /// <param name="isUseAnimation">Whether the gauge runs to its new value.</param>
    public void Refrsh(bool isUseAnimation)
    {
        int count = DataStore.User.GetRewardBonusCount();
        countText.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 31), count, Define.MaxVideoReward);
        for (int i = 0; i < clips.Count; i++)
            clips[i].Color = i < count ? Color.White : Unwatched;
        if (isUseAnimation)
        {
            BonusActivity(isBonusActivity && count == Define.MaxVideoReward);
            bar.ChangeValue(count, Define.MaxVideoReward, complete: () => BonusActivity(count == Define.MaxVideoReward));
            return;
        }
        bar.StopAnimation();
        bar.FillAmount = (float)count / Define.MaxVideoReward;
        BonusActivity(count == Define.MaxVideoReward);
    }

    public void BonusActivity(bool isActive)
    {
        isBonusActivity = isActive;
        getButton.IsEnable = sunburstAnimation.IsActiveSelf = isActive;
        if (ruleObj.IsAlive() && offerObj.IsAlive())
            (ruleObj.IsActiveSelf, offerObj.IsActiveSelf) = (!isActive, isActive);
        bonusChangeCallback?.Invoke(isActive);
    }

    public void SetBonusChangeCallback(Action<bool>? action) => bonusChangeCallback = action;

    public void OnClickButton()
    {
        if (DataStore.User.GetRewardBonusCount() < Define.MaxVideoReward)
            return;
        var road = ItemPatternBehaviourManager.I;
        var gems = new ItemPatternData(ItemType.Gem, 1, GemCount);
        road.Commit(() =>
        {
            road.AddItemToUser(gems);
            Director.I.Ad.ClearRewardBonusCount();
        });
        Refrsh(true);
        road.OpenRewardDailog(gems, Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 21), null, isUpdateTextManual: false);
    }

    protected override void OnCreated() => getButton.SetClick(OnClickButton);
}
