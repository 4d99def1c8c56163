/*
 * Plays a store in which no money moves: prices come from a table in the game's content, the
 * outcome from a preset or from PaymentScreen, and paid purchases are kept in a file of notes.
 * Open reads the prices and raises again what was paid but not confirmed. Buy starts Complete,
 * where Pay writes the note before Ended is raised; Confirm removes it once the goods are saved.
 * Until Open has found products, each purchase ends as StoreUnavailable.
 */
namespace Tessaron.Engine;

using System.Globalization;
using System.Security.Cryptography;

/// <summary>Sells everything for nothing, but forgets no purchase before the player has the goods.</summary>
public sealed class SimulatedStore : IStore
{
    const string PriceTable = "store.csv", Currency = "USD";
    /// <summary>
    /// The first two prefixes are followed by a transaction and lead to the item's id and to the
    /// account; the third is followed by an item's id and leads to its transaction.
    /// </summary>
    const string Unconfirmed = "unconfirmed/", Buyer = "buyer/", Owned = "owned/", LastNumber = "last";

    KeyValueFile? file;
    string account = "";
    bool isBuying;

    /// <summary>How the next purchases end. Without one the player is asked.</summary>
    public StoreOutcome? Outcome { get; set; }

    public StoreKind Kind => StoreKind.Full;

    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];

    public event Action<StorePurchase>? Ended;

    /// <summary>Transactions and the items that they are about.</summary>
    KeyValueFile File => file ??= Storage.OpenNotes("store");

    public async Task<StoreFault> Open(IEnumerable<StoreItem> items, string account)
    {
        this.account = account;
        // Read before the wait, so later changes to the caller's sequence don't matter.
        var wanted = items.ToList();
        var prices = await Background.Run(ReadPrices);
        Products = [.. wanted.Where(item => prices.ContainsKey(item.Id)).Select(item => ProductOf(item, prices[item.Id]))];
        // Runs before Open has answered, so whoever wants these purchases must listen to Ended
        // before calling Open.
        DeliverUnconfirmed();
        return Products.Count > 0 ? StoreFault.None : StoreFault.NoProducts;
    }

    public void Buy(string item) => _ = Complete(item);

    public void Confirm(StorePurchase purchase)
    {
        // A transaction that is unknown or already confirmed changes nothing.
        if (!File.Remove(Unconfirmed + purchase.Transaction))
            return;
        File.Remove(Buyer + purchase.Transaction);
        // Consumables leave no note of ownership, so FindOwned doesn't find them.
        if (purchase.Product is { Item: { IsConsumable: false } item })
            File.Set(Owned + item.Id, purchase.Transaction);
        File.Write();
    }

    public string? FindOwned(string item) => File.Has(Owned + item) ? File.Get<string>(Owned + item) : null;

    public Task<bool> Restore() => Services.Later(Products.Count > 0);

    async Task Complete(string item)
    {
        var product = Products.FirstOrDefault(product => product.Item.Id == item);
        if (product == null || isBuying)
        {
            // The reason is settled before the frame of waiting, so it is that of the moment of
            // the call.
            Raise(new(product, await Services.Later(WhyNot(product))));
            return;
        }
        isBuying = true;
        var outcome = Outcome ?? await PaymentScreen.Ask(product);
        string transaction = outcome == StoreOutcome.Paid ? Pay(product) : "";
        await Services.Later(true);
        // Cleared before Ended is raised, so that a listener can begin the next purchase at once.
        isBuying = false;
        // During the wait Open may have changed the account, or delivered this purchase and had it
        // confirmed; then it isn't raised here.
        if (transaction == "" || IsOwed(transaction))
            Raise(new(product, outcome, transaction));
    }

    /// <summary>
    /// The order matters: with no products at all every item is missing, and the last case is left
    /// for a purchase that is still running.
    /// </summary>
    StoreOutcome WhyNot(StoreProduct? product) =>
        Products.Count == 0 ? StoreOutcome.StoreUnavailable
        : product == null ? StoreOutcome.ProductUnavailable
        : StoreOutcome.OtherPurchaseRunning;

    /// <summary>From here on the purchase can't be lost.</summary>
    /// <returns>A number that no other device has given: players take their notes of purchases along.</returns>
    string Pay(StoreProduct product)
    {
        int number = File.Has(LastNumber) ? File.Get<int>(LastNumber) + 1 : 1;
        // After 41 comes "000042-" and twelve random digits. The leading zeros let
        // DeliverUnconfirmed sort by text and still deliver the oldest first, up to 999999.
        string transaction = $"{number.ToString("000000", CultureInfo.InvariantCulture)}-{RandomNumberGenerator.GetHexString(12, lowercase: true)}";
        File.Set(LastNumber, number);
        File.Set(Unconfirmed + transaction, product.Item.Id);
        File.Set(Buyer + transaction, account);
        File.Write();
        return transaction;
    }

    void DeliverUnconfirmed()
    {
        // The list is complete before anything is raised, because a listener may call Confirm,
        // which removes notes. A purchase whose item isn't on sale now keeps its note for a later
        // opening.
        foreach (string key in File.Keys.Where(key => key.StartsWith(Unconfirmed, StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToList())
            if (key[Unconfirmed.Length..] is var transaction && IsOwed(transaction) && Products.FirstOrDefault(product => product.Item.Id == File.Get<string>(key)) is { } product)
                Raise(new(product, StoreOutcome.Paid, transaction));
    }

    /// <summary>Whether the player who is here now has paid for it and doesn't have it yet. Old purchases don't know their buyer.</summary>
    bool IsOwed(string transaction) =>
        File.Has(Unconfirmed + transaction) && (!File.Has(Buyer + transaction) || File.Get<string>(Buyer + transaction) == account);

    void Raise(StorePurchase purchase)
    {
        if (Ended != null)
            Guard.Run((Ended, purchase), static call => call.Ended(call.purchase));
    }

    static StoreProduct ProductOf(StoreItem item, (decimal Price, string Title) row) =>
        new(item, Texts.Find(row.Title ?? "") ?? item.Id, row.Price, Currency, row.Price.ToString("'$'0.00", CultureInfo.InvariantCulture));

    static Dictionary<string, (decimal Price, string Title)> ReadPrices()
    {
        string path = Content.PathOf(PriceTable);
        if (!System.IO.File.Exists(path))
            return [];
        var table = new TextTable(path, System.IO.File.ReadAllText(path));
        int item = table.PlaceOf("Item"), price = table.PlaceOf("Price"), title = table.PlaceOf("Title");
        // An item listed twice or a price that isn't a number throws. Prices need a decimal point,
        // whatever the player's language.
        return table.Rows.ToDictionary(row => row.Cells[item], row => (decimal.Parse(row.Cells[price], CultureInfo.InvariantCulture), row.Cells[title]));
    }
}
