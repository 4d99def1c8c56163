/*
 * Takes a bomb from the throw through its fuse to the blast. Each ObjectFixedUpdate blinks, burns
 * the fuse and flies on, until the fuse reaches zero and Explode switches on the object that holds
 * the blast's collider. Units entering it are put on the hit list, and the next step switches the
 * collider off again. The animation plays to its end and then destroys the bomb. Rest restores the
 * state before the blast, for a new bomb as well as a cleared one.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A thrown bomb that blinks ever faster and explodes when its fuse has burned down, wherever it is by then.</summary>
public class TimeBombObject : ThrownObject
{
    /// <summary>The two pictures change in each tenth of what is left of the fuse.</summary>
    const float BlinkShare = 0.1f;

    public Sprite timeBomb1Sprite, timeBomb2Sprite;

    /// <summary>Of the blast, on an object of its own with its figure.</summary>
    public CircleCollider circleCollider2D;

    public BoxCollider groundCollider;

    /// <summary>
    /// explosionTimer is what is left of the fuse, spriteSwitchTimer what is left until the
    /// pictures change.
    /// </summary>
    float effectiveRange, damage, explosionTimer, spriteSwitchTimer;
    bool isExplosion;

    public override BattleUnitType BattleUnitType => BattleUnitType.TimeBombObject;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackVelocity => isExplosion ? Vector2.Zero : base.AttackVelocity;

    protected override Collider GroundCollider => groundCollider;
    protected override SceneObject Picture => spriteRenderer.Object;

    /// <param name="effectiveRange">How wide the blast is.</param>
    /// <param name="explosionTimer">Seconds of the fuse.</param>
    public void SetStatus(float damage, Vector2 position, Vector2 velocity, float effectiveRange, float explosionTimer)
    {
        (this.damage, Position, this.velocity, this.effectiveRange) = (damage, position, velocity, effectiveRange);
        (this.explosionTimer, spriteSwitchTimer) = (explosionTimer, explosionTimer * BlinkShare);
        SetDiameter(circleCollider2D, effectiveRange);
        spriteRenderer.Sprite = timeBomb1Sprite;
    }

    public override void ObjectFixedUpdate()
    {
        if (isExplosion)
        {
            // Only the collider goes off. Its object has to stay active, since the blast's figure
            // is on it and is still playing.
            circleCollider2D.Enabled = false;
            return;
        }
        Blink();
        explosionTimer -= LocalDeltaTime;
        // In the step in which the fuse ends the bomb doesn't fly any more, so it explodes where
        // the step before left it.
        if (explosionTimer <= 0)
            Explode();
        else
            Fly();
    }

    /// <summary>
    /// The push falls from the radius to 0: with an effectiveRange of 6, a unit 1 away gets 3 - 1 =
    /// 2, and one 3 or more away gets none.
    /// </summary>
    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) =>
        GetAttackRelay(damage, Attribute.None, Math.Max(effectiveRange * 0.5f - Vector2.Distance(soldierUnit.Center, Position), 0));

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        spriteRenderer.Clear();
        Rest();
    }

    protected override void LieDown(Vector2 point, Vector2 normal)
    {
        // On the side that is lowest.
        int quarters = BattleUtility.Round(Picture.Rotation / 90);
        // Keeps the nearest quarter turn and tilts it with the floor. A picture turned by 100
        // degrees has 1 quarter; on a floor whose normal is at 90 degrees it ends at 90 + 90 - 90
        // = 90.
        Picture.Rotation = BattleUtility.GetAngle(normal) + quarters * 90 - 90;
        var size = groundCollider.Size * groundCollider.Object.Place.Scale;
        // Lifts the middle off the floor by half of the side that now stands upright. A box 2 wide
        // and 1 high is lifted by 0.5 for an even number of quarters and by 1 for an odd one. A
        // count of -1 leaves the remainder -1, which also counts as odd. The normal must have
        // length 1.
        Position = point + normal * ((quarters % 2 == 0 ? size.Y : size.X) / 2);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ => Destroy();
        Rest();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // Units that touch the bomb before the blast are ignored.
        if (isExplosion && FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
    }

    void Blink()
    {
        spriteSwitchTimer -= LocalDeltaTime;
        if (spriteSwitchTimer > 0)
            return;
        spriteRenderer.Sprite = spriteRenderer.Sprite == timeBomb1Sprite ? timeBomb2Sprite : timeBomb1Sprite;
        // Taken from the fuse as it is now, so the changes come closer together: with 3 seconds
        // left the next comes after 0.3, with 1 second left after 0.1.
        spriteSwitchTimer = explosionTimer * BlinkShare;
    }

    /// <summary>The blast hurts in this step only.</summary>
    void Explode()
    {
        isExplosion = circleCollider2D.Object.IsActiveSelf = true;
        spriteRenderer.Enabled = false;
        skeletonAnimation.Play("animation");
        BattleUtility.I.Sound.PlaySe3D(SeDefine.BombSound, Object);
    }

    void Rest()
    {
        isExplosion = circleCollider2D.Object.IsActiveSelf = false;
        // The collider was switched off after the blast. It is on again here, though its object is
        // not active, so that Explode need only activate the object.
        spriteRenderer.Enabled = circleCollider2D.Enabled = true;
    }
}
