/*
 * Numbers the rarities upward from Normal at 1 to Legendary at 5.
 */
namespace Tessaron.Define;

public enum Rarity { None, Normal, Rare, SuperRare, UltraRare, Legendary }
