namespace Tessaron.Engine;

/// <summary>Sells items for money.</summary>
public interface IStore
{
    StoreKind Kind { get; }

    /// <summary>Those of the last opening; none before.</summary>
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>
    /// Raised once for each purchase that was begun. Paid ones come again at each opening by the same account until they are confirmed.
    /// </summary>
    event Action<StorePurchase>? Ended;

    /// <param name="account">By which the store tells the game's players apart.</param>
    Task<StoreFault> Open(IEnumerable<StoreItem> items, string account);

    void Buy(string item);

    /// <summary>The player has got the goods, and they are saved.</summary>
    void Confirm(StorePurchase purchase);

    /// <summary>The transaction of an item that can be bought only once; null if the player doesn't own it.</summary>
    string? FindOwned(string item);

    /// <summary>Finds again what the player owns. False before the store is open.</summary>
    Task<bool> Restore();
}
