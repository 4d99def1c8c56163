namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A wisp that winds its way out from where it was lit, through walls and enemies.</summary>
public class OgreFireObject : BaseAttackObject
{
    /// <summary>Degrees and units a second.</summary>
    const float AddAngle = -200, AddDistance = 2;

    /// <summary>So far out it is gone.</summary>
    const float MaxDistance = 13;

    public CircleCollider circleCollider2D;

    Vector2 center, lastPosition;
    float angle, distance, damage, addAngleDirection;

    public override BattleUnitType BattleUnitType => BattleUnitType.OgreFire;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackPosition => lastPosition;

    /// <param name="angle">Where it begins, in degrees.</param>
    /// <param name="addAngleDirection">1 turns with the clock, -1 against it.</param>
    public void SetStatus(Vector2 position, float angle, float addAngleDirection, float damage)
    {
        Position = center = lastPosition = position;
        (this.angle, this.addAngleDirection, this.damage) = (angle, addAngleDirection, damage);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.OgreFire, Object);
    }

    public override void ObjectFixedUpdate()
    {
        lastPosition = Position;
        angle += LocalDeltaTime * AddAngle * addAngleDirection;
        distance += AddDistance * LocalDeltaTime;
        Position = center + BattleUtility.GetVector(angle) * distance;
        if (distance >= MaxDistance)
            Destroy();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.Fire, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        (angle, distance) = (0, 0);
    }

    protected virtual void OnAttackUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnAttackUnit(unit);
    }
}
