namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A thrown spike that lies on the ground until it is gone, and hurts whoever steps on it.</summary>
public class CaltropObject : BaseAttackObject
{
    /// <summary>In the last seconds it fades.</summary>
    const float DisappearTime = 0.5f;

    /// <summary>How far its middle lies above the ground.</summary>
    const float GroundDistance = 0.08f;

    /// <summary>A surface that looks up less is a wall.</summary>
    const float FloorNormal = 0.5f;

    /// <summary>Degrees for each unit that it flies sideways.</summary>
    const float Spin = 100;

    /// <summary>What hurts.</summary>
    public CircleCollider circleCollider2D;

    /// <summary>What touches the ground.</summary>
    public CircleCollider groundCollider;

    readonly HitUnitList ignoreEnemyList = new(0.5f);
    readonly List<ContactPoint> contacts = [];
    bool isGround;
    float damage, timer;
    Vector2 velocity;

    public override BattleUnitType BattleUnitType => BattleUnitType.Caltrop;
    public override Collider Collider2D => circleCollider2D;

    /// <param name="timer">Seconds of its life.</param>
    public void SetStatus(float damage, float timer, Vector2 position, Vector2 velocity) =>
        (this.damage, this.timer, Position, this.velocity) = (damage, timer, position, velocity);

    public override void ObjectFixedUpdate()
    {
        ignoreEnemyList.Update(LocalDeltaTime);
        if (!isGround)
            Fly();
        timer -= LocalDeltaTime;
        if (timer < DisappearTime)
            spriteRenderer.Color = Color.White.WithAlpha(Math.Max(timer / DisappearTime, 0));
        if (timer <= 0)
            Destroy();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (spriteRenderer.Object.LocalRotation, spriteRenderer.Color) = (0, Color.White);
        (isGround, damage, timer, velocity) = (false, 0, 0, Vector2.Zero);
        ignoreEnemyList.Clear();
    }

    protected virtual void OnUnitAttack(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit) && ignoreEnemyList.TryAdd(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnUnitAttack(unit);
    }

    void Fly()
    {
        groundCollider.GetContacts(contacts);
        var sum = Vector2.Zero;
        int count = 0;
        foreach (var contact in contacts)
        {
            if (Vector2.Dot(velocity, contact.Normal) > 0)
                continue;
            if (contact.Normal.Y > FloorNormal && Land(contact))
                return;
            sum += BattleUtility.Reflection(velocity, contact.Normal, 1);
            count++;
        }
        if (count > 0)
            velocity = sum / count;
        spriteRenderer.Object.LocalRotation += velocity.X * Spin * LocalDeltaTime;
        velocity.Y += BattleUtility.Gravity * LocalDeltaTime;
        Position += velocity * LocalDeltaTime;
    }

    bool Land(in ContactPoint floor)
    {
        if (!Physics.Raycast(Position, -floor.Normal, 1, 1 << floor.Other.Object.Layer, out var hit) || hit.Collider != floor.Other)
            return false;
        isGround = true;
        spriteRenderer.Object.LocalRotation = BattleUtility.GetAngle(hit.Normal) - 90;
        Position = floor.Other.ClosestPoint(Position) + hit.Normal * GroundDistance;
        return true;
    }
}
