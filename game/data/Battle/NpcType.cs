/*
 * Tells NPCData who waits on a stage; None is 0, the default.
 */
namespace Tessaron.Define.Battle;

public enum NpcType { None, HelpfulCupid, SkilledImmigrant, UnderworldMessenger, LuckGoddess, WanderingMerchant, FirstBoost }
