namespace Tessaron.Engine;

/// <summary>The end of one purchase.</summary>
/// <param name="Product">Null when the store doesn't know it.</param>
/// <param name="Transaction">The store's number for it; empty unless it is paid.</param>
public sealed record StorePurchase(StoreProduct? Product, StoreOutcome Outcome, string Transaction = "");
