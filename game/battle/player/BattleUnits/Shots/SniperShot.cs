/*
 * Runs a shot in two phases, told apart by isAttack. SetStatus starts the aim, and the fixed step
 * counts it down to Shoot, which turns the collider on. The trigger callbacks then hit whoever is
 * inside, and the next fixed step turns the collider off and begins the fade. The animations run
 * alongside: GoOn leads from each start to its loop, and the end of the last one destroys the
 * object.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Takes aim for a second and hits all that is under it then.</summary>
public class SniperShot : BaseAttackObject
{
    /// <summary>
    /// These must stay constants, since GoOn uses some of them as case labels, and must match the
    /// names in the animation data.
    /// </summary>
    public const string AimStartAnimationName = "Aim_Start", AimRoopAnimationName = "Aim_Roop";
    public const string ShootStartAnimationName = "Shoot_Start", ShootRoopAnimationName = "Shoot_Roop", ShootEndAnimationName = "Shoot_End";

    /// <summary>Seconds of aiming, and of the shot that fades.</summary>
    const float ShotTime = 1, FadeTime = 1;

    /// <summary>The crack comes with the flash.</summary>
    const float SoundDelay = 0.05f;

    public CircleCollider circleCollider2D;

    float damage, shotTimer, fadeTimer;
    bool isAttack;

    /// <summary>It has shot, or somebody has wiped it out before: the next one may take aim.</summary>
    public event Action? OnAttackCallback;

    public override BattleUnitType BattleUnitType => BattleUnitType.SniperShot;
    public override Collider Collider2D => circleCollider2D;

    /// <param name="effectiveRange">How wide its circle is.</param>
    public void SetStatus(float damage, Vector2 position, float effectiveRange)
    {
        (this.damage, Position, shotTimer) = (damage, position, ShotTime);
        SetDiameter(circleCollider2D, effectiveRange);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.SniperShotFocus, Object);
        SetAnimation(AimStartAnimationName, isLoop: false);
    }

    /// <summary>
    /// The collider stays off during the aim; otherwise units would be hit before the shot.
    /// </summary>
    public override void Initialize() => circleCollider2D.Enabled = false;

    public override void ObjectFixedUpdate()
    {
        if (isAttack)
        {
            // Shoot has left it on since the last step, long enough for the triggers to report who
            // is inside. Left on, it would also hit those who walk in during the fade.
            circleCollider2D.Enabled = false;
            fadeTimer -= LocalDeltaTime;
            // This is reached again in each step until the animation is over; SetAnimation ignores
            // the repeated calls.
            if (fadeTimer <= 0)
                SetAnimation(ShootEndAnimationName, isLoop: false);
            return;
        }
        shotTimer -= LocalDeltaTime;
        if (shotTimer <= 0)
            Shoot();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override bool Cancelout(CanceloutLevel canceloutLevel)
    {
        // After the shot the callback has already been raised by Shoot, so it isn't raised a
        // second time here.
        if (!isAttack)
            OnAttackCallback?.Invoke();
        return base.Cancelout(canceloutLevel);
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (isAttack, circleCollider2D.Enabled, Position) = (false, false, Vector2.Zero);
        // Whoever listened to this shot must not hear of the next one that uses the object.
        OnAttackCallback = null;
    }

    /// <summary>It has taken aim long enough.</summary>
    protected bool IsAttack => isAttack;

    protected virtual void OnHitUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = GoOn;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnHitUnit(unit);
    }

    void Shoot()
    {
        (isAttack, circleCollider2D.Enabled, fadeTimer) = (true, true, FadeTime);
        SetAnimation(ShootStartAnimationName, isLoop: false);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.SniperShotAttack, Object, SoundDelay);
        OnAttackCallback?.Invoke();
    }

    void SetAnimation(string animationName, bool isLoop)
    {
        // To play a motion again would start it from the beginning. The end motion, asked for in
        // each step, would then never complete, and the object would never be destroyed.
        if (skeletonAnimation.FirstItem?.Name != animationName)
            skeletonAnimation.Play(animationName, isLoop);
    }

    void GoOn(PlayingMotion ended)
    {
        // The loops have no case: they run until the fixed step puts another motion in their
        // place.
        switch (ended.Name)
        {
            case AimStartAnimationName: SetAnimation(AimRoopAnimationName, isLoop: true); break;
            case ShootStartAnimationName: SetAnimation(ShootRoopAnimationName, isLoop: true); break;
            case ShootEndAnimationName: Destroy(); break;
        }
    }
}
