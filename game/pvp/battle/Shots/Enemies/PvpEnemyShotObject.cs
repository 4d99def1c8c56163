namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A ball of an enemy that spares the player of its side.</summary>
public sealed class PvpEnemyShotObject : EnemyShotObject, IPvpBullet;
