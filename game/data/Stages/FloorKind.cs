/*
 * Sorts treasure rows by floor; StageDrops.Load keeps the Normal ones alone.
 */
namespace Tessaron.Define;

public enum FloorKind { None, Normal, LuckGoddess }
