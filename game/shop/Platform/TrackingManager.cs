namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Tells the attribution service how players come and pay, the service of offers who buys, and the analytics service how far they get.</summary>
public sealed class TrackingManager : Component
{
    const string LevelParameter = "level";

    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionRankTable => AttributionTables.Rank;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionCombatPointTable => AttributionTables.CombatPoint;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearStageTable => AttributionTables.ClearStage;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionClearEventStageTable => AttributionTables.ClearEventStage;
    public static IReadOnlyDictionary<ItemKind, AttributionTrackingDefine> AttributionBuyItemTable => AttributionTables.BuyItem;
    public static IReadOnlyDictionary<int, AttributionTrackingDefine> AttributionBuyGoldTable => AttributionTables.BuyGold;

    protected override void OnCreated()
    {
        Services.Attribution.Start(Define.AttributionAppToken);
        DataStore.MilestoneReached += TrackMilestone;
        DataStore.RankChanged += TrackRank;
    }

    protected override void OnDestroyed()
    {
        DataStore.MilestoneReached -= TrackMilestone;
        DataStore.RankChanged -= TrackRank;
    }

    /// <param name="product">What the player has paid for.</param>
    /// <param name="transactionId">The store's number for that, by which a second report of it is known.</param>
    public void TrackEventAttribution(AttributionTrackingDefine happened, StoreProduct? product = null, string transactionId = "")
    {
        if (Define.AttributionToken(happened) is { Length: > 0 } token)
            TrackEventAttribution(token, product, transactionId);
    }

    public void TrackEventAttribution(string token, StoreProduct? product = null, string transactionId = "")
    {
        var values = new List<(string, object)>();
        if (product != null)
            values.AddRange([("revenue", (double)product.Price), ("currency", product.Currency)]);
        if (transactionId != "")
            values.Add(("transaction", transactionId));
        Services.Attribution.Report(token, [.. values]);
    }

    /// <summary>For gems that were paid for.</summary>
    public void TrackEventAttributionGem(ShopGemItem gems, StoreProduct? product)
    {
        if (Enum.IsDefined(gems))
            TrackEventAttribution(AttributionTrackingDefine.Gem150 + (int)gems, product);
    }

    /// <summary>For tickets and packs that were paid for.</summary>
    public void TrackEventAttributionItem(int itemId, StoreProduct? product) =>
        TrackEventAttribution(AttributionTables.BuyPack.GetValueOrDefault((ItemKind)itemId), product);

    /// <summary>For whatever was paid for, once the player has it.</summary>
    public void TrackPurchaseOfferwall(StorePurchase product) => Services.Offerwall.Report(product);

    /// <summary>From now on reports of the analytics service belong to the player's account.</summary>
    public void SetAnalyticsUserId()
    {
        if (DataStore.User.GetId() is { Length: > 0 } id)
            Services.Analytics.SetUser(id);
    }

    /// <param name="value">The level for a rise in rank; otherwise unused.</param>
    public void TrackEventAnalytics(AnalyticsTrackingDefine happened, int value)
    {
        switch (happened)
        {
            case AnalyticsTrackingDefine.Login:
                Services.Analytics.Report("login");
                break;
            case AnalyticsTrackingDefine.BeginTutorial:
                Services.Analytics.Report("tutorial_begin");
                break;
            case AnalyticsTrackingDefine.CompleteTutorial:
                Services.Analytics.Report("tutorial_complete");
                break;
            case AnalyticsTrackingDefine.RankUp:
                Services.Analytics.Report("level_up", (LevelParameter, value));
                break;
        }
    }

    /// <summary>When a stage is entered for the first time.</summary>
    public void TrackEventAnalyticsFirstQuest(int id, int difficulty, StageKind stageKind) =>
        Services.Analytics.Report("quest_first_play", [.. DescribeQuest(id, difficulty, stageKind), RankNow()]);

    /// <param name="clearCount">Without this time.</param>
    public void TrackEventAnalyticsQuestResult(int id, int difficulty, StageKind stageKind, bool result, int clearCount) =>
        Services.Analytics.Report("quest_result",
        [
            .. DescribeQuest(id, difficulty, stageKind), ("quest_result", result.ToString()), ("quest_clear_count", Write(clearCount)), RankNow(),
        ]);

    static (string, object)[] DescribeQuest(int id, int difficulty, StageKind stageKind) =>
        [("quest_id", Write(id)), ("quest_difficulty", Write(difficulty)), ("quest_type", stageKind.ToString())];

    static (string, object) RankNow() => (LevelParameter, DataStore.User.GetUserRank());

    static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);

    void TrackMilestone(AttributionTrackingDefine happened) => TrackEventAttribution(happened);

    void TrackRank(int rank) => TrackEventAnalytics(AnalyticsTrackingDefine.RankUp, rank);
}
