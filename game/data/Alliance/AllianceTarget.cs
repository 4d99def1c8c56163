/*
 * Says whose strength a boost raises; combat points are summed per type and target.
 */
namespace Tessaron.Define;

public enum AllianceTarget { None, Sword, LargeSword, Bomb, Cane, Magic, Bow, Spear, Boomerang, Character }
