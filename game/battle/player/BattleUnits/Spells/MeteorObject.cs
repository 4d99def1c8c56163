/*
 * Carries an attack through two phases split by isExplosion: a straight fall with the loop
 * collider, then a standing blast with the explosion collider. SetSoldierUnit must be called
 * before SetStatus, and SetStatus before the first step. A wall sets off Explode straight from
 * OnTriggerEnter, while a touched unit does so through OnUnitAttack. ObjectFixedUpdate then closes
 * the blast's collider after a short time, but the object lives on until the burst animation has
 * ended.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Falls on a point within a second and bursts on what it meets.</summary>
public class MeteorObject : BaseAttackObject
{
    public const string AnimationNameLoop = "Roop", AnimationNameMove = "Move";

    /// <summary>How far beside and above the point it appears; it flies as far in a second.</summary>
    const float AttackOffset = 6.5f;

    const float FadeTime = 0.5f;

    public Body rigidbody2d;
    public CircleCollider loopCircleCollider2D, explosionCircleCollider2D;

    float fadeTimer, damage;
    bool isExplosionCollider, isExplosion, isWallIgnore, isChangeColor;
    Vector2 velocity;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;

    public override BattleUnitType BattleUnitType => BattleUnitType.Meteor;
    public override Collider Collider2D => loopCircleCollider2D;

    /// <summary>Of the blast.</summary>
    public CircleCollider CircleCollider2D => explosionCircleCollider2D;

    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    public void SetStatus(Vector2 targetPosition, Weapon magic) =>
        SetStatus(targetPosition, magic.Damage, magic.IsWallIgnore, magic.Range, magic.Attribute, magic.AbilityManager, isChangeColor: false);

    /// <param name="range">How wide the blast is.</param>
    public void SetStatus(Vector2 targetPosition, float damage, bool isWallIgnore, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor)
    {
        (this.damage, this.isWallIgnore, this.attribute) = (damage, isWallIgnore, attribute);
        (this.abilityManager, this.isChangeColor) = (abilityManager, isChangeColor);
        // Reads the owner's place, so the owner must be set by now. A target straight above or
        // below counts as right.
        float direction = targetPosition.X >= SoldierUnit!.Center.X ? 1 : -1;
        // Scales the whole object so that the blast is as wide as range: range 3 with a radius of
        // 0.5 gives 3. The sign of direction mirrors the picture.
        float scale = range / (2 * explosionCircleCollider2D.Radius);
        Object.LocalScale = new(direction * scale, scale);
        velocity = new(AttackOffset * direction, -AttackOffset);
        // One second of flight back from the target: for a target at (10, 0) to the right it
        // starts at (3.5, 6.5).
        Position = targetPosition - velocity;
        explosionCircleCollider2D.Enabled = false;
        SetAnimation(AnimationNameLoop, isLoop: true);
        // Set before ShowFade, which then gives an alpha of 0, so it appears out of nothing.
        fadeTimer = FadeTime;
        ShowFade();
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MagicMeteor, Object);
    }

    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        // The blast's collider sits on an object of its own, which needs the layer as well.
        explosionCircleCollider2D.Object.Layer = GetLayer();
    }

    public override void ObjectFixedUpdate()
    {
        if (fadeTimer > 0)
        {
            fadeTimer -= LocalDeltaTime;
            ShowFade();
        }
        // The first step after Explode only clears the flag, and the next one switches the
        // collider off. The blast thus stays open from one step to the next, long enough for its
        // touches to be reported.
        if (isExplosionCollider)
            isExplosionCollider = false;
        else if (explosionCircleCollider2D.Enabled)
        {
            explosionCircleCollider2D.Enabled = rigidbody2d.IsSimulated = false;
            return;
        }
        Position += velocity * LocalDeltaTime;
        var stage = BattleUtility.I.Stage;
        // Gone once it is below the stage and not inside a world collider there.
        if (Position.Y < stage.NormalCollider2D.Bounds.Min.Y && !stage.IsContainsWorldCollider(Position))
            Destroy();
    }

    /// <summary>Whoever is touched in its fall only sets it off.</summary>
    public override void OnUnitAttack()
    {
        if (attackHitUnitList.Count == 0)
            return;
        if (isExplosion)
        {
            base.OnUnitAttack();
            return;
        }
        // Those touched in the fall are dropped from the list, so they are hurt only if the blast
        // touches them too.
        attackHitUnitList.Clear();
        Explode();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, attribute, abilityManager, 0);

    /// <summary>
    /// Once it has burst it can't be cancelled any more.
    /// </summary>
    public override bool Cancelout(CanceloutLevel canceloutLevel) => !isExplosion && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        // The explosion collider comes back enabled as well; SetStatus switches it off, or else
        // the first step would take it for a spent blast and stop the body.
        rigidbody2d.IsSimulated = loopCircleCollider2D.Enabled = explosionCircleCollider2D.Enabled = true;
        isExplosion = isExplosionCollider = isWallIgnore = false;
        Position = velocity = Vector2.Zero;
    }

    protected bool IsExplosion => isExplosion;

    protected virtual void SetAnimation(string animationName, bool isLoop) =>
        skeletonAnimation.Play(isChangeColor ? animationName + ColorName : animationName, isLoop);

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = ended =>
        {
            // The falling animation loops and is passed over here; the burst is played once and
            // ends the object.
            if (!ended.IsLoop)
                Destroy();
        };
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // Units are only noted here and dealt with in OnUnitAttack, whereas a wall sets off the
        // blast at once.
        if (FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
        else if (BattleUtility.I.Stage.IsWall(other, isWallIgnore, isRising: velocity.Y >= 0))
            Explode();
    }

    void Explode()
    {
        // The blast can touch walls too, and mustn't start over because of them.
        if (isExplosion)
            return;
        isExplosion = isExplosionCollider = true;
        velocity = Vector2.Zero;
        loopCircleCollider2D.Enabled = false;
        explosionCircleCollider2D.Enabled = true;
        SetAnimation(AnimationNameMove, isLoop: false);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MagicMeteorImpact, Object);
    }

    /// <summary>
    /// Alpha goes from 0 to 1 in FadeTime: 0.25 seconds left gives 0.5. The timer may end below
    /// zero, hence the upper limit.
    /// </summary>
    void ShowFade() => skeletonAnimation.MeshRenderer.Color = Color.White.WithAlpha(Math.Min(1 - fadeTimer / FadeTime, 1));
}
