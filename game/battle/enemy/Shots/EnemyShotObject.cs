/*
 * Adds spin and an optional bounce to the flight of FlyingEnemyShotObject. SetStatus decides by
 * isBounding whether the collider is a trigger or solid. On contact, a touched unit goes on the
 * hit list, while anything tagged Ground makes Bounce mirror the velocity, which the next fixed
 * step then follows.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A rolling ball. Some bounce off the ground until their time is over.</summary>
public class EnemyShotObject : FlyingEnemyShotObject
{
    /// <summary>Degrees a second.</summary>
    const float Spin = 500;

    readonly List<ContactPoint> contacts = [];

    public override BattleUnitType BattleUnitType => BattleUnitType.EnemyShot;

    /// <param name="scale">From 1 to 3.</param>
    /// <param name="hitback">How hard it knocks back.</param>
    public void SetStatus(
        Vector2 velocity, float gravityAcceleration, float scale, float damage, float hitback, bool isWallIgnore, bool isDestroy, bool isBounding,
        float existenceTime, Attribute attribute)
    {
        (this.velocity, this.gravityAcceleration, Object.Rotation) = (velocity, gravityAcceleration, 0);
        SetStatus(scale, damage, hitback, isWallIgnore, isDestroy, existenceTime, attribute);
        // A trigger gives no contact points to bounce off, so a bounding shot must be solid.
        // Platforms are then ignored, so that it does not bounce off them.
        circleCollider2D.IsTrigger = !isBounding;
        if (isBounding && BattleUtility.I.Stage.PlatformCollider2D is { } platforms)
            circleCollider2D.Ignore(platforms);
    }

    protected override void ChangeSprite()
    {
        base.ChangeSprite();
        // Flying left it turns counterclockwise, as a rolling wheel would; 0.02 s gives 10
        // degrees.
        Object.Rotation += EnemyAttackSpeedDeltaTime * Spin * (velocity.X <= 0 ? 1 : -1);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (FindUnit(contact.Other) is { } unit)
            AddAttackHitUnitList(unit);
        else if (contact.Other.Object.Tag == "Ground")
            Bounce(contact);
    }

    void Bounce(Contact contact)
    {
        contact.GetPoints(contacts);
        if (contacts.Count == 0)
            return;
        // Surfaces touched at once count together: floor (0, 1) and wall (1, 0) give (1, 1), which
        // points out of the corner.
        var normal = Vector2.Zero;
        foreach (var point in contacts)
            normal += point.Normal;
        velocity = BattleUtility.Reflection(velocity, normal, 1);
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, contacts[0].Point);
    }
}
