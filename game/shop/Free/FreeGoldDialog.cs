/*
 * Lets the player watch a clip for a random amount of gold, then makes them wait. The clip's
 * callback, GiveGold, books the gold and the new waiting time and opens the reward dialog, while
 * the base class runs the countdown between clips.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gold for a clip.</summary>
public sealed class FreeGoldDialog : VideoRewardDialog
{
    public const int GoldMin = 3200, GoldMax = 7600;

    /// <summary>Seen when it was taken.</summary>
    [Field] SceneObject goldMessage;

    [Field] RewardJug jug;
    [Field] VideoRewardGroup videoRewardGroup;

    protected override long RemainingTime => Director.I.Ad.GetFreeGoldIntervalTime();

    public override void OpenDialog()
    {
        videoRewardGroup.Refrsh(false);
        base.OpenDialog();
    }

    public override void VideoActivity(bool isActive)
    {
        base.VideoActivity(isActive);
        goldMessage.IsActiveSelf = false;
    }

    public override void OnClickVideoButton() => Director.I.Ad.PlayVideo(GiveGold, null);

    /// <summary>
    /// The upper bound is left out of the draw, hence the + 1: Range(3200, 7601) can give 3200 as
    /// well as 7600.
    /// </summary>
    public static int GettingGold() => RandomGenerator.Global.Range(GoldMin, GoldMax + 1);

    protected override void OnFrame()
    {
        base.OnFrame();
        jug.Show(RemainingTime, AdManager.GetFreeGoldInterval);
    }

    void GiveGold()
    {
        // A clip that ends while the wait is already running brings nothing.
        if (RemainingTime > 0)
            return;
        var ads = Director.I.Ad;
        var road = ItemPatternBehaviourManager.I;
        var gold = new ItemPatternData(ItemType.Money, 1, GettingGold());
        // Gold, waiting time and counters are booked in one commit.
        road.Commit(() =>
        {
            road.AddItemToUser(gold);
            ads.UpdateGetFreeGoldTime();
            ads.IncrementRewardBonusCount();
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyGetFreeGoldCount, 1);
            DataStore.UserFlag.SetBackUp(true);
        });
        ads.SetPushGetFreeGold();
        // VideoActivity comes first because it shows button and clock and hides the message, which
        // the next lines reverse. StopClock keeps the dialog from switching back to taking while
        // the message is seen.
        VideoActivity(false);
        StopClock();
        timeCountText.Object.IsActiveSelf = okButton.Object.IsActiveSelf = false;
        goldMessage.IsActiveSelf = true;
        road.OpenRewardDailog(gold, Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 32), () => videoRewardGroup.Refrsh(true), isUpdateTextManual: false);
    }
}
