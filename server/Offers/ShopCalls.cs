/*
 * Answers the shop's calls from the offer tables, worked out anew for each call. The private List
 * keeps the rows whose Schedule is open by the clock and hands each to a function that writes the
 * facts of the moment, such as the time left, into the row's own data and returns it. What depends
 * on the clock must therefore be set on every call.
 */
namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>What the shop offers just now.</summary>
sealed class ShopCalls(ServerTables tables, TimeProvider clock)
{
    /// <summary>Another one would bring back all that players have bought out.</summary>
    const int ItemListVersion = 1;

    /// <summary>The year 2100, for what doesn't end: the game asks of each offer how long it still lasts.</summary>
    const long EndOfTime = 4_102_444_800;

    readonly GachaPots pots = new(tables);

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /shops/gacha", _ => JsonServer.Pack(new JsonMap { ["list"] = ListGachas() }));
        calls.ForPlayers("GET /shops/gold", _ => JsonServer.Pack(new JsonMap { ["list"] = ListGold() }));
        calls.ForPlayers("GET /shops/item", _ => JsonServer.Pack(new JsonMap { ["version"] = ItemListVersion, ["list"] = ListItems() }));
        calls.ForPlayers("POST /shops/gacha/ticket", _ => new JsonMap { ["time"] = clock.Now(), ["list"] = ListTickets() });
    }

    List<object> ListGachas() => List<GachaOffer>(offer => offer.Schedule, offer =>
    {
        offer.Banner.RemainingTime = Remaining(offer.Schedule);
        // Without a favourite TitleOf returns this same NowText, so the banner keeps the words of
        // its row.
        offer.Banner.Description.NowText = pots.TitleOf(offer.Banner);
        offer.Banner.ImageName.NowText = InAll(offer.PictureName);
        offer.Banner.Url.NowText = InAll($"{offer.Banner.GachaId}.html");
        offer.Banner.IsHalfPrice = tables.Rows<HalfPriceOffer>().Any(half => half.GachaId == offer.Banner.GachaId && half.Schedule.IsOpen(clock));
        return offer.Banner;
    });

    List<object> ListGold() => List<GoldOffer>(offer => offer.Schedule, offer =>
    {
        offer.Offer.RemainingTime = Remaining(offer.Schedule);
        return offer.Offer;
    });

    List<object> ListItems() => List<ItemOffer>(offer => offer.Schedule, offer =>
    {
        offer.Offer.RemainingTime = Remaining(offer.Schedule);
        // The token must stay the same between renewals. Weekly on day 738,000 gives 737,996, as
        // do the other days of that week, and the next week gives 738,003. Without renewal it
        // stays 0.
        offer.Offer.ResetToken = offer.Schedule.Period(clock.Today(), never: 0);
        return offer.Offer;
    });

    List<object> ListTickets() => List<TicketOffer>(offer => offer.Schedule, offer =>
    {
        offer.Offer.RemainingTime = Remaining(offer.Schedule);
        offer.Offer.TicketVersion = offer.Schedule.Period(clock.Today(), never: 1);
        return offer.Offer;
    });

    List<object> List<TOffer>(Func<TOffer, Schedule> scheduleOf, Func<TOffer, object> describe) =>
        [.. tables.Rows<TOffer>().Where(offer => scheduleOf(offer).IsOpen(clock)).Select(describe)];

    static LocalText InAll(string name) => new() { Japanese = name, English = name, Korean = name, TraditionalChinese = name, SimplifiedChinese = name };

    /// <summary>
    /// Schedule gives null only if Until is 0 and it finds no closed day ahead; then the seconds
    /// run to EndOfTime.
    /// </summary>
    long Remaining(Schedule schedule) => schedule.Remaining(clock) ?? EndOfTime - clock.Now();
}
