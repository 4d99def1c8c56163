namespace Tessaron.Engine;

/// <summary>Why a store doesn't open.</summary>
public enum StoreFault { None, Unavailable, NoProducts, UnknownGame }
