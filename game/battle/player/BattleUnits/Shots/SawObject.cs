/*
 * Moves a spinning disc that is thrown back by the ground layer and hits the same unit repeatedly,
 * with pauses between. Each fixed step ages the list of those hit lately, turns the velocity at a
 * wall, then moves and spins the disc and shortens its life. Touches go to AddAttackHitUnitList,
 * which passes on to the base class those whom the list lets through.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A blade that spins from wall to wall for a while.</summary>
public class SawObject : BaseAttackObject
{
    /// <summary>Degrees a second.</summary>
    const float Spin = 1080;

    public CircleCollider circleCollider2D;

    /// <summary>
    /// Enter and stay both report a touch; this list keeps a unit inside the disc from being
    /// entered for a hit each time.
    /// </summary>
    readonly HitUnitList ignoreUnitList = new(0.1f);
    readonly List<Hit> walls = [];
    Vector2 velocity;
    float damage, timer;

    public override BattleUnitType BattleUnitType => BattleUnitType.SawObject;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    /// <param name="effectiveRange">How wide it is.</param>
    /// <param name="timer">Seconds of its life.</param>
    public void SetStatus(Vector2 position, Vector2 velocity, float damage, float effectiveRange, float timer)
    {
        (Position, this.velocity, this.damage, this.timer) = (position, velocity, damage, timer);
        SetDiameter(circleCollider2D, effectiveRange);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.SawStart, Object);
    }

    public override void ObjectFixedUpdate()
    {
        float deltaTime = LocalDeltaTime;
        ignoreUnitList.Update(deltaTime);
        // Before the move, so that a disc that touches a wall already leaves it in this step.
        Bounce();
        Position += velocity * deltaTime;
        // This turns the picture alone; the flight follows the velocity. A step of 0.02 seconds
        // makes 21.6 degrees.
        Object.LocalRotation += Spin * deltaTime;
        timer -= deltaTime;
        if (timer <= 0)
            Destroy();
    }

    public override void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (ignoreUnitList.TryAdd(soldierUnit))
            base.AddAttackHitUnitList(soldierUnit);
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        // Otherwise a unit hit just before the end could be passed over in the next use. SetStatus
        // sets the other values again.
        ignoreUnitList.Clear();
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
    }

    /// <summary>In a corner the wall into which it moves the straightest throws it back.</summary>
    void Bounce()
    {
        // The velocity (3, -4) meets a floor with normal (0, 1) at -4 and a wall with normal (-1,
        // 0) at -3, so the floor wins and the velocity becomes (3, 4). If the disc still overlaps
        // the floor in the next step, the product is now 4, above zero, so it isn't thrown back
        // down.
        Physics.OverlapCircle(Position, circleCollider2D.Radius * Object.LocalScale.X, Layer.GroundLayerMask, walls);
        var (normal, into) = (Vector2.Zero, 0f);
        foreach (var wall in walls)
            if (Vector2.Dot(wall.Normal, velocity) is var speed && speed < into)
                (normal, into) = (wall.Normal, speed);
        if (into < 0)
            velocity = BattleUtility.Reflection(velocity, normal, 1);
    }
}
