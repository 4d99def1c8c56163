namespace Tessaron.Engine;

/// <summary>What the store knows about an item that it sells.</summary>
/// <param name="Currency">Three letters, as in "USD".</param>
/// <param name="PriceText">As players read it.</param>
public sealed record StoreProduct(StoreItem Item, string Title, decimal Price, string Currency, string PriceText);
