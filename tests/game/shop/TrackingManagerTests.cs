/*
 * Checks what the tracking manager tells the attribution and analytics services when something is
 * bought, a quest ends or the rank rises. One Recorder takes the place of both services and turns
 * a report into a line of text, which the tests compare with what they expect. Services and
 * Director are shared by the whole process, so the tests stay in the "game" collection, whose
 * tests do not run side by side.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class TrackingManagerTests : IDisposable
{
    readonly StartedGame game = new();
    readonly Recorder service = new();

    /// <summary>
    /// The field initialisers have run by now, so the recorder is put in after the game has started
    /// and hears what the test itself causes.
    /// </summary>
    public TrackingManagerTests() => Services.Attribution = Services.Analytics = service;

    public static TheoryData<string, Action<TrackingManager>> Reports => new()
    {
        { $"{Token(AttributionTrackingDefine.Gem16000)} revenue=4.99 currency=USD", tracking => tracking.TrackEventAttributionGem(ShopGemItem.ShopGem16000, Product) },
        { "", tracking => tracking.TrackEventAttributionGem((ShopGemItem)7, Product) },
        { $"{Token(AttributionTrackingDefine.BuyLegendaryWeaponConfirmedTicket)} revenue=4.99 currency=USD", tracking => tracking.TrackEventAttributionItem(39, Product) },
        { Token(AttributionTrackingDefine.BuyVideoAdsSkip), tracking => tracking.TrackEventAttributionItem(100011, null) },
        { "", tracking => tracking.TrackEventAttributionItem((int)ItemKind.PowerDrug, Product) },
        { $"{Token(AttributionTrackingDefine.PerchaseFlag)} transaction=12", tracking => tracking.TrackEventAttribution(AttributionTrackingDefine.PerchaseFlag, null, "12") },
        { "", tracking => tracking.TrackEventAttribution(AttributionTrackingDefine.None) },
        { "quest_result quest_id=5 quest_difficulty=1 quest_type=NormalStage quest_result=True quest_clear_count=3 level=0",
            tracking => tracking.TrackEventAnalyticsQuestResult(5, 1, StageKind.NormalStage, true, 3) },
    };

    static StoreProduct Product => new(new("gems", true), "", 4.99m, "USD", "");

    public void Dispose() => game.Dispose();

    [Theory]
    [MemberData(nameof(Reports))]
    public void A_report_says_what_was_paid(string expected, Action<TrackingManager> report)
    {
        report(Director.I.Tracking);
        // A second, unwanted report would show up after a '|' and fail the case.
        Assert.Equal(expected, string.Join('|', service.Reports));
    }

    [Fact]
    public void Whoever_rises_in_rank_is_reported_to_both_services()
    {
        // Rank 2 has a token of its own and gives two reports, rank 6 gives just level_up. Both
        // sides are sorted because the order between the services does not matter.
        DataStore.User.SetUserRank(2);
        DataStore.User.SetUserRank(6);
        Assert.Equal(new[] { Token(AttributionTrackingDefine.Rank2), "level_up level=2", "level_up level=6" }.Order(), service.Reports.Order());
    }

    static string Token(AttributionTrackingDefine happened) => Define.AttributionToken(happened);

    sealed class Recorder : ITracking
    {
        public List<string> Reports { get; } = [];

        public void Start(string app) { }

        public void SetUser(string id) { }

        /// <summary>
        /// The invariant culture keeps the dot in 4.99 on any machine. Without values the name
        /// stands alone, with no space after it.
        /// </summary>
        public void Report(string name, params (string Name, object Value)[] values) =>
            Reports.Add(string.Join(' ', values.Select(value => FormattableString.Invariant($"{value.Name}={value.Value}")).Prepend(name)));
    }
}
