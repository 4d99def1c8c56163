namespace Tessaron.Define;

/// <summary>When an expedition finds an item: on the way or at the end.</summary>
public enum PunitiveForceItemKind { None, Drop, Clear }
