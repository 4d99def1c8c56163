/*
 * Sorts daily packs by type; None is 0, so a pack whose type was never set reads as None.
 */
namespace Tessaron.Define;

public enum DailyPackType { None, Gold, Gem }
