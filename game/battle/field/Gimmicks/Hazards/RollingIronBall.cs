namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A spiked ball that circles at the end of its arm, and throws the hero back.</summary>
public sealed class RollingIronBall : HurtingGimmick
{
    public CircleCollider circleCollider2D;
    public float hitBack = 10;

    public override GimmickType GimmickType => GimmickType.RollingIronBall;
    public override Vector2 AttackPosition => circleCollider2D.Object.Position;

    public override void SetStatus(SetGimmickData gimmickData)
    {
        base.SetStatus(gimmickData);
        (rotationSpeed, damage, hitBack) = (gimmickData.CommonOne, gimmickData.CommonTwo, gimmickData.CommonThree);
    }

    protected override void OnTriggerEnter(Collider other) => Hurt(other, hitBack * BattleUtility.DistanceSpeedRate);
}
