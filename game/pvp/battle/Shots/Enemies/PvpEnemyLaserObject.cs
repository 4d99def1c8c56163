namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;

/// <summary>A beam of an enemy that spares the player of its side. Only boulders of the other side hold it up.</summary>
public sealed class PvpEnemyLaserObject : EnemyLaserObject, IPvpAiRecognitionObject
{
    public override Vector2 AttackVelocity => BattleUtility.GetVector(Object.Rotation);

    bool IPvpAiRecognitionObject.IsLine => true;
    float IPvpAiRecognitionObject.Range => boxCollider2D.Height();

    protected override bool MegalithHitTerms(MegalithObject megalithObject) => PvpSides.AreOpponents(this, megalithObject);
}
