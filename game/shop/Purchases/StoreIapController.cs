namespace com.qorv.StoreIap;

using System.Security.Cryptography;
using System.Text;
using Tessaron.Engine;

/// <summary>The game's one contact with the store. It knows nothing of what is sold, and tells one listener what happens.</summary>
public sealed class StoreIapController
{
    IStoreIapListener? listener;
    IStore? store;

    public StoreIapState State { get; private set; }

    public StoreKind AppStore => Services.Store.Kind;

    /// <summary>The account's name in the form in which the store may know it.</summary>
    public static string GetMD5HashValue(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>In place of the last one.</summary>
    public void AddListener(IStoreIapListener listener) => this.listener = listener;

    /// <summary>What is paid for meanwhile waits in the store.</summary>
    public void RemoveListener() => listener = null;

    /// <summary>Opens the store, or asks an open one anew what it sells.</summary>
    public void Initialize(IReadOnlyList<StoreItem> products, string accountId = "")
    {
        if (State is StoreIapState.Initializing or StoreIapState.Fetching)
            return;
        bool isFirst = State == StoreIapState.UnInitialized;
        State = isFirst ? StoreIapState.Initializing : StoreIapState.Fetching;
        _ = Open(products, accountId, isFirst);
    }

    /// <summary>Null for what the store doesn't sell.</summary>
    public StoreProduct? GetProduct(string productId) => GetAllProducts().FirstOrDefault(product => product.Item.Id == productId);

    public IReadOnlyList<StoreProduct> GetAllProducts() => Services.Store.Products;

    public void Buy(string productId)
    {
        State = StoreIapState.Purchase;
        Services.Store.Buy(productId);
    }

    /// <summary>The player has the goods.</summary>
    public void ConfirmPendingPurchase(StorePurchase product) => Services.Store.Confirm(product);

    /// <summary>The number of the purchase of something that is bought once; empty if the player doesn't own it.</summary>
    public string GetOriginalTransactionID(string productId) => Services.Store.FindOwned(productId) ?? "";

    public void Restore()
    {
        if (State < StoreIapState.Initialized)
            return;
        State = StoreIapState.Restore;
        _ = AskForOwned();
    }

    async Task Open(IReadOnlyList<StoreItem> products, string accountId, bool isFirst)
    {
        Follow(Services.Store);
        var fault = await Services.Store.Open(products, accountId == "" ? "" : GetMD5HashValue(accountId));
        State = isFirst && fault != StoreFault.None ? StoreIapState.UnInitialized : StoreIapState.Initialized;
        if (fault == StoreFault.None)
            listener?.OnInitialized();
        else
            listener?.OnInitializeFailed(fault);
    }

    /// <summary>Purchases that arrive later belong to the player again, not to the restoring.</summary>
    async Task AskForOwned()
    {
        bool isDone = await Services.Store.Restore();
        if (State == StoreIapState.Restore)
            State = StoreIapState.Initialized;
        listener?.OnRestore(isDone);
    }

    /// <summary>A program may have put another store in the place of the first one.</summary>
    void Follow(IStore opened)
    {
        if (store == opened)
            return;
        if (store != null)
            store.Ended -= Tell;
        store = opened;
        store.Ended += Tell;
    }

    void Tell(StorePurchase purchase)
    {
        if (listener == null)
            return;
        switch (purchase.Outcome)
        {
            case StoreOutcome.Paid when State == StoreIapState.Restore && purchase.Product is { Item.IsConsumable: false } && AppStore != StoreKind.Test:
                ConfirmPendingPurchase(purchase);
                break;
            case StoreOutcome.Paid:
                listener.ProcessPurchase(purchase);
                listener.OnPurchased(purchase);
                break;
            case StoreOutcome.Deferred:
                listener.OnDeferredPurchase(purchase);
                break;
            case StoreOutcome.Restricted:
                listener.OnPaymentRestricted();
                break;
            default:
                listener.OnPurchaseFailed(purchase, purchase.Outcome);
                break;
        }
    }
}
