namespace Tessaron.Define.Battle;

/// <summary>The bone of an enemy that its shots leave from.</summary>
public enum EnemyAttackShootBoneType { Center, Shoot, Shoot_A, Shoot_B, Shoot_C, Shoot_D, Shoot_E }
