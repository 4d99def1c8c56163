/*
 * Runs a hazard through three stages, told apart by dropTimer and isHit: hanging, falling and
 * shattering. SetStatus must come first, since it places the needle and sets the countdown that
 * ObjectFixedUpdate runs down. OnUnitAttack turns the fall into shattering, and the end of that
 * animation destroys the object, unless it has already dropped out of the stage.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Hangs from the top of the stage for a while, falls and shatters on whomever it meets.</summary>
public class IceNeedleObject : BaseAttackObject
{
    public BoxCollider boxCollider2D;

    bool isHit;
    float damage, dropTimer;
    Vector2 velocity;

    public override BattleUnitType BattleUnitType => BattleUnitType.IceNeedleObject;
    public override Collider Collider2D => boxCollider2D;
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    float HalfHeight => boxCollider2D.Size.Y * 0.5f;

    static Bounds StageBounds => BattleUtility.I.Stage.NormalCollider2D.Bounds;

    /// <param name="side">Where it hangs, from left to right.</param>
    /// <param name="dropTimer">Seconds before it falls.</param>
    public void SetStatus(float damage, float side, float dropTimer)
    {
        (this.damage, this.dropTimer) = (damage, dropTimer);
        // Its upper edge lies flush with the top of the stage: with Max.Y 5 and a box 1 high, the
        // middle hangs at 4.5.
        Position = new(side, StageBounds.Max.Y - HalfHeight);
    }

    public override void ObjectFixedUpdate()
    {
        // Remembered before the countdown so that the sound plays only in the step in which the
        // timer runs out; that same step already begins the fall.
        bool wasHanging = dropTimer > 0;
        dropTimer -= LocalDeltaTime;
        if (dropTimer > 0 || isHit)
            return;
        if (wasHanging)
            BattleUtility.I.Sound.PlaySe3D(SeDefine.IceNeedle, Object);
        velocity.Y += LocalDeltaTime * BattleUtility.Gravity;
        Position += velocity * LocalDeltaTime;
        if (Position.Y < StageBounds.Min.Y - HalfHeight)
            Destroy();
    }

    /// <summary>It still hurts while it shatters.</summary>
    public override void OnUnitAttack()
    {
        if (attackHitUnitList.Count == 0)
            return;
        base.OnUnitAttack();
        // Later hits still go through the base call above, but mustn't start the animation again,
        // as that would put off its end and with it Destroy.
        if (isHit)
            return;
        isHit = true;
        ShowNeedle(false);
        skeletonAnimation.Play("animation");
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.Water, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (isHit, velocity) = (false, Vector2.Zero);
        ShowNeedle(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
        ShowNeedle(true);
    }

    /// <summary>Or else its splinters.</summary>
    void ShowNeedle(bool isShown) => (spriteRenderer.Enabled, skeletonAnimation.Object.IsActiveSelf) = (isShown, !isShown);
}
