/*
 * Lets the player watch a clip for gems, then makes them wait. OnClickVideoButton plays the clip
 * with GiveGems as its callback; that draws an amount by weight, books it together with the new
 * waiting time, and opens one of two result dialogs. The base class runs the countdown and
 * switches between taking and waiting.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gems for a clip: mostly a few, rarely a whole heap.</summary>
public sealed class FreeGemDialog : VideoRewardDialog
{
    /// <summary>Seen when they were taken.</summary>
    [Field] SceneObject gemMessage;

    [Field] RewardJug jug;
    [Field] VideoRewardGroup videoRewardGroup;
    [Field] FreeGemResultDialog resultDialogPfb;
    [Field] FreeGemHitDialog hitDialogPfb;

    FreeGemResultDialog? resultDialog;
    FreeGemHitDialog? hitDialog;

    protected override long RemainingTime => Director.I.Ad.GetFreeGemIntervalTime();

    /// <summary>
    /// The last entry of the odds counts as the big win, so its place in the table matters.
    /// </summary>
    static int Hit => FreeGems.Odds[^1].Count;

    public override void OpenDialog()
    {
        videoRewardGroup.Refrsh(false);
        base.OpenDialog();
    }

    public override void VideoActivity(bool isActive)
    {
        // The base call sets the button and the clock; the message is hidden in both states, so
        // whoever wants it seen must show it afterwards.
        base.VideoActivity(isActive);
        gemMessage.IsActiveSelf = false;
    }

    public override void OnClickVideoButton() => Director.I.Ad.PlayVideo(GiveGems, null);

    protected override void OnFrame()
    {
        base.OnFrame();
        jug.Show(RemainingTime, AdManager.GetFreeGemInterval);
    }

    /// <summary>From 0 to 100, both included.</summary>
    internal static int ChooseCount(float drawn)
    {
        // Adds up the weights until the sum reaches the number. With weights of 90 and 10, say, 90
        // still gives the first count and 90.5 the second. A number above the full sum falls back
        // to the first entry.
        int total = 0;
        foreach (var (count, weight) in FreeGems.Odds)
            if ((total += weight) >= drawn)
                return count;
        return FreeGems.Odds[0].Count;
    }

    void GiveGems()
    {
        // Checked again after the clip: if the wait is already running, nothing is given.
        if (RemainingTime > 0)
            return;
        var ads = Director.I.Ad;
        var gems = new ItemPatternData(ItemType.Gem, 1, ChooseCount(RandomGenerator.Global.Range(0f, FreeGems.Odds.Sum(entry => entry.Weight))));
        // Gems, waiting time and counters go into one commit, so that they are booked together.
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            ItemPatternBehaviourManager.I.AddItemToUser(gems);
            ads.UpdateGetFreeGemTime();
            ads.IncrementRewardBonusCount();
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyGetFreeGemCount, 1);
            DataStore.UserFlag.SetBackUp(true);
        });
        ads.SetPushGetFreeGem();
        // The order matters: VideoActivity shows the clock and the button, hides the message and
        // starts the waiting, so the lines after it must undo that. Without StopClock the end of
        // the wait would bring the button back and hide the message.
        VideoActivity(false);
        StopClock();
        timeCountText.Object.IsActiveSelf = okButton.Object.IsActiveSelf = false;
        gemMessage.IsActiveSelf = true;
        Show(gems);
    }

    void Show(ItemPatternData gems)
    {
        // The amount alone tells a big win, so no other entry of the odds may have the same count.
        if (gems.Quantity == Hit)
        {
            hitDialog ??= Make(hitDialogPfb);
            hitDialog.SetDataAndOpen(gems);
            return;
        }
        resultDialog ??= Make(resultDialogPfb);
        resultDialog.SetHitCountText(Hit);
        resultDialog.SetDataAndOpen(gems);
    }

    /// <summary>
    /// The close action is set once here, as each dialog is kept and opened again for later clips.
    /// </summary>
    T Make<T>(T template) where T : CommonDialog
    {
        var dialog = template.Copy(CommonBehaviourManager.I.CanvasFront);
        dialog.SetCloseAction(() => videoRewardGroup.Refrsh(true));
        return dialog;
    }
}
