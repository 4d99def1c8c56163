namespace Tessaron.Define.Battle;

/// <summary>The ways in which enemies attack.</summary>
public enum EnemyAttackPattern
{
    NoneAttack = 1, WayShot, WayLaserShot, RotatingBallShot, Shotgun, Explosion, Slash, Increase, EnemyCharge,
    PursuingShot,
}

/// <summary>The ways in which enemies move.</summary>
public enum EnemyMovePattern
{
    NoneMove = 1, OneDirectionMove, RandomDirectionMove, PlayerDirectionMove, RandomWarp, PlayerWarp,
    JumpMove, DetourMove, ChargeDashMove, EscapeMove, PvpBossChangeAction = 101,
}

/// <summary>Where an enemy looks while it shoots.</summary>
public enum DirectionType { FiringDirection, TargetDirection, NoneChangeDirection }

/// <summary>Where an enemy fires first.</summary>
public enum EnemyActionDirectionType { InputSelection = 1, Player, Random }

/// <summary>What an enemy does now; it may move while it attacks.</summary>
[Flags]
public enum EnemyActionPhase : byte { Move = 1, AttackStay = 2, Attack = 4, Wait = 8 }

/// <summary>What an enemy's bullet leaves where it ends: nothing, a cloud, a blast, or a further attack.</summary>
public enum EnemyShotType { Normal = 1, Gas, Exploding, Shot }

/// <summary>How an enemy that doesn't move keeps its place: not at all, at any price, or by drifting back.</summary>
public enum FixedPositionPattern { None, Fixed, Return }

/// <summary>The bone of an enemy that its shots leave from.</summary>
public enum EnemyAttackShootBoneType { Center, Shoot, Shoot_A, Shoot_B, Shoot_C, Shoot_D, Shoot_E }
