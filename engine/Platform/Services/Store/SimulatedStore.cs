namespace Tessaron.Engine;

using System.Globalization;

/// <summary>Sells everything for nothing, but forgets no purchase before the player has the goods.</summary>
public sealed class SimulatedStore : IStore
{
    const string PriceTable = "store.csv", Currency = "USD";
    const string Unconfirmed = "unconfirmed/", Owned = "owned/", LastNumber = "last";

    readonly HashSet<string> delivered = [];
    KeyValueFile? file;
    bool isBuying;

    /// <summary>How the next purchases end.</summary>
    public StoreOutcome Outcome { get; set; }

    public bool IsSimulated => true;

    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];

    public event Action<StorePurchase>? Ended;

    /// <summary>Transactions and the items that they are about.</summary>
    KeyValueFile File => file ??= Storage.OpenNotes("store");

    public async Task<StoreFault> Open(IEnumerable<StoreItem> items, string account)
    {
        var wanted = items.ToList();
        await Services.Later(true);
        var prices = ReadPrices();
        Products = wanted.ConvertAll(item => ProductOf(item, prices.GetValueOrDefault(item.Id)));
        DeliverUnconfirmed();
        return wanted.Count > 0 ? StoreFault.None : StoreFault.NoProducts;
    }

    public void Buy(string item) => _ = Complete(item);

    public void Confirm(StorePurchase purchase)
    {
        if (!File.Remove(Unconfirmed + purchase.Transaction))
            return;
        if (purchase.Product is { Item: { IsConsumable: false } item })
            File.Set(Owned + item.Id, purchase.Transaction);
        File.Write();
    }

    public string? FindOwned(string item) => File.Has(Owned + item) ? File.Get<string>(Owned + item) : null;

    public Task<bool> Restore() => Services.Later(Products.Count > 0);

    async Task Complete(string item)
    {
        var product = Products.FirstOrDefault(product => product.Item.Id == item);
        var outcome = Products.Count == 0 ? StoreOutcome.StoreUnavailable
            : product == null ? StoreOutcome.ProductUnavailable
            : isBuying ? StoreOutcome.OtherPurchaseRunning
            : Outcome;
        if (outcome != StoreOutcome.Paid)
        {
            Raise(new(product, await Services.Later(outcome)));
            return;
        }
        isBuying = true;
        string transaction = Pay(product!);
        await Services.Later(true);
        isBuying = false;
        Raise(new(product, outcome, transaction));
    }

    /// <summary>From here on the purchase can't be lost.</summary>
    string Pay(StoreProduct product)
    {
        int number = File.Has(LastNumber) ? File.Get<int>(LastNumber) + 1 : 1;
        string transaction = number.ToString("000000", CultureInfo.InvariantCulture);
        File.Set(LastNumber, number);
        File.Set(Unconfirmed + transaction, product.Item.Id);
        File.Write();
        return transaction;
    }

    void DeliverUnconfirmed()
    {
        foreach (string key in File.Keys.Where(key => key.StartsWith(Unconfirmed, StringComparison.Ordinal)).Order(StringComparer.Ordinal).ToList())
        {
            string transaction = key[Unconfirmed.Length..];
            if (!delivered.Contains(transaction) && Products.FirstOrDefault(product => product.Item.Id == File.Get<string>(key)) is { } product)
                Raise(new(product, StoreOutcome.Paid, transaction));
        }
    }

    void Raise(StorePurchase purchase)
    {
        if (Ended == null)
            return;
        delivered.Add(purchase.Transaction);
        Guard.Run((Ended, purchase), static call => call.Ended(call.purchase));
    }

    static StoreProduct ProductOf(StoreItem item, decimal price) =>
        new(item, item.Id, price, Currency, price.ToString("'$'0.00", CultureInfo.InvariantCulture));

    static Dictionary<string, decimal> ReadPrices()
    {
        string path = Content.PathOf(PriceTable);
        if (!System.IO.File.Exists(path))
            return [];
        var table = new TextTable(path, System.IO.File.ReadAllText(path));
        int item = table.PlaceOf("Item"), price = table.PlaceOf("Price");
        return table.Rows.ToDictionary(row => row.Cells[item], row => decimal.Parse(row.Cells[price], CultureInfo.InvariantCulture));
    }
}
