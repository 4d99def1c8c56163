namespace Tessaron.Engine;

/// <summary>Whether a store knows who owns what, or only answers for a test.</summary>
public enum StoreKind { Full, Test }
