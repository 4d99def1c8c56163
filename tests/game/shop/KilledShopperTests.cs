/*
 * Carries out a purchase or a trade in the shop and looks at the saved data at each save on the
 * way, to show that price and goods change hands together. SavePoints is opened after the deal is
 * prepared and before it is agreed to; its Look then asks a query of the recorded states in their
 * order. Offer gives the action that agrees to a deal and the query that reads its price, while
 * Count and IsOwed read the other side.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>The game is killed at each save between the tap and the closed result: nothing is lost, and nothing comes for nothing.</summary>
[Collection("game")]
public sealed class KilledShopperTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public KilledShopperTests()
    {
        game.EnterMenu();
        // Init comes after the lessons are stored as done, so that the manager takes this up and
        // no lesson stands in the way of the taps.
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        MainMenuTutorialManager.I.Init();
        Services.Videos = new VideoStandIn(isWatched: true);
    }

    static PurchaseManager Shop => Director.I.Purchase;

    public void Dispose() => game.Dispose();

    /// <summary>Before the payment there is nothing; from then on the player has the goods, or the store still owes them.</summary>
    [Theory]
    [InlineData(ItemKind.None, 0)]
    [InlineData(ItemKind.PackBattle, (int)ItemKind.PowerDrug)]
    [InlineData(ItemKind.SuperRareCharacterConfirmedTicket, (int)ItemKind.SuperRareCharacterConfirmedTicket)]
    [InlineData(ItemKind.DailyGold, 0)]
    [InlineData(ItemKind.AdvertisementSkipPack, (int)ItemKind.AdvertisementSkipTicket)]
    public void What_was_paid_for_is_there_or_on_its_way(ItemKind product, int thing)
    {
        MainMenuManager.I.ToShop();
        game.RunUntil(() => Shop.GetAllProducts().Count > 0);
        game.Run(30);
        long gems = DataStore.User.GetTotalGem();
        // Opened after the gems are noted and before the purchase, so that the first state is the
        // one without goods or debt.
        using var saves = new SavePoints(game.Files);
        ((SimulatedStore)Services.Store).Outcome = StoreOutcome.Paid;
        if (product == ItemKind.None)
            Shop.Buy(ShopGemItem.ShopGem150);
        else if (product == ItemKind.AdvertisementSkipPack)
            Shop.BuyNonConsumable(product);
        else
            Shop.Buy(product);
        game.RunUntil(() => game.Tap("Window/Close") || game.Tap("TapAnywhere"));
        game.Run(60);
        // Three states in this order: nothing, owed, given. Goods together with a debt, or neither
        // of them after the payment, would add an entry and fail.
        Assert.Equal([(false, false), (false, true), (true, false)], saves.Look(() => (HasGoods(), IsOwed())));

        bool HasGoods() => product switch
        {
            ItemKind.None => DataStore.User.GetTotalGem() > gems,
            ItemKind.DailyGold => DataStore.Item.GetDailyPackList().Count > 0,
            _ => DataStore.Item.GetItem(thing) is { Quantity: > 0 },
        };
    }

    /// <summary>What it takes and what it brings are saved at one stroke. No question stays in memory.</summary>
    [Theory]
    [InlineData("gems for a clip")]
    [InlineData("gold for a clip")]
    [InlineData("gems for five clips")]
    [InlineData("gifts of the Little Tree for a clip")]
    [InlineData("gifts of the Little Tree for a ticket")]
    [InlineData("ten turns for medals")]
    [InlineData("gold for gems")]
    public void Nothing_is_taken_without_its_price(string deal)
    {
        // There is enough for each deal: 60 medals cover ten turns at 50, and 1000 gems cover the
        // 80 asked for gold.
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Material, MedalDraw.MedalId, 60);
        ItemPatternBehaviourManager.I.AddItemToUser(ItemType.Ticket, (int)FreeGachaDialog.TicketId, 1);
        Director.I.UserCommon.AddGem(1000, PaymentType.Free);
        // The count is the price of the bonus for five clips, so it is full for that deal and 0
        // for the others.
        DataStore.User.SetRewardBonusCount(deal == "gems for five clips" ? Define.MaxVideoReward : 0);
        var (agree, findPrice) = Offer(deal);
        game.Run(30);
        using var saves = new SavePoints(game.Files);
        agree();
        game.RunUntil(() => game.Tap("Window/Close") || game.Tap("TapAnywhere") || game.Tap("Hurry"));
        game.Run(60);
        Assert.Empty(Scene.FindAll<StandardCommonDialog>());
        var seen = saves.Look(() => (Price: findPrice(), Purse: Count()));
        // Two states may be seen, before and after. Gold for gems means 80 gems less and 16,000
        // gold more in one save; a save between the two would make a third state.
        Assert.Equal(2, seen.Count);
        Assert.True(seen[0].Price != seen[1].Price && seen[0].Purse != seen[1].Purse);
    }

    /// <summary>The last ticket may have gone while the Little Tree waited.</summary>
    [Fact]
    public void Without_a_ticket_nothing_falls()
    {
        var before = Count();
        // No ticket was handed out here, so the dialog opens for a ticket and finds none to take.
        Offer("gifts of the Little Tree for a ticket").Agree();
        game.Run(60);
        Assert.Equal(before, Count());
    }

    /// <summary>Opens the dialog of a deal, and tells how to agree to it and where its price is noted.</summary>
    static (Action Agree, Func<long> Price) Offer(string deal)
    {
        // The price is returned as a query, not as a number, because it is asked again for each
        // recorded save.
        switch (deal)
        {
            case "gems for a clip":
                return (OpenClips("FreeGems").OnClickVideoButton, DataStore.User.GetFreeGemTime);
            case "gold for a clip":
                return (OpenClips("FreeGold").OnClickVideoButton, DataStore.User.GetFreeGoldTime);
            case "gems for five clips":
                return (OpenClips("FreeGems").Object.GetBelow<VideoRewardGroup>()!.OnClickButton, () => DataStore.User.GetRewardBonusCount());
            case "ten turns for medals":
                var machine = Create<MedalGachaDialog>("MedalMachine");
                machine.OpenDialog();
                machine.GachaButtonAction(MedalDraw.MultiCount);
                return (() => NewestDialog.Press(1), () => DataStore.Item.GetItem(MedalDraw.MedalId)?.Quantity ?? 0);
            case "gold for gems":
                GemSale.Ask(new(ItemType.Money, 1, 16_000), 80, "", default, () => { });
                return (() => NewestDialog.Press(1), DataStore.User.GetTotalGem);
            default:
                // Both gifts of the Little Tree share this branch and the same button. The ending
                // of the name decides whether the price is the number of tickets or the stored
                // time.
                bool isTicket = deal.EndsWith("ticket", StringComparison.Ordinal);
                var tree = Create<FreeGachaDialog>("LittleTree");
                tree.OpenDialogAndSetData("", null, isTicket);
                return (tree.OnClickVideoButton, isTicket ? () => DataStore.Item.GetItem((int)FreeGachaDialog.TicketId)?.Quantity ?? 0 : DataStore.User.GetFreeGachaTime);
        }
    }

    static VideoRewardDialog OpenClips(string template)
    {
        var dialog = Create<VideoRewardDialog>(template);
        dialog.OpenDialog();
        return dialog;
    }

    static T Create<T>(string template) where T : Component => Template.Find($"shop/{template}").Create(CommonBehaviourManager.I.CanvasSecond).Get<T>()!;

    static (long Gold, long Gems, int Things, int Weapons, int Heroes) Count() => (
        DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem(), DataStore.Item.GetAllItem().Sum(item => item.Quantity),
        DataStore.Weapon.GetAllList().Count, DataStore.Character.GetCharacterList().Sum(hero => hero.HaveCount));

    /// <summary>Paid, and not yet given.</summary>
    static bool IsOwed()
    {
        // What follows the prefix is the id of the purchase: unconfirmed/a1 asks for a1. A note
        // whose purchase is already given is no debt, even while the note is still there.
        const string Unconfirmed = "unconfirmed/";
        return Storage.OpenNotes("store").Keys.Any(key => key.StartsWith(Unconfirmed, StringComparison.Ordinal) && !DataStore.Item.IsPurchaseGiven(key[Unconfirmed.Length..]));
    }
}
