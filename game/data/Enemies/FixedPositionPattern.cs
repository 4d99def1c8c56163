namespace Tessaron.Define.Battle;

/// <summary>How an enemy that doesn't move keeps its place: not at all, at any price, or by drifting back.</summary>
public enum FixedPositionPattern { None, Fixed, Return }
