namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Tells the attribution and analytics services how far players get.</summary>
public sealed class TrackingManager : Component
{
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionRankTable => AttributionTables.Rank;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionCombatPointTable => AttributionTables.CombatPoint;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearStageTable => AttributionTables.ClearStage;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearEventStageTable => AttributionTables.ClearEventStage;

    protected override void OnCreated()
    {
        DataStore.MilestoneReached += TrackEventAttribution;
        DataStore.RankChanged += TrackRank;
    }

    protected override void OnDestroyed()
    {
        DataStore.MilestoneReached -= TrackEventAttribution;
        DataStore.RankChanged -= TrackRank;
    }

    public void TrackEventAttribution(AttributionTrackingDefine happened) { }

    /// <param name="value">The level for a rise in rank; otherwise unused.</param>
    public void TrackEventAnalytics(AnalyticsTrackingDefine happened, int value) { }

    void TrackRank(int rank) => TrackEventAnalytics(AnalyticsTrackingDefine.RankUp, rank);
}
