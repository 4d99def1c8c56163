namespace Tessaron.Define.Battle;

/// <summary>What an enemy's bullet leaves where it ends: nothing, a cloud, a blast, or a further attack.</summary>
public enum EnemyShotType { Normal = 1, Gas, Exploding, Shot }
