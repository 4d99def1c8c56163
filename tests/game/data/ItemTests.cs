/*
 * Checks how owned items and ticket offers are stored. Saving replaces an entry with the same id
 * and moves it to the end, so the tests compare order as well as content.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;

[Collection("game")]
public sealed class ItemTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Nobody_keeps_more_than_the_limit()
    {
        var many = new UserItemData { Id = 1, Quantity = 12_000 };
        // SaveItem also lowers the quantity of the object passed in, so caller and store agree on
        // 9,999. An item nobody saved is null, not a row with quantity 0.
        DataStore.Item.SaveItem(many);
        Assert.Equal((9_999, 9_999), (DataStore.Item.GetItem(1)!.Quantity, many.Quantity));
        Assert.Null(DataStore.Item.GetItem(2));
    }

    [Fact]
    public void A_saved_item_takes_the_place_of_the_old_one_at_the_end()
    {
        DataStore.Item.SaveItemLists([Item(1, 1), Item(2, 1), Item(3, 1)]);
        // Entries are taken in turn, even twice for one id: item 1 goes to the end with 5, item 4
        // follows, then item 1 moves behind it with 6.
        DataStore.Item.SaveItemLists([Item(1, 5), Item(4, 1), Item(1, 6)]);
        Assert.Equal([(2, 1), (3, 1), (4, 1), (1, 6)], DataStore.Item.GetAllItem().Select(item => (item.Id, item.Quantity)));
        DataStore.Item.DeleteItem(3);
        Assert.Equal([2, 4, 1], DataStore.Item.GetAllItem().Select(item => item.Id));

        static UserItemData Item(int id, int quantity) => new() { Id = id, Quantity = quantity };
    }

    [Fact]
    public void There_is_one_offer_for_each_ticket()
    {
        // The offer of type 0 doesn't appear in the result, while a sold-out one is kept.
        DataStore.Item.SaveGachaTicketData(new() { Type = 0, TicketVersion = 1 });
        DataStore.Item.SaveGachaTicketData(new() { Type = 6, TicketVersion = 1 });
        DataStore.Item.SaveGachaTicketData(new() { Type = 7, TicketVersion = 2, SaleType = SaleType.SoldOut });
        Assert.Equal([(6, 1), (7, 2)], DataStore.Item.GetGachaTicketData().Select(offer => (offer.Type, offer.TicketVersion)));
    }
}
