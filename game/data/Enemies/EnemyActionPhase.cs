namespace Tessaron.Define.Battle;

/// <summary>What an enemy does now; it may move while it attacks.</summary>
[Flags]
public enum EnemyActionPhase : byte { Move = 1, AttackStay = 2, Attack = 4, Wait = 8 }
