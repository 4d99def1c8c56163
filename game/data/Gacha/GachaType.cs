/*
 * Sorts gachas by type; None is -1, so an unset field reads as Character, which is 0.
 */
namespace Tessaron.Define;

public enum GachaType { None = -1, Character, Weapon, All }
