namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>One ball of a ring that spares the player of its side. A ring that moves on is dangerous as a whole.</summary>
public sealed class PvpEnemyRotatingShotObject : EnemyRotatingShotObject, IPvpBullet
{
    float IPvpAiRecognitionObject.Range => IsRingFlying ? 2 * RingDistance + circleCollider2D.Width() : ((IPvpBullet)this).Width;
}
