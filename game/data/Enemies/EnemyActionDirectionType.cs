namespace Tessaron.Define.Battle;

/// <summary>Where an enemy fires first.</summary>
public enum EnemyActionDirectionType { InputSelection = 1, Player, Random }
