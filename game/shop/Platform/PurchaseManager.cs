namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Sells what the shop offers for money.</summary>
public sealed class PurchaseManager : Component;
