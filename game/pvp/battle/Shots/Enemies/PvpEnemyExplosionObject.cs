namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>The blast of an enemy that spares the player of its side.</summary>
public sealed class PvpEnemyExplosionObject : EnemyExplosionObject, IPvpAiRecognitionObject
{
    bool IPvpAiRecognitionObject.IsActive => circleCollider2D.Enabled;
}
