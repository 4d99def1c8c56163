namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A dart of an enemy that spares the player of its side.</summary>
public sealed class PvpEnemyPursuingShotObject : EnemyPursuingShotObject, IPvpBullet;
