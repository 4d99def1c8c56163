namespace Tessaron.Define;

/// <summary>How precious a treasure is.</summary>
public enum DropRare { None, Normal, Rare, SuperRare }
