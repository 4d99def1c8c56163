namespace Tessaron.Define;

/// <summary>The patterns in which the groups of the alliance board are laid out.</summary>
public enum GroupKind { A, B, C, D }
