namespace Tessaron.Define.Pvp;

/// <summary>What a replay moves.</summary>
public enum UnitType { Player = 1, Enemy, Megalith }
