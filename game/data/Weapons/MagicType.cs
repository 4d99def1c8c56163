namespace Tessaron.Define;

/// <summary>The spells that books cast.</summary>
public enum MagicType { None, Meteor, Thunder, Freeze, DoubleBall }
