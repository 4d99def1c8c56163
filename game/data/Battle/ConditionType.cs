/*
 * Names status conditions; None comes last, so an unset value means Poison.
 */
namespace Tessaron.Define.Battle;

public enum ConditionType { Poison, ElectricShock, Freeze, Bleeding, None }
