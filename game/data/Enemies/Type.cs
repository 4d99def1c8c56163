namespace Tessaron.Define;

/// <summary>What an enemy is made of.</summary>
public enum Type { None, Physical, Spiritual, DemiHuman, HolyAndEvil, Creature, Random = 100 }
