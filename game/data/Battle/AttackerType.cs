namespace Tessaron.Define.Battle;

/// <summary>Who attacks, or who can be hit.</summary>
[Flags]
public enum AttackerType { None = 0, Player = 2, Enemy = 4, Gimmick = 8, PlayerAndEnemy = 6 }
