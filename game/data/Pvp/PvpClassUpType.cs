namespace Tessaron.Define;

/// <summary>What decides whether a player changes the class.</summary>
public enum PvpClassUpType { PvpPoint, Ranking }
