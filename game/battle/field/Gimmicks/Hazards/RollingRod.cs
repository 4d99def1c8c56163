namespace Tessaron.Battle.Gimmick;

using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A turning log that hurts once at each touch. Some are two or three times as long.</summary>
public sealed class RollingRod : HurtingGimmick
{
    public SpriteRenderer picture;
    public BoxCollider reach;

    public override GimmickType GimmickType => GimmickType.RollingRod;

    public override void SetStatus(SetGimmickData gimmickData)
    {
        base.SetStatus(gimmickData);
        (rotationSpeed, damage) = (gimmickData.CommonOne, gimmickData.CommonTwo);
        Lengthen(gimmickData);
    }

    /// <summary>A long one has a picture of its own, "field/rod-2", in worlds that draw it; elsewhere the usual one is stretched.</summary>
    public void Lengthen(SetGimmickData gimmickData)
    {
        int times = (int)gimmickData.CommonThree;
        if (times < 2)
            return;
        var size = picture.Sprite!.Value.Bounds.Size;
        picture.Size = size with { X = size.X * times };
        reach.Size = reach.Size with { X = reach.Size.X + size.X * (times - 1) };
        Get<WorldLook>()!.Picture += $"-{times}";
    }

    protected override void OnTriggerEnter(Collider other) => Hurt(other);
}
