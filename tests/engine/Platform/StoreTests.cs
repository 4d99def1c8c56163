/*
 * Buys from the simulated store and checks which purchases are reported, when, and what survives a
 * new start. Each report of the store lands in ended. Restart replaces game and store but keeps
 * the folder, where the purchases are stored, so a test can buy, restart, Open and look at what
 * comes back. Buying takes effect in the frames that follow, not in the call itself.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class StoreTests : IDisposable
{
    static readonly StoreItem gems = new("tessaron.gem120", true), skip = new("tessaron.advertisementskip", false);

    readonly TemporaryFolder folder = new();
    readonly List<StorePurchase> ended = [];
    RunningGame game;
    SimulatedStore store;

    public StoreTests() => (game, store) = Start();

    public void Dispose()
    {
        // The game ends before the folder is deleted, since its storage lies there.
        game.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_paid_purchase_comes_again_after_each_start_until_it_is_confirmed()
    {
        Open();
        Assert.Equal("$1.19", store.Products[0].PriceText);
        store.Buy(gems.Id);
        Assert.Empty(ended);
        game.Run();
        var paid = Assert.Single(ended);
        Assert.Equal((gems, StoreOutcome.Paid), (paid.Product!.Item, paid.Outcome));
        // Opening again without a restart also repeats the unconfirmed purchase, with the same
        // transaction, by which a game can tell that it is no second one.
        Open();
        Assert.Equal([paid.Transaction, paid.Transaction], ended.Select(purchase => purchase.Transaction));

        Restart();
        Open();
        Assert.Equal(paid.Transaction, Assert.Single(ended).Transaction);
        store.Confirm(paid);
        Restart();
        Open();
        Assert.Empty(ended);
    }

    [Fact]
    public void A_purchase_waits_for_the_account_that_paid()
    {
        Open();
        store.Buy(gems.Id);
        game.Run();
        Restart();
        // The purchase belongs to the account that was open when it was made. Another one hears
        // nothing of it, and it is still there when the first returns.
        Open("newcomer");
        Assert.Empty(ended);
        Open();
        Assert.Single(ended);
    }

    [Fact]
    public void What_can_be_bought_once_is_owned_for_ever()
    {
        // Restoring needs an open store and fails before that.
        Assert.False(game.Finish(store.Restore()));
        Open();
        store.Buy(skip.Id);
        game.Run();
        // Paid is not yet owned: the item can be found once the purchase is confirmed.
        Assert.Null(store.FindOwned(skip.Id));
        store.Confirm(ended[0]);
        Restart();
        Open();
        Assert.True(game.Finish(store.Restore()));
        Assert.NotNull(store.FindOwned(skip.Id));
    }

    [Fact]
    public void Every_purchase_ends_once_and_unpaid_ones_leave_nothing_behind()
    {
        store.Buy(gems.Id);
        game.Run();
        Open();
        store.Buy("tessaron.nothing");
        store.Outcome = StoreOutcome.Cancelled;
        store.Buy(gems.Id);
        // Ends the unknown and the cancelled purchase before Outcome is changed for the next ones.
        game.Run(2);
        store.Outcome = StoreOutcome.Paid;
        store.Buy(gems.Id);
        // Comes while the purchase before it still runs, and is refused after that one has ended.
        store.Buy(gems.Id);
        game.Run(3);
        Assert.Equal(
            [StoreOutcome.StoreUnavailable, StoreOutcome.ProductUnavailable, StoreOutcome.Cancelled, StoreOutcome.Paid, StoreOutcome.OtherPurchaseRunning],
            ended.Select(purchase => purchase.Outcome));
        // Of the five, the paid one alone is reported again.
        Restart();
        Open();
        Assert.Single(ended);
    }

    void Open(string account = "player") => Assert.Equal(StoreFault.None, game.Finish(store.Open([gems, skip], account)));

    void Restart()
    {
        game.Dispose();
        (game, store) = Start();
    }

    (RunningGame, SimulatedStore) Start()
    {
        // Emptied at each start, so that a test counts just the reports since then. The handler is
        // attached before Open is called, which is what brings back old purchases.
        ended.Clear();
        var started = new RunningGame();
        Storage.Use(folder.Path, "password");
        var opened = (SimulatedStore)Services.Store;
        opened.Outcome = StoreOutcome.Paid;
        opened.Ended += ended.Add;
        return (started, opened);
    }
}
