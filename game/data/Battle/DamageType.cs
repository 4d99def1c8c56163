/*
 * Sorts the numbers shown over units; an unset value is NormalDamage.
 */
namespace Tessaron.Define.Battle;

public enum DamageType { NormalDamage, Compensation, Recovery, Poison, Miss }
