/*
 * Numbers the outcomes of a match: Entry is −1, Lose 0, Win 1 and Draw 2.
 */
namespace Tessaron.Define;

public enum PvpResultType { Entry = -1, Lose, Win, Draw }
