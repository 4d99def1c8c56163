/*
 * Tracks loading in battle; NoneLoad is zero, so unset fields start there.
 */
namespace Tessaron.Define.Battle;

public enum BattleResourceStatus { NoneLoad, Loading, LoadComplete }
