/*
 * Hurts targets by touch while a timer runs down. SetStatus loads it, then each fixed step ages
 * the list of those hit lately, moves it through Fly and shortens its life. LieDown sets it on the
 * surface it is given. Hits don't wait for the step: the trigger callbacks go through Touch to
 * OnUnitAttack, which strikes at once.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A thrown spike that lies on the ground until it is gone, and hurts whoever steps on it.</summary>
public class CaltropObject : ThrownObject
{
    /// <summary>In the last seconds it fades.</summary>
    const float DisappearTime = 0.5f;

    /// <summary>How far its middle lies above the ground.</summary>
    const float GroundDistance = 0.08f;

    /// <summary>What hurts.</summary>
    public CircleCollider circleCollider2D;

    /// <summary>What touches the ground.</summary>
    public CircleCollider groundCollider;

    /// <summary>
    /// Touch comes from both enter and stay, so without this list whoever stands on the spike would
    /// be hit at each callback.
    /// </summary>
    readonly HitUnitList ignoreEnemyList = new(0.5f);
    float damage, timer;

    public override BattleUnitType BattleUnitType => BattleUnitType.Caltrop;
    public override Collider Collider2D => circleCollider2D;

    protected override Collider GroundCollider => groundCollider;
    protected override SceneObject Picture => spriteRenderer.Object;

    /// <param name="timer">Seconds of its life.</param>
    public void SetStatus(float damage, float timer, Vector2 position, Vector2 velocity) =>
        (this.damage, this.timer, Position, this.velocity) = (damage, timer, position, velocity);

    public override void ObjectFixedUpdate()
    {
        ignoreEnemyList.Update(LocalDeltaTime);
        Fly();
        timer -= LocalDeltaTime;
        // With 0.25 seconds left the alpha is 0.25 / 0.5 = 0.5. The last step can take the timer
        // below zero, where Max holds the alpha at 0.
        if (timer < DisappearTime)
            spriteRenderer.Color = Color.White.WithAlpha(Math.Max(timer / DisappearTime, 0));
        if (timer <= 0)
            Destroy();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        // The fade leaves the picture transparent and SetStatus doesn't touch the colour, so it
        // must be made white again here.
        base.ContentClear();
        (spriteRenderer.Color, damage, timer) = (Color.White, 0, 0);
        ignoreEnemyList.Clear();
    }

    protected virtual void OnUnitAttack(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit) && ignoreEnemyList.TryAdd(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void LieDown(Vector2 point, Vector2 normal)
    {
        // The normal of level ground points to 90 degrees, which leaves the picture unturned; on a
        // slope it leans with the ground.
        Picture.LocalRotation = BattleUtility.GetAngle(normal) - 90;
        Position = point + normal * GroundDistance;
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnUnitAttack(unit);
    }
}
