namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A turning log that hurts once at each touch.</summary>
public sealed class RollingRod : HurtingGimmick
{
    public override GimmickType GimmickType => GimmickType.RollingRod;

    public override void SetStatus(SetGimmickData gimmickData)
    {
        base.SetStatus(gimmickData);
        (rotationSpeed, damage) = (gimmickData.CommonOne, gimmickData.CommonTwo);
    }

    protected override void OnTriggerEnter(Collider other) => Hurt(other);
}
