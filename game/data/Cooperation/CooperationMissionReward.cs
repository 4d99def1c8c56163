/*
 * Says what a mission's RewardAmount is counted in, if anything.
 */
namespace Tessaron.Define;

public enum CooperationMissionReward { None, Money, Gem }
