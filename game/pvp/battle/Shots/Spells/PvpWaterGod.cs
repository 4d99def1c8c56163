namespace Tessaron.Pvp;

using System.Numerics;
using Tessaron.Battle.BattleUnit;

/// <summary>A pillar of water that spares its own side.</summary>
public sealed class PvpWaterGod : WaterGod, IPvpAiRecognitionObject
{
    public override Vector2 AttackVelocity => Vector2.UnitY;

    bool IPvpAiRecognitionObject.IsLine => true;
    float IPvpAiRecognitionObject.Range => boxCollider2d.Size.X * boxCollider2d.Object.Place.Scale.X;
}
