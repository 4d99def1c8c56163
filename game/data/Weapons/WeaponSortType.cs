namespace Tessaron.Define;

/// <summary>The order in which weapons are listed; also the number of its button.</summary>
public enum WeaponSortType { None = -1, Attack, Rarity, Level, MagicSkill, Attribute, Limit, Price }
