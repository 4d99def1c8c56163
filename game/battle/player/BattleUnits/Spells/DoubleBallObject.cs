/*
 * Flies a turning box that widens in time with the drawing of the two balls. SetStatus sets scale,
 * width and animation; each fixed step then turns, widens and moves the box and ages the list of
 * those hit lately. Touches go through Touch, which either hands a unit to OnEnterUnit or lets a
 * wall burst the balls. When the drift has been drawn, the callback from OnCreated changes to the
 * loop.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Two balls that drift apart as they fly; whoever is between them is hit again and again.</summary>
public class DoubleBallObject : BaseAttackObject
{
    public const string AnimationNameMove = "Move", AnimationNameLoop = "Roop";

    /// <summary>How wide its drawing is, and its collider in the end.</summary>
    const float MaxWidth = 3, ColliderWidth = 3;

    /// <summary>Seconds until the balls are as far apart as they get.</summary>
    const float SpreadTime = 2;

    /// <summary>Degrees a second.</summary>
    const float AddRotationScale = 360;

    public BoxCollider boxCollider2D;

    /// <summary>
    /// Stay reports a touch over and over; this list sets the pause between two hits on the same
    /// unit.
    /// </summary>
    readonly HitUnitList ignoreEnemyList = new(0.5f);
    Vector2 velocity;
    float spreadStopWatch, damage;
    bool isWallIgnore, isChangeColor;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;

    public override BattleUnitType BattleUnitType => BattleUnitType.DoubleBall;
    public override Collider Collider2D => boxCollider2D;
    /// <summary>
    /// One step back along the flight, where it stood before its last move.
    /// </summary>
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    public void SetStatus(Vector2 velocity, Weapon magic) =>
        SetStatus(velocity, magic.Damage, magic.IsWallIgnore, magic.Range, magic.Attribute, magic.AbilityManager, isChangeColor: false);

    /// <summary>It must stand where the balls begin.</summary>
    /// <param name="range">How wide it gets.</param>
    public void SetStatus(Vector2 velocity, float damage, bool isWallIgnore, float range, Attribute attribute, AbilityManager abilityManager, bool isChangeColor)
    {
        (this.velocity, this.damage, this.isWallIgnore) = (velocity, damage, isWallIgnore);
        (this.attribute, this.abilityManager, this.isChangeColor) = (attribute, abilityManager, isChangeColor);
        // A range of 6 gives a scale of 2, and the full collider of 3 then measures 6 in the
        // world.
        Object.LocalScale = new(range / MaxWidth);
        // The balls start together. Without this the box would keep its earlier width until the
        // first fixed step.
        SetColliderWidth(0);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MagicDoubleBall, Object);
        // This must come before the speed is set, which reads the length of the motion begun here:
        // a drift drawn in 1 second plays at 1 / 2 = 0.5 of its speed.
        SetAnimation(AnimationNameMove, isLoop: false);
        // However long the drift was drawn, it takes as long as the collider's.
        skeletonAnimation.Player.Speed = skeletonAnimation.FirstItem!.Length / SpreadTime;
    }

    public override void ObjectFixedUpdate()
    {
        float deltaTime = LocalDeltaTime;
        Object.Rotation += AddRotationScale * deltaTime;
        spreadStopWatch += deltaTime;
        // After 1 second the width is 1 * 3 / 2 = 1.5; from 2 seconds on, Min holds it at 3. The
        // object's scale comes on top.
        SetColliderWidth(Math.Min(spreadStopWatch * ColliderWidth / SpreadTime, ColliderWidth));
        ignoreEnemyList.Update(deltaTime);
        Position += velocity * deltaTime;
        DestroyOutsideStage();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, attribute, abilityManager, 0);

    public override void ContentClear()
    {
        base.ContentClear();
        // The stopwatch goes back to 0 as well, since SetStatus doesn't reset it and the next pair
        // would start already spread.
        ignoreEnemyList.Clear();
        (isWallIgnore, spreadStopWatch, velocity, Position) = (false, 0, Vector2.Zero, Vector2.Zero);
    }

    protected virtual void SetAnimation(string animationName, bool isLoop) =>
        skeletonAnimation.Play(isChangeColor ? animationName + ColorName : animationName, isLoop);

    protected override void OnEnterUnit(ISoldierUnit soldierUnit)
    {
        // The target check comes first, so that units that can't be hit don't get into the list.
        if (IsTarget(soldierUnit) && ignoreEnemyList.TryAdd(soldierUnit))
            Hit(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = ended =>
        {
            // Only the end of the drift starts the loop; without this check a finished round of
            // the loop could start it afresh.
            if (!ended.IsLoop)
                SetAnimation(AnimationNameLoop, isLoop: true);
        };
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        // A collider that belongs to a unit is never tested as a wall. Level flight, with a Y of
        // 0, counts as rising.
        if (FindUnit(other) is { } unit)
            OnEnterUnit(unit);
        else if (BattleUtility.I.Stage.IsWall(other, isWallIgnore, isRising: velocity.Y >= 0))
            BurstAt(other);
    }

    /// <summary>
    /// Only the width changes; the height stays as the collider has it.
    /// </summary>
    void SetColliderWidth(float width) => boxCollider2D.Size = new(width, boxCollider2D.Size.Y);
}
