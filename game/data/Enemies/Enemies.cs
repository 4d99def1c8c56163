namespace Tessaron.Define;

/// <summary>What an enemy is made of.</summary>
public enum Type { None, Physical, Spiritual, DemiHuman, HolyAndEvil, Creature, Random = 100 }

/// <summary>How an enemy walks through its list of actions.</summary>
public enum ActionPatternType { Fixed, Random }

public enum EnemyShotColorType { Red, Blue, Yellow, Green, Purple, Background = 999 }
