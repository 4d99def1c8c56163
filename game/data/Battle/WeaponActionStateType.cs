namespace Tessaron.Define.Battle;

/// <summary>Where a weapon stands in its attack.</summary>
public enum WeaponActionStateType
{
    None, Wait, Targetting, AttackStay, Attack, Deceleration, ContinuousAttackTargetting, Back,
}
