namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Thorns: they hurt for as long as the hero stands in them.</summary>
public sealed class Needle : HurtingGimmick
{
    public override GimmickType GimmickType => GimmickType.Needle;

    public override void SetStatus(SetGimmickData gimmickData)
    {
        base.SetStatus(gimmickData);
        damage = gimmickData.CommonOne;
    }

    protected override void OnTriggerEnter(Collider other) => Hurt(other);

    protected override void OnTriggerStay(Collider other) => Hurt(other);
}
