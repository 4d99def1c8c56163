namespace Tessaron.Battle.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using TreasureData = Tessaron.Battle.Item.TreasureData;

/// <summary>The end of the lesson. There is no account yet that a server could know about.</summary>
public sealed class TutorialResult : Result
{
    protected override bool IsRecord => false;

    public override void ResultStart(IReadOnlyList<TreasureData> gettingTreasureDataList, int gettingGold, int gettingExp)
    {
        // Whoever is done with the lesson has been paid for it, whenever the game is killed.
        DataStore.Commit(() =>
        {
            DataStore.Tutorial.SaveFirstBattleClear(true);
            base.ResultStart(gettingTreasureDataList, gettingGold, gettingExp);
        });
        gemButton.Object.IsActiveSelf = false;
        Director.I.Tracking.TrackEventAnalytics(AnalyticsTrackingDefine.CompleteTutorial, 0);
    }

    protected override void RankUpdate(Action callback) => callback();

    /// <summary>Newcomers are shown no shop yet.</summary>
    protected override void SetPossibleGemClick()
    {
    }
}
