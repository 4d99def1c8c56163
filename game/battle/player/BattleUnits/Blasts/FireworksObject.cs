/*
 * Carries a firework from its launch to the end of its fire. ObjectFixedUpdate lifts the shell
 * until moveTimer runs out; then, or as soon as the shell meets an obstacle, Explode swaps the
 * shell's picture and collider for those of the fire. Units that enter the fire are gathered in
 * attackHitUnitList, and OnUnitAttack hits them. isExplosion tells the two phases apart in nearly
 * all of these steps. The fire is gone when its animation ends or its two seconds are over,
 * whichever comes first.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A shell that rises and bursts: after its time, or below a ceiling.</summary>
public class FireworksObject : BaseAttackObject
{
    /// <summary>Seconds in which its fire hurts at most.</summary>
    const float ExplositonTime = 2;

    public static readonly Vector2 Velocity = new(0, 4);

    /// <summary>The shell, and its pictures in turn.</summary>
    public EnlargementSpriteRenderer bulletRenderer;
    public List<Sprite> bulletSpriteList = [];

    public CircleCollider loopCircleCollider2D;

    /// <summary>Of the fire, on an object of its own.</summary>
    public CircleCollider explosionCircleCollider2D;

    readonly KeptSound firing = new();
    /// <summary>
    /// moveTimer runs only while the shell rises, explositonTime only while the fire burns.
    /// </summary>
    float damage, moveTimer, explositonTime;
    bool isExplosion;

    public override BattleUnitType BattleUnitType => BattleUnitType.Fireworks;
    public override Collider Collider2D => isExplosion ? explosionCircleCollider2D : loopCircleCollider2D;
    /// <summary>
    /// Has to agree with ObjectFixedUpdate, which moves the shell by Velocity and lets the fire
    /// stand still.
    /// </summary>
    public override Vector2 AttackVelocity => isExplosion ? Vector2.Zero : Velocity;

    /// <param name="range">How wide the fire is.</param>
    /// <param name="time">Seconds in which it rises.</param>
    public void SetStatus(Vector2 position, float damage, float range, float time)
    {
        (Position, this.damage, moveTimer) = (position, damage, time);
        SetDiameter(explosionCircleCollider2D, range);
        bulletRenderer.SwitchSprite(LocalClock, SpriteChangeSpan, bulletSpriteList);
    }

    public override void Initialize()
    {
        ShowShell(true);
        firing.Play(SeDefine.FireWorksFiring, Object, isLoop: false);
    }

    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        // The fire's collider is on another object than the shell's, so that object needs the
        // layer of this attack too.
        explosionCircleCollider2D.Object.Layer = GetLayer();
    }

    public override void ObjectFixedUpdate()
    {
        if (isExplosion)
        {
            explositonTime -= LocalDeltaTime;
            if (explositonTime <= 0)
                Destroy();
            // Burning ends the step here, so the fire neither moves nor touches moveTimer.
            return;
        }
        Position += Velocity * LocalDeltaTime;
        moveTimer -= LocalDeltaTime;
        if (moveTimer <= 0)
            Explode();
    }

    /// <summary>In the order in which they were touched.</summary>
    public override void OnUnitAttack()
    {
        for (int i = 0; i < attackHitUnitList.Count; i++)
            Hit(attackHitUnitList[i]);
        // Without this the same units would be hit again at the next call. Once the list is empty,
        // a unit has to be added anew.
        attackHitUnitList.Clear();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.Fire, 0);

    /// <summary>Fire can't be wiped out any more.</summary>
    public override bool Cancelout(CanceloutLevel canceloutLevel) => !isExplosion && base.Cancelout(canceloutLevel);

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        bulletRenderer.GrayAmount = grayScale;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (isExplosion, Position) = (false, Vector2.Zero);
        // Undoes Explode: the shell and its collider are on again and the fire's object is off, so
        // that the next flight doesn't begin with a burning circle.
        ShowShell(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
        {
            // The shell passes through units without a hit or a burst. This test is nested so that
            // a unit never gets as far as the obstacle test below.
            if (isExplosion)
                AddAttackHitUnitList(unit);
        }
        else if (IsObstacle(other))
            Explode();
    }

    void Explode()
    {
        // The timer and an obstacle can both lead here, and the fire itself may touch an obstacle.
        // A second run would start the two seconds and the animation afresh.
        if (isExplosion)
            return;
        (isExplosion, explositonTime) = (true, ExplositonTime);
        ShowShell(false);
        skeletonAnimation.Play("animation");
        firing.Stop();
        BattleUtility.I.Sound.PlaySe3D(SeDefine.FireWorksExplosion, Object);
    }

    /// <summary>Or else its fire.</summary>
    void ShowShell(bool isShown)
    {
        // The shell's collider is switched by itself, but the fire by its whole object, so picture
        // and collider never show both phases at once.
        bulletRenderer.Enabled = loopCircleCollider2D.Enabled = isShown;
        explosionCircleCollider2D.Object.IsActiveSelf = !isShown;
    }
}
