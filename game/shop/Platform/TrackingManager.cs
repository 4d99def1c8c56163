namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Tells the attribution and analytics services how far players get.</summary>
public sealed class TrackingManager : Component
{
    /// <summary>By the rank that a player has reached.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionRankTable = FindNumbered("Rank");

    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionCombatPointTable = FindNumbered("CP");

    /// <summary>By the world that was cleared for the first time.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearStageTable = FindNumbered("ClearWorld");

    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearEventStageTable =
        Enumerable.Range(1, 16).ToDictionary(id => id, id => AttributionTrackingDefine.ClearEventMonday + id - 1);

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

    /// <summary>The events that are called like this, by the number after it.</summary>
    static Dictionary<int, AttributionTrackingDefine> FindNumbered(string name) =>
        Enum.GetValues<AttributionTrackingDefine>()
            .Where(happened => happened.ToString().StartsWith(name) && int.TryParse(happened.ToString()[name.Length..], out _))
            .ToDictionary(happened => int.Parse(happened.ToString()[name.Length..]));
}
