namespace Tessaron.Engine;

/// <summary>Something that the game wants to sell.</summary>
/// <param name="IsConsumable">It can be bought again and again.</param>
public sealed record StoreItem(string Id, bool IsConsumable);
