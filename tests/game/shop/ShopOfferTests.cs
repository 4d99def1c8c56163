/*
 * Tests ShopOffers.Choose, which weighs the server's offers against what the player has saved and
 * gives those to be shown. It also saves them: BuyOut finds an offer in the saved shop data by its
 * id, so a Choose with that offer has to come first. The tests then alter the saved data and call
 * Choose again, with the same offer or a renewed one, to see which side wins.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.MainMenu;

/// <summary>The server offers the same to everybody; what somebody has bought out stands in his own file.</summary>
[Collection("game")]
public sealed class ShopOfferTests : IDisposable
{
    const int Lunch = (int)ItemKind.StaminaRecoveryItem, Pack = (int)ItemKind.PackBasicMaterial, Daily = (int)ItemKind.DailyGem;

    static readonly Dictionary<int, ItemData> items = new()
    {
        [Lunch] = new() { Id = Lunch, ItemType = ItemType.Expend },
        [Pack] = new() { Id = Pack, ItemType = ItemType.ItemSet },
        [Daily] = new() { Id = Daily, ItemType = ItemType.ItemSet, BuffValue = 3 },
    };

    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_runs_hides_the_usual_offer_until_it_ends_or_is_bought_out()
    {
        Assert.Equal(["first"], Show(time: 60));
        Assert.Equal(["usual"], Show(time: 0));
        // Sold out in the saved data, the limited offer gives way to the usual one though 60 is
        // still left of its time.
        BuyOut("first");
        Assert.Equal(["usual"], Show(time: 60));

        static IEnumerable<string> Show(long time) =>
            Choose(1, Limited("first", Lunch, 3, time: time), new() { Id = "usual", ItemId = Lunch }).Select(offer => offer.Id);
    }

    [Fact]
    public void What_is_bought_out_comes_back_with_a_renewal_alone()
    {
        Choose(1, Limited("pack", Pack, 3, token: 5));
        BuyOut("pack");
        // The same token 5 keeps it sold out; token 6 below brings back the full three, with the
        // notice.
        Assert.Empty(Choose(1, Limited("pack", Pack, 3, token: 5)));
        Assert.Equal((3, true), Describe(Choose(1, Limited("pack", Pack, 3, token: 6))));

        // One is bought, and the mark was seen.
        DataStore.Item.SaveShopData(Limited("pack", Pack, 2, token: 6));
        // With token 6 known already, the saved 2 wins over the server's 3. A new version renews
        // it like a new token and gives 3 again.
        Assert.Equal((2, false), Describe(Choose(1, Limited("pack", Pack, 3, token: 6))));
        Assert.Equal((3, true), Describe(Choose(2, Limited("pack", Pack, 3, token: 6))));

        static (int, bool) Describe(List<ItemShopData> offers) => (offers.Single().LimitedValue, offers.Single().IsNotice);
    }

    [Fact]
    public void A_daily_pack_is_sold_again_when_few_days_are_left()
    {
        Choose(1, Limited("daily", Daily, 1));
        BuyOut("daily");
        DataStore.Item.SaveDailyPackList([new() { Type = DailyPackType.Gem, Remaining = 4 }]);
        // The item's BuffValue is 3: with 4 days remaining the bought-out pack stays away, with 3
        // it is offered again.
        Assert.Empty(Choose(1, Limited("daily", Daily, 1)));
        DataStore.Item.SaveDailyPackList([new() { Type = DailyPackType.Gem, Remaining = 3 }]);
        Assert.Single(Choose(1, Limited("daily", Daily, 1)));
    }

    static List<ItemShopData> Choose(int version, params List<ItemShopData> offers) => ShopOffers.Choose(version, offers, items);

    static ItemShopData Limited(string id, int item, int left, long token = 0, long time = 60) =>
        new() { Id = id, ItemId = item, SaleType = SaleType.Limited, LimitedValue = left, ResetToken = token, RemainingTime = time };

    static void BuyOut(string id)
    {
        // Single throws when the id was not saved before or stands there twice.
        var offer = DataStore.Item.GetShopData().Single(offer => offer.Id == id);
        (offer.SaleType, offer.LimitedValue) = (SaleType.SoldOut, 0);
        DataStore.Item.SaveShopData(offer);
    }
}
