namespace com.qorv.StoreIap;

using Tessaron.Engine;

/// <summary>Hears what comes of the store's opening, of purchases and of their restoring.</summary>
public interface IStoreIapListener
{
    void OnInitialized();

    void OnInitializeFailed(StoreFault reason);

    /// <summary>It was paid; <see cref="OnPurchased"/> follows.</summary>
    void ProcessPurchase(StorePurchase product);

    /// <summary>Gives the goods and then confirms the purchase. Until that is done it comes again.</summary>
    void OnPurchased(StorePurchase product);

    void OnPurchaseFailed(StorePurchase product, StoreOutcome reason);

    /// <summary>Somebody still has to agree or pay.</summary>
    void OnDeferredPurchase(StorePurchase product);

    void OnPaymentRestricted();

    void OnRestore(bool success);
}
