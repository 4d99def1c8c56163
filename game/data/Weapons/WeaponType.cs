/*
 * Weapon types, numbered from 0 in order; inserting one shifts those after it.
 */
namespace Tessaron.Define;

public enum WeaponType { None, Sword, LargeSword, Bomb, Cane, Magic, Bow, Spear, Boomerang, Shield }
