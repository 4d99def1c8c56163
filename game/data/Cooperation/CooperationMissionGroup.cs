/*
 * GetMissionStatus lets only the Repeat group begin anew after a reward.
 */
namespace Tessaron.Define;

public enum CooperationMissionGroup { None, Special, Repeat }
