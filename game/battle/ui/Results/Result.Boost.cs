/*
 * Offers a larger reward once the result is shown, and a way to share it. A video or gems lead to
 * RewardUp, which hides both offers, saves the extra gold and experience, and starts ShowMore.
 * ShowMore displays what is already saved: it takes ResultPhaseStatus out of End, through the two
 * Advertisement phases, and back to End, so the touch area covers the screen meanwhile. The extras
 * come from FindMore, on top of gettingGold and gettingExp.
 */
namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What the player can do at the end: get more out of it once, and tell others.
public partial class Result
{
    const int UseGemCount = 50;
    /// <summary>
    /// The rates apply to the whole sum, so only the part above 1 is new: 100 gold bring 20 more
    /// for the video and 50 more for gems.
    /// </summary>
    const float AdvertisementIncreaseRate = 1.2f, GemIncreaseRate = 1.5f;

    /// <summary>Who hasn't cleared this world yet isn't offered more.</summary>
    const int OpenRewardUpWorld = 1;

    // Seconds.
    const float AdvertisementCountTime = 1, GoldDelay = 1 / 6f;

    [Field] BattleButton advertisementButton;
    [Field] protected BattleButton gemButton;
    [Field] GoldAndExpDirection goldDirection, expDirection;

    /// <summary>Whoever has too few gems for more can buy some.</summary>
    protected virtual void SetPossibleGemClick() => wealth.OpenWayToShop(ShowGemButton);

    void ConnectButtons()
    {
        touchArea.Clicked = () => ForcedNext(false);
        continueButton.SetClick(ResultEnd);
        snsSharingButton.SetClick(SNSSharing);
        advertisementButton.SetClick(StartAdvertising);
        gemButton.SetClick(UseGem);
        hintButton.SetClick(hintDialog.OpenDialog);
        // Looked up on the click, so the dialog may still be missing when the buttons are
        // connected.
        timeAttackInfoButton.SetClick(() => timeAttackDialog!.OpenDialog());
    }

    void ShowBoosts()
    {
        bool isOpen = DataStore.Stage.GetStage(StageKind.NormalStage, OpenRewardUpWorld, 1) is { ClearCount: > 0 };
        advertisementButton.Object.IsActiveSelf = isOpen && IsMore(AdvertisementIncreaseRate);
        gemButton.Object.IsActiveSelf = isOpen && IsMore(GemIncreaseRate);

        // FindMore cuts to whole numbers, so small sums may gain nothing: 4 gold at 1.2 make 4.8,
        // cut to 4. With no gain in either gold or experience the offer is hidden.
        bool IsMore(float rate) => FindMore(rate) != (0, 0);
    }

    void ShowGemButton() => gemButton.SetUsable(DataStore.User.GetTotalGem() >= UseGemCount, ColorDefine.DefaultButton);

    void StartAdvertising() => Hub.PlayVideo(() => RewardUp(AdvertisementIncreaseRate), failed: null);

    void UseGem()
    {
        var (gold, exp) = FindMore(GemIncreaseRate);
        GemQuestion.Ask(UseGemCount, "ResultRewardUp_UseGemDescript", () =>
        {
            wealth.Add(ItemType.Gem, 0, -UseGemCount);
            RewardUp(GemIncreaseRate);
        }, Thousands.Write(gold), Thousands.Write(exp));
    }

    (int Gold, int Exp) FindMore(float rate) => ((int)(gettingGold * rate) - gettingGold, (int)(gettingExp * rate) - gettingExp);

    void RewardUp(float rate)
    {
        // Hidden before anything is saved, so the other offer can't be taken as well.
        advertisementButton.Object.IsActiveSelf = gemButton.Object.IsActiveSelf = false;
        var (moreGold, moreExp) = FindMore(rate);
        DataStore.Commit(() =>
        {
            Winnings.Earn(moreGold, moreExp);
            DataStore.Mission.SaveJudgeData(MissionJudge.DailyFreeRewardBattleResultCount, 1);
        });
        StartRoutine(ShowMore(moreGold, moreExp));
    }

    IEnumerator<Wait> ShowMore(int moreGold, int moreExp)
    {
        ResultPhaseStatus = ResultPhase.AdvertisementDirection;
        // Counts the directions whose numbers have begun to rise. One with nothing to add counts
        // at once, or the wait for two would never end.
        int started = 0;
        if (moreGold > 0)
            goldDirection.SetItem(isGold: true, () =>
            {
                started++;
                Count(ShowGold, gettingGold, gettingGold + moreGold, AdvertisementCountTime);
                wealth.Add(ItemType.Money, 0, moreGold, AdvertisementCountTime);
            }, GoldDelay);
        else
            started++;
        if (moreExp > 0)
            expDirection.SetItem(isGold: false, () =>
            {
                started++;
                Count(ShowExperience, gettingExp, gettingExp + moreExp, AdvertisementCountTime);
            }, 0);
        else
            started++;
        while (started < 2)
            yield return Wait.NextFrame;
        targetExp += moreExp;
        ResultPhaseStatus = ResultPhase.AdvertisementRankGauge;
        // In step with the number that counts up.
        yield return Wait.For(RaiseRank(ResultPhase.AdvertisementRankGauge, FindShare(moreExp) / AdvertisementCountTime));
        // A tap during the gauge doesn't stop the counts, and they rest during RankUp, so they can
        // outlast it.
        while (IsCounting)
            yield return Wait.NextFrame;
        ResultPhaseStatus = ResultPhase.End;
    }

    /// <summary>
    /// The picture is the one that ShowEnd took just before the screen reached End.
    /// </summary>
    void SNSSharing() => _ = new SnsShare().Share(
        string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Battle, "BattleClearMessageList", 1), worldStageManager.WorldData!.WorldName,
            Localization.GetText(LocalizeSheet.Common, "ShareGameTitleEnglish", -1), Localization.GetText(LocalizeSheet.Common, "ShareGameTitleLocalize", -1),
            UrlDefine.ShareCommon),
        screenshot.ScreenshotTexture, null);
}
