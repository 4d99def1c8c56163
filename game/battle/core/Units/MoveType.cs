namespace Tessaron.Battle;

/// <summary>How a unit's body moves now.</summary>
public enum MoveType { Normal, GravityOnly, NoneMove }
