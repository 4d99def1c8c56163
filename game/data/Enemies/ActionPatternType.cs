namespace Tessaron.Define;

/// <summary>How an enemy walks through its list of actions.</summary>
public enum ActionPatternType { Fixed, Random }
