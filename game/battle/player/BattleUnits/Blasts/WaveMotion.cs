/*
 * Sends out a single wave from a point. SetStatus sizes the circle, starts the picture, arranges
 * for the collider to be switched off by EndTouching, and at once has the attacks destroyed that
 * AttackObjectDestroyTerms picks. Units touched by the collider get their damage and push from
 * GetAttackRelay. The picture outlasts the touching, and its end destroys the wave.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A wave around its owner that pushes everybody away and wipes out what flies at the player.</summary>
public class WaveMotion : BaseAttackObject
{
    const float MaxForce = 3;

    public CircleCollider circleCollider;

    /// <summary>
    /// Made once in the constructor and used again by each SetStatus. As the method behind it is
    /// virtual, a subclass's override is what gets called.
    /// </summary>
    readonly Predicate<BaseAttackObject> isWipedOut;
    readonly Action endTouching;
    float damage, effectiveRange;

    public WaveMotion() => (isWipedOut, endTouching) = (AttackObjectDestroyTerms, EndTouching);

    public override BattleUnitType BattleUnitType => BattleUnitType.WaveMotion;
    public override Collider Collider2D => circleCollider;

    /// <param name="effectiveRange">How wide it is.</param>
    public void SetStatus(float damage, Vector2 position, float effectiveRange)
    {
        (this.damage, Position, this.effectiveRange) = (damage, position, effectiveRange);
        SetDiameter(circleCollider, effectiveRange);
        skeletonAnimation.Play("animation");
        BattleUtility.I.Sound.PlaySe3D(SeDefine.WaveMotion, Object);
        WaitForBattleUpdate.Update.Call(this, endTouching);
        // Has to come after Position and effectiveRange are set, because the predicate measures
        // from them.
        BattleUtility.I.BattleUnit.DestroyTermsObject(isWipedOut, CanceloutLevel.Almighty);
    }

    /// <summary>
    /// The push reaches 0 only beyond the rim. With an effectiveRange of 6 the sum starts from 4: a
    /// unit 0.5 away would get 3.5 and is held to 3, one 2 away gets 2, and one at the rim, 3 away,
    /// still gets 1.
    /// </summary>
    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) =>
        GetAttackRelay(damage, Attribute.None, Math.Clamp(2 * effectiveRange / 3 - Vector2.Distance(soldierUnit.Center, Position), 0, MaxForce));

    public override bool Cancelout(CanceloutLevel canceloutLevel) => false;

    /// <summary>
    /// The collider has to be switched on again, since EndTouching left it off.
    /// </summary>
    public override void ContentClear()
    {
        base.ContentClear();
        (circleCollider.Enabled, Position, damage) = (true, Vector2.Zero, 0);
    }

    /// <summary>Whether it wipes out this attack.</summary>
    protected virtual bool AttackObjectDestroyTerms(BaseAttackObject baseAttackObject) =>
        BattleDefine.IsAttacker(baseAttackObject.TargetAttacker, AttackerType.Player) && IsAgainst(baseAttackObject) && baseAttackObject.Collider2D.IsRunning
        && Vector2.Distance(baseAttackObject.Collider2D.ClosestPoint(Position), Position) <= effectiveRange * 0.5f;

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }

    void EndTouching() => circleCollider.Enabled = false;
}
