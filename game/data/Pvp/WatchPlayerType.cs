/*
 * Travels with a PvpReplayLogData under TempKey.ToPvpReplay; MainPlayer is the zero value.
 */
namespace Tessaron.Define.Pvp;

public enum WatchPlayerType { MainPlayer, MatchPlayer }
