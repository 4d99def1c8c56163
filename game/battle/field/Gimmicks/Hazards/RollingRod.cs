namespace Tessaron.Battle.Gimmick;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A turning log that hurts once at each touch.</summary>
public sealed class RollingRod : RollingGimmick
{
    public override GimmickType GimmickType => GimmickType.RollingRod;

    protected override void OnTriggerEnter(Collider other) => Hurt(other);
}
