/*
 * Gives a sign as its own number, with None as the default.
 */
namespace Tessaron.Define.Battle;

public enum ValueSign { None = 0, Plus = 1, Minus = -1 }
