namespace Tessaron.Define;

/// <summary>What ends the effect of a used item.</summary>
public enum ItemUseType { None, Time, Count }
