namespace Tessaron.Define;

/// <summary>What a seed raises.</summary>
public enum SeedStatus { Hp = 1, Attack, Luck }
