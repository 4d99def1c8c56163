namespace Tessaron.Battle.Gimmick;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hazard that hurts the hero who touches it. Some turn about their place.</summary>
public abstract class HurtingGimmick : GimmickObject, IAttackerUnit
{
    public float damage = 10;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed;

    /// <summary>What turns grey while time stands still.</summary>
    public List<EnlargementRenderer> spriteRenderer = [];

    public AttackerType AttackerType => AttackerType.Gimmick;
    public virtual Vector2 AttackPosition => Position;

    public virtual void SetStatus(SetGimmickData gimmickData)
    {
        Position = new(gimmickData.PosX, gimmickData.PosY);
        Object.Rotation = gimmickData.RotateZ;
    }

    public override void ObjectFixedUpdate()
    {
        if (rotationSpeed != 0)
            Object.LocalRotation += rotationSpeed * LocalDeltaTime;
    }

    public override void SetGray(float grayAmount)
    {
        foreach (var renderer in spriteRenderer)
            renderer.GrayAmount = grayAmount;
    }

    /// <summary>Whether it lands is up to the hero.</summary>
    protected void Hurt(Collider touched, float force = 0)
    {
        if (touched.Object.Tag == "Player" && BattleUtility.I.Component.GetSoldierUnit(touched.MainObject()) is { } unit)
            unit.ReceiveAttack(new(this, AttackerType.Player, damage * RateAttack, Attribute.None, abilityManager: null, force));
    }
}
