/*
 * Selects boosts by bit: 201 / 100 is 2, and 1 << 2 gives Minor.
 */
namespace Tessaron.Define;

[Flags]
public enum AllianceCategory { Major = 1, Middle = 2, Minor = 4, Item = 8 }
