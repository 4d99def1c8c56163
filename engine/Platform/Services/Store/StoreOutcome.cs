namespace Tessaron.Engine;

/// <summary>How a purchase ends.</summary>
public enum StoreOutcome
{
    Paid,
    /// <summary>Somebody has to pay or agree elsewhere; the store reports it anew once that is done.</summary>
    Deferred,
    /// <summary>This device may not pay.</summary>
    Restricted,
    StoreUnavailable,
    OtherPurchaseRunning,
    ProductUnavailable,
    WrongSignature,
    Cancelled,
    Declined,
    BoughtTwice,
    Unknown,
}
