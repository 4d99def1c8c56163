/*
 * Tells attack, hit-point and item boosts apart, with Item as the table's fallback.
 */
namespace Tessaron.Define;

public enum AllianceType { Attack, HP, Item }
