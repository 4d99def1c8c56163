namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A pellet of an enemy that spares the player of its side.</summary>
public sealed class PvpEnemyShotgunObject : EnemyShotgunObject, IPvpBullet;
