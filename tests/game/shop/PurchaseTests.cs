/*
 * Runs the shop of the main menu against a simulated store and checks that paid goods reach the
 * saved data once, whatever comes between payment and delivery. Many tests walk in through
 * EnterShop, pay through Buy or straight through Store, and use Reopen to make the shop look again
 * for purchases the store still holds. Buying at Store while the shop is stopped is the way to get
 * a purchase that is paid for but not delivered. Refusals and faults are tested by the sentence
 * players read, with StoreStandIn where the store has to fail on opening.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>Real purchases in the shop of the main menu.</summary>
[Collection("game")]
public sealed class PurchaseTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    static PurchaseManager Shop => Director.I.Purchase;
    static SimulatedStore Store => (SimulatedStore)Services.Store;
    static long Gems => DataStore.User.GetTotalGem();
    static int Have(ItemKind item) => DataStore.Item.GetItem((int)item)?.Quantity ?? 0;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whatever_is_paid_for_arrives_once()
    {
        var offers = new OffersStandIn();
        Services.Offerwall = offers;
        EnterShop();
        long before = Gems;
        Buy(() => Shop.Buy(ShopGemItem.ShopGem650));
        Assert.Equal(before + 650, Gems);

        Buy(() => Shop.Buy(ItemKind.PackBeginnerSpecial1));
        // The pack adds 300 gems to the 650 bought before, hence 950, and five stamina items.
        Assert.Equal((before + 950, 5), (Gems, Have(ItemKind.StaminaRecoveryItem)));

        Buy(() => Shop.Buy(ItemKind.DailyGold));
        var pack = Assert.Single(DataStore.Item.GetDailyPackList());
        Assert.Equal((DailyPackType.Gold, 30, 30, 150_000), (pack.Type, pack.TotalDays, pack.Remaining, pack.Quantity));
        Assert.True(DataStore.Item.GetDailyGoldReward());

        var signs = new List<Image>();
        ShopManager.I.Object.CollectBelow(signs);
        // ToList takes the sprites now. Left as a lazy query, it would read them after the
        // purchase, and Before would equal the new sprite.
        var films = signs.Where(sign => sign is { Piece: "icon-video", Object.IsActive: true }).Select(sign => (Sign: sign, Before: sign.Sprite)).ToList();
        Buy(() => Shop.BuyNonConsumable(ItemKind.AdvertisementSkipPack));
        Assert.NotEmpty(films);
        Assert.All(films, film => Assert.NotEqual(film.Before, film.Sign.Sprite));
        // The skip pack brings 500 gems, so 950 becomes 1450; the daily pack before it added none.
        Assert.Equal((true, before + 1450), (DataStore.User.GetAdvertisementSkip(), Gems));
        // The pack is owned already, so neither buying it again nor restoring it may give another
        // ticket or another 500 gems.
        Shop.BuyNonConsumable(ItemKind.AdvertisementSkipPack);
        game.Run(10);
        Shop.Restore(ItemKind.AdvertisementSkipPack);
        game.Run(10);
        Assert.Equal((1, before + 1450), (Have(ItemKind.AdvertisementSkipTicket), Gems));

        // Four purchases were paid for. The same count with and without Distinct rules out that
        // one was reported twice.
        Assert.Equal(4, offers.Bought.Distinct().Count());
        Assert.Equal(4, offers.Bought.Count);

        // Nothing waits in the store.
        Reopen();
        // Goods still owed would arrive at Reopen and raise the sum.
        Assert.Equal(before + 1450, Gems);
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Whatever_is_sold_has_a_price_and_goods()
    {
        EnterShop();
        // Compares order as well as content, so the shop must list its products in the order of
        // PurchaseItemList.
        Assert.Equal(PurchaseManager.PurchaseItemList.Select(entry => entry.Product), Shop.GetAllProducts().Select(product => product.Item));
        Assert.All(Shop.GetAllProducts(), product => Assert.True(product.Price > 0));
        // Entries without an item type are passed over. A gacha ticket has to be a known item,
        // anything else a set with at least one item. A missing set gives null, and null > 0 is
        // false, so it fails too.
        Assert.All(PurchaseManager.PurchaseItemList.Select(entry => entry.Data).Where(data => data.ItemType != ItemKind.None), data => Assert.True(
            data.BuyKind == PurchaseManager.BuyKind.GachaTicket
                ? ItemPatternBehaviourManager.I.ItemDataDic.ContainsKey((int)data.ItemType)
                : PaidGoods.FindSet((int)data.ItemType)?.ItemList.Count > 0));
    }

    [Fact]
    public void What_the_purse_cannot_hold_waits_in_the_store()
    {
        EnterShop();
        // Leaves room for 100 gems, so the 150 bought next don't fit, and not even a part of them
        // may be added.
        Director.I.UserCommon.AddGem(Define.MaxGem - Gems - 100, PaymentType.Free);
        Buy(() => Shop.Buy(ShopGemItem.ShopGem150));
        Assert.Equal(Define.MaxGem - 100, Gems);
        // Spending 1000 leaves MaxGem - 1100; the 150 that waited then make MaxGem - 950.
        Director.I.UserCommon.UseGem(1000);
        Reopen();
        Assert.Equal(Define.MaxGem - 950, Gems);
        // A second look must find nothing more, or the sum would rise by another 150.
        Reopen();
        Assert.Equal(Define.MaxGem - 950, Gems);
    }

    /// <summary>The game may be killed between the saving of the goods and the store's hearing of it.</summary>
    [Fact]
    public void A_purchase_that_was_given_already_is_only_confirmed()
    {
        EnterShop();
        long before = Gems;
        // With the shop stopped, the purchase below is paid for but neither given nor confirmed.
        Shop.StopPurchase();
        StorePurchase? paid = null;
        Store.Ended += purchase => paid = purchase;
        Store.Outcome = StoreOutcome.Paid;
        Store.Buy(PurchaseManager.Gem120ItemName);
        game.RunUntil(() => paid != null);
        // Sets the mark of a given purchase without adding its gems, so a delivery that ignored
        // the mark would show in the sum.
        DataStore.Item.RememberPurchase(paid!.Transaction);
        Reopen();
        Assert.Equal(before, Gems);
        // The mark is needed while the purchase waits in the store, and must be gone once that is
        // settled.
        Assert.False(DataStore.Item.IsPurchaseGiven(paid.Transaction));
    }

    [Fact]
    public void A_game_killed_at_any_moment_gives_all_that_was_paid_for_exactly_once()
    {
        using var folder = new TemporaryFolder();
        int purchases = 0;
        for (int kill = 0; kill < 5; kill++)
        {
            // The last argument grows from 40 over 85, 130 and 175 to 220, so the kills fall at
            // different points. The folder stays the same, and each process goes on from what the
            // one before had saved.
            OtherProcess.Kill("shop", folder.Path, 40 + 45 * kill);
            int before = purchases;
            purchases = ShoppingProcess.Check(folder.Path);
            // Check gives the total paid for in this folder so far. A round without a new purchase
            // would prove nothing, so the total has to grow.
            Assert.True(purchases > before);
            game.Files.Restart();
        }
    }

    /// <summary>Also what the shop doesn't sell that is visited next.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_paid_for_before_the_game_ended_arrives_at_the_next_visit(bool isQuickShop)
    {
        EnterShop();
        // While stopped, the shop doesn't react to what the store sells below, which leaves four
        // paid purchases waiting.
        Shop.StopPurchase();
        // As in a game that has just started.
        Shop.SetGachaTicketCallBack(null!, null!);
        Shop.SetItemPackCallBack(null!, null!);
        Shop.SetDailyPackCallBack(null!, null!);
        Shop.SetNonConsumablePackCallBack(null!, null!, null!);
        Store.Outcome = StoreOutcome.Paid;
        foreach (string product in new[]
        {
            PurchaseManager.SuperCharacterTicketItemName, PurchaseManager.BattlePackItemName, PurchaseManager.DailyGoldPackItemName, PurchaseManager.AdvertisementSkipPackItemName,
        })
        {
            Store.Buy(product);
            game.Run(10);
        }
        // Either way in has to deliver the four purchases, though OpenGemShop asks for gems and
        // none of them is a gem product.
        if (isQuickShop)
            CommonBehaviourManager.I.Header!.OpenGemShop(null);
        else
            ShopManager.I.PurchaseInit();
        game.Run(120);
        AssertArrived();
        // Asks the store once more: a second delivery would show in the counts that AssertArrived
        // compares.
        Reopen();
        AssertArrived();
        LoggedErrors.AssertNone();

        static void AssertArrived() => Assert.Equal(
            (1, 20, 1, 1, true),
            (Have(ItemKind.SuperRareCharacterConfirmedTicket), Have(ItemKind.PowerDrug), DataStore.Item.GetDailyPackList().Count, Have(ItemKind.AdvertisementSkipTicket), DataStore.User.GetAdvertisementSkip()));
    }

    [Fact]
    public void What_was_bought_out_in_another_shop_is_bought_out_here()
    {
        EnterShop();
        var rows = new List<ShopItemButton>();
        ShopManager.I.Object.CollectBelow(rows);
        // Every row can be bought from at first, which makes rows.Count the number to compare with
        // below.
        Assert.Equal(rows.Count, CountOffers());
        var offer = DataStore.Item.GetShopData().Find(offer => offer.ItemId == (int)ItemKind.StaminaRecoveryItem && offer.SaleType == SaleType.Limited)!;
        // Changes the saved offer without telling the open shop, and goes on until the sale type
        // is no longer Limited, however many were left.
        while (offer.SaleType == SaleType.Limited)
            PaidGoods.CountDown(offer);
        Reopen();
        Assert.Equal(rows.Count - 1, CountOffers());

        // Counts among the rows collected at the start, so Reopen has to update those same rows.
        int CountOffers() => rows.Count(row => row.Object.GetBelow<CommonScrollButton>()!.IsEnable);
    }

    [Fact]
    public void A_ticket_is_sold_once_also_after_a_look_into_the_quick_shop()
    {
        EnterShop();
        // Set by hand, because a purchase made by tapping doesn't pass through Buy.
        Store.Outcome = StoreOutcome.Paid;
        Tap("Booth");
        Tap("Tickets/View/Frame/Head/Gems/Button");
        // The quick shop closes before the ticket is bought, so the page beneath must still
        // receive its goods afterwards.
        Tap("QuickShop/View/Frame/Back");
        Tap("Hero3/Ticket/Buy");
        Tap("Window/Close");
        game.Run(60);
        Assert.Equal(1, Have(ItemKind.SuperRareCharacterConfirmedTicket));
        Assert.Null(ScriptTarget.Find("Hero3/Ticket/Buy"));
    }

    [Fact]
    public void A_page_that_stayed_empty_fills_when_the_purse_is_tapped()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        // Loses the answers to "gold", so the page stays without rows until the list is cleared.
        server.LostAnswers.Add("gold");
        game.EnterMenu();
        MainMenuManager.I.ToShop();
        game.WaitAndTap("Buttons/Button");
        server.LostAnswers.Clear();
        // Answers get through again by now, but the rows are missing until this tap makes the page
        // ask once more.
        game.WaitAndTap("Head/Gold/Button");
        game.RunUntil(() => ScriptTarget.Find("Gold/Rows/Card/Buy") != null);
    }

    [Theory]
    [InlineData(StoreOutcome.StoreUnavailable, 5)]
    [InlineData(StoreOutcome.OtherPurchaseRunning, 6)]
    [InlineData(StoreOutcome.ProductUnavailable, 7)]
    [InlineData(StoreOutcome.WrongSignature, 8)]
    [InlineData(StoreOutcome.Cancelled, 9)]
    [InlineData(StoreOutcome.Declined, 10)]
    [InlineData(StoreOutcome.BoughtTwice, 11)]
    [InlineData(StoreOutcome.Unknown, 12)]
    [InlineData(StoreOutcome.Deferred, 16)]
    [InlineData(StoreOutcome.Restricted, 18)]
    public void Each_end_has_its_own_sentence(StoreOutcome outcome, int sentence)
    {
        EnterShop();
        Store.Outcome = outcome;
        Shop.Buy(ShopGemItem.ShopGem150);
        // Checked before a frame has run: the loading dialog must be up from the call itself, and
        // AssertTold then wants it gone.
        Assert.True(Director.I.Dialog.IsActiveLoadingDialog);
        game.Run(30);
        AssertTold(sentence);
    }

    [Theory]
    [InlineData(StoreFault.Unavailable, 1)]
    [InlineData(StoreFault.NoProducts, 2)]
    [InlineData(StoreFault.UnknownGame, 3)]
    public void Without_a_store_players_read_why_and_begin_at_the_title_again(StoreFault fault, int sentence)
    {
        game.EnterMenu();
        // Swapped before the shop is entered, so that the shop meets the fault when it opens the
        // store.
        Services.Store = new StoreStandIn(Task.FromResult(fault));
        MainMenuManager.I.ToShop();
        game.RunUntil(() => NewestDialog.Find() != null);
        AssertTold(sentence);
        NewestDialog.Press();
        game.RunUntil(() => Scene.IsLoaded("Splash"));
    }

    static void AssertTold(int sentence)
    {
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        // Read from the game's own table by number, so a change of wording doesn't break the
        // tests.
        string text = Localization.GetText(LocalizeSheet.ErrorMessageList, "PurchaseErrorList", sentence);
        var labels = new List<Label>();
        NewestDialog.Find()!.Object.CollectBelow(labels);
        Assert.Contains(labels, label => label.Text == text);
    }

    [Fact]
    public void A_store_that_never_answers_leads_back_to_the_title()
    {
        game.EnterMenu();
        // Nobody completes this task, so whoever awaits Open waits without end.
        Services.Store = new StoreStandIn(new TaskCompletionSource<StoreFault>().Task);
        MainMenuManager.I.ToShop();
        game.RunUntil(() => Director.I.Dialog.IsActiveLoadingDialog);
        game.Run(20 * 60);
        Assert.True(Director.I.Dialog.IsActiveLoadingDialog);
        game.RunUntil(() =>
        {
            // Tried at each check, because the button comes at no fixed frame. Whether the tap hit
            // doesn't matter; leaving the main menu ends the wait, within 1200 frames.
            game.Tap("Buttons/Button");
            return !Director.I.Scene.CheckScene(SceneName.MainMenu);
        }, 20 * 60);
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
    }

    void Tap(string path)
    {
        game.Run(60);
        game.WaitAndTap(path);
    }

    void EnterShop()
    {
        game.EnterMenu();
        game.ComeBack(MainMenuTutorialManager.SaleRank);
        game.Follow("Foot/Pages/Shop");
        // The products come some frames after the page, and buying needs them.
        game.RunUntil(() => Shop.GetAllProducts().Count > 0);
        game.Run(30);
    }

    void Buy(Action buy)
    {
        Store.Outcome = StoreOutcome.Paid;
        buy();
        game.Run(60);
    }

    void Reopen()
    {
        // Stopping comes first, so that PurchaseInit starts afresh with the store and hears again
        // of what is unconfirmed.
        Shop.StopPurchase();
        ShopManager.I.PurchaseInit();
        game.Run(30);
    }

    /// <summary>It sells nothing.</summary>
    sealed class StoreStandIn(Task<StoreFault> opening) : IStore
    {
        /// <summary>
        /// Empty accessors accept a subscriber and forget it, so no purchase ever ends here.
        /// </summary>
        public event Action<StorePurchase>? Ended { add { } remove { } }

        public StoreKind Kind => StoreKind.Full;
        public IReadOnlyList<StoreProduct> Products => [];

        /// <summary>
        /// The test decides through its task: a finished one gives its fault at once, an unfinished
        /// one keeps the shop waiting.
        /// </summary>
        public Task<StoreFault> Open(IEnumerable<StoreItem> items, string account) => opening;
        public Task<bool> Restore() => Task.FromResult(false);
        public string? FindOwned(string item) => null;

        public void Buy(string item)
        {
        }

        public void Confirm(StorePurchase purchase)
        {
        }
    }
}
