/*
 * Moves the clock of the headless host and looks at what the rows of the shop then say. Visit
 * jumps ahead and starts the game anew, while Pass lets time go by with the shop open, so both
 * ways of renewing the offers are covered. Look and Count build on Find, which knows rows by the
 * words on their visible labels. Shifts add up within a test, so each step begins at the time the
 * last one reached.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>What time does to the shop. The game begins on a Tuesday, the first of April.</summary>
[Collection("game")]
public sealed class ShopClockTests : IDisposable
{
    const int Hour = 3600;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    static HeadlessHost Host => (HeadlessHost)GameLoop.Host;

    [Fact]
    public void A_sale_ends_under_the_eyes_of_the_player()
    {
        // 14.9 hours are 14 hours and 54 minutes. Pass then adds 720 seconds, or 12 minutes, so
        // the sale ends between the two looks.
        Visit(TimeSpan.FromHours(5 * 24 + 14.9));
        var reduced = Assert.Single(Find<ShopItemButton>("8"));
        Assert.Contains(reduced, Find<ShopItemButton>("Sale"));
        Pass(Hour / 5);
        Assert.Empty(Find<ShopItemButton>("8"));
        Director.I.UserCommon.AddGem(100, PaymentType.Free);
        // The row is kept from before, because it can no longer be found by its reduced price.
        reduced.Object.GetBelow<CommonScrollButton>()!.ClickCallback!();
        game.Run(30);
        NewestDialog.Press(1);
        game.Run(60);
        Assert.DoesNotContain(reduced, Find<ShopItemButton>("Sale"));
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void What_was_bought_out_comes_back_with_the_month_and_free_gold_after_some_hours()
    {
        Visit(default);
        Services.Videos = new VideoStandIn(isWatched: true);
        ((SimulatedStore)Services.Store).Outcome = StoreOutcome.Paid;
        // Three purchases use up the battle packs of the month, so Look counts none.
        for (int pack = 0; pack < 3; pack++)
            Buy(ItemKind.PackBattle);
        Buy(ItemKind.SuperRareCharacterConfirmedTicket);
        Director.I.Ad.UpdateGetFreeGoldTime();
        Assert.Equal((0, false, 0), Look());
        Pass(8 * Hour);
        Assert.Equal((0, false, 1), Look());
        Visit(TimeSpan.FromDays(1));
        Assert.Equal((0, false, 1), Look());
        // The shifts and the 8 hours make more than 31 days, so it is May and the offers are back;
        // a day after the start it was still April.
        Visit(TimeSpan.FromDays(30));
        Assert.Equal((1, true, 1), Look());
    }

    /// <summary>Battle packs, whether the ticket is sold, and cards with free gold.</summary>
    (int Packs, bool Ticket, int Gold) Look()
    {
        game.Run(60);
        return (Count<ShopItemSetButton>("Battle Jams"), IsTicketSold(), Count<FreeGoldNotice>("Ready for a clip"));
    }

    /// <summary>
    /// A ticket missing from the data gives null, which doesn't match the pattern and counts as not
    /// sold.
    /// </summary>
    static bool IsTicketSold() =>
        DataStore.Item.GetGachaTicketData().Find(ticket => ticket.GachaTickeType == ItemKind.SuperRareCharacterConfirmedTicket) is { SaleType: not SaleType.SoldOut };

    static int Count<T>(string words) where T : Component => Find<T>(words).Count;

    /// <summary>Rows that can be seen and say this.</summary>
    static List<T> Find<T>(string words) where T : Component
    {
        var rows = new List<T>();
        ShopManager.I.Object.CollectBelow(rows);
        return rows.FindAll(row =>
        {
            var labels = new List<Label>();
            row.Object.CollectBelow(labels);
            // The whole text has to match, so "8" doesn't find "80".
            return labels.Exists(label => label.Text == words && label.Object.IsActive);
        });
    }

    void Buy(ItemKind product)
    {
        Director.I.Purchase.Buy(product);
        // The second tap is tried only when the first finds nothing, so either kind of closing
        // window ends the wait.
        game.RunUntil(() => game.Tap("Window/Close") || game.Tap("TapAnywhere"));
        game.Run(60);
    }

    /// <summary>A new start of the game.</summary>
    void Visit(TimeSpan later)
    {
        Host.CalendarShift += later;
        Director.I.UserCommon.ResetStatus();
        _ = Scene.Load("MainMenu");
        game.EnterMenu();
        game.ComeBack(MainMenuTutorialManager.SaleRank);
        game.Follow("Foot/Pages/Shop");
        game.RunUntil(() => Director.I.Purchase.GetAllProducts().Count > 0);
        game.Run(60);
    }

    void Pass(int seconds)
    {
        Host.FrameSeconds = 20;
        // Each frame counts as 20 seconds: 8 hours take 1440 frames. A remainder below 20 seconds
        // is dropped by the division.
        game.Run(seconds / 20);
        // Back to the usual step, so that later waits in frames don't move the clock by minutes.
        Host.FrameSeconds = Time.FullStep;
        game.Run(10);
    }
}
