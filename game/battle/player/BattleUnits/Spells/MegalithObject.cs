/*
 * Moves a circle by its own arithmetic and reads the contacts of a second collider to tell floor
 * from wall. SetStatus gives place, speed and lifetime; each ObjectFixedUpdate then sweeps away
 * hostile attacks, looks for a reason to break, and only then rolls on. lastDeltaVelocity carries
 * the last movement into the next step, where the depth of the contacts is judged against it. Once
 * StartDestroyAnimation has set isDestroy, further steps do nothing, and the end of the animation
 * destroys the boulder.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A boulder that rolls over land, enemies and their shots until a wall stops it.</summary>
public class MegalithObject : BaseAttackObject
{
    const float MoveSpeed = 2, EndTime = 10;

    /// <summary>It breaks where it hasn't got away from in so many steps.</summary>
    const int PositionLogCount = 60;
    const float StuckDistance = 0.05f;

    /// <summary>How much deeper than it moved it may have sunk into the ground: more is an edge.</summary>
    const float AdjustValue = 0.02f;

    /// <summary>A surface that looks up less is a wall.</summary>
    const float FloorNormal = 0.5f;

    /// <summary>What is left of its fall when it bounces.</summary>
    const float Bounciness = 0.3f;

    public CircleCollider circleCollider2D;

    /// <summary>Feels the ground on which it rolls.</summary>
    public CircleCollider groundCheckCollider2D;

    readonly List<ContactPoint> contacts = [];
    readonly Queue<Vector2> positionList = new(PositionLogCount);
    readonly KeptSound rolling = new();
    readonly Predicate<BaseAttackObject> isOverrun;
    bool isGround, isDestroy, isBroken;
    Vector2 velocity, lastDeltaVelocity;
    float damage, endTimer;

    public MegalithObject() => isOverrun = IsOverrun;

    public override BattleUnitType BattleUnitType => BattleUnitType.MegalithObject;
    public override Collider Collider2D => circleCollider2D;
    public override Vector2 AttackPosition => Position - velocity * LocalDeltaTime;
    public override Vector2 AttackVelocity => velocity;

    float Range => circleCollider2D.Radius * Object.LocalScale.X;

    /// <param name="position">The middle of the one before whom it begins to roll.</param>
    /// <param name="effectiveRange">How wide it is.</param>
    public void SetStatus(Vector2 position, float direction, float damage, float effectiveRange)
    {
        this.damage = damage;
        // The size must be set before Range is read below. With Range 1 and side 1 the middle
        // starts 1.5 ahead and 0.9 up, so the near edge is 0.5 ahead of the given position and the
        // lowest point 0.1 beneath it.
        SetDiameter(circleCollider2D, effectiveRange);
        float side = direction >= 0 ? 1 : -1;
        Position = position + new Vector2(side * (Range + 0.5f), Range - 0.1f);
        velocity = new(MoveSpeed * side, 0);
        // The first step has no earlier movement to judge contacts by, so the coming one is used.
        lastDeltaVelocity = velocity * LocalDeltaTime;
        endTimer = EndTime;
        skeletonAnimation.Play("Stop", isLoop: true);
        rolling.Play(SeDefine.MegalithMove, Object, isLoop: true);
    }

    public override void ObjectFixedUpdate()
    {
        if (isDestroy)
            return;
        groundCheckCollider2D.GetContacts(contacts);
        // Gimmicks neither stop it nor carry it.
        contacts.RemoveAll(static contact => contact.Other.Object.Layer == Layer.GetLayerID(Layer.Gimmick));
        // IsOverrun sets this as a side effect of the sweep below, so it must be cleared before
        // the sweep and read after it.
        isBroken = false;
        BattleUtility.I.BattleUnit.DestroyTermsObject(isOverrun, CanceloutLevel.HoldBack);
        endTimer -= LocalDeltaTime;
        if (isBroken || MeetsWall() || endTimer <= 0)
        {
            StartDestroyAnimation();
            return;
        }
        Roll();
        if (IsStuck())
            StartDestroyAnimation();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 1);

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (isGround, isDestroy, velocity, Object.Rotation) = (false, false, Vector2.Zero, 0);
        circleCollider2D.Enabled = groundCheckCollider2D.Enabled = true;
        positionList.Clear();
        rolling.Stop();
    }

    /// <summary>Whether the two break each other.</summary>
    protected virtual bool MegalithObjectCollisionDestroyTerms(MegalithObject megalithObject) =>
        BattleDefine.IsAttacker(TargetAttacker, megalithObject.AttackerType) && IsAgainst(megalithObject);

    /// <summary>Whether it rolls over this attack.</summary>
    protected virtual bool EnemyAttackObjectDestroyTerms(BaseAttackObject baseAttackObject) =>
        BattleDefine.IsAttacker(baseAttackObject.TargetAttacker, AttackerType) && IsAgainst(baseAttackObject) && baseAttackObject.Collider2D.IsRunning
        && baseAttackObject is not FreezeObject && baseAttackObject.BattleUnitType != BattleUnitType.EnemyLaser;

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = _ =>
        {
            // The rolling animation shares this callback, so only the end of the breaking one may
            // destroy it.
            if (isDestroy)
                Destroy();
        };
    }

    protected override void OnFrame() => rolling.PauseWithBattle();

    bool IsOverrun(BaseAttackObject other)
    {
        if (Vector2.Distance(other.Collider2D.ClosestPoint(Position), Position) > Range)
            return false;
        if (other is not MegalithObject megalith)
            return EnemyAttackObjectDestroyTerms(other);
        // Gathered with |= so that a later boulder in the same sweep can't undo an earlier one's
        // verdict. Returning false keeps the sweep from taking the other boulder; this one breaks
        // once the sweep is over.
        isBroken |= MegalithObjectCollisionDestroyTerms(megalith);
        return false;
    }

    bool MeetsWall()
    {
        foreach (var contact in contacts)
        {
            if (BattleUtility.I.Stage.GetTileType(contact.Other) is not (TileType.Normal or TileType.NotIgnore))
                continue;
            // A normal 60 degrees off the vertical has a Y of 0.5, so ground that steep or steeper
            // stops it.
            if (contact.Normal.Y <= FloorNormal)
                return true;
            // Moving into a floor but lying too deep in it means it ran against an edge. On flat
            // ground, after falling 0.05, an overlap of 0.06 is fine because 0.05 > 0.04, but 0.2
            // breaks it because 0.05 is less than 0.18.
            if (Vector2.Dot(lastDeltaVelocity, contact.Normal) <= 0 && !Carries(contact))
                return true;
        }
        return false;
    }

    /// <summary>Whether it sank into the ground no deeper than it moved.</summary>
    bool Carries(in ContactPoint contact) => Vector2.Dot(-lastDeltaVelocity, contact.Normal) > Overlap(contact) - AdjustValue;

    /// <summary>
    /// Depth along the normal: with Range 1 and the middle 0.95 away from the contact point in that
    /// direction, it is 0.05. A negative result is a gap.
    /// </summary>
    float Overlap(in ContactPoint contact) => Range - Vector2.Dot(Position - contact.Point, contact.Normal);

    void Roll()
    {
        var sum = Vector2.Zero;
        int count = 0;
        float push = 0;
        foreach (var contact in contacts)
            if (contact.Normal.Y > FloorNormal && Carries(contact))
            {
                // The deepest contact alone sets the lift; adding the overlaps up would raise it
                // too far where several contacts share the same ground.
                push = Math.Max(push, Overlap(contact));
                // isGround still holds the last step's answer here: if it was rolling it slides
                // on, otherwise it has just landed and bounces.
                sum += isGround ? SlideAlong(contact.Normal) : BattleUtility.Reflection(velocity, contact.Normal, Bounciness);
                count++;
            }
        isGround = count > 0;
        if (isGround)
        {
            velocity = sum / count;
            // Slow rises are cut off so that the bouncing comes to an end; the gravity added next
            // presses it down again.
            if (velocity.Y < 0.5f)
                velocity.Y = 0;
        }
        velocity.Y += LocalDeltaTime * BattleUtility.Gravity;
        lastDeltaVelocity = velocity * LocalDeltaTime;
        Position += new Vector2(0, push) + lastDeltaVelocity;
        // One full turn for each circumference travelled: with Range 0.5, moving 1 to the right
        // turns it by about -115 degrees.
        Object.Rotation += lastDeltaVelocity.X * -360 / (2 * Range * MathF.PI);
    }

    /// <summary>Slopes make it faster or slower.</summary>
    Vector2 SlideAlong(Vector2 normal)
    {
        // Tilt is 0 on flat ground and positive where the ground falls away to the right. At 30
        // degrees, half the pull goes into X and about 0.87 of it into Y.
        float tilt = 90 - BattleUtility.GetAngle(normal), pull = LocalDeltaTime * -BattleUtility.Gravity;
        var (along, up) = (MathF.Abs(BattleUtility.GetVector(tilt).Y), BattleUtility.GetVector(tilt).X);
        return new(velocity.X + pull * along * MathF.Sign(tilt), pull * up);
    }

    bool IsStuck()
    {
        // Only a full log can tell, so the first 60 steps never report it. The logged places must
        // all lie near the present one, so rocking to and fro further than StuckDistance doesn't
        // count.
        bool isStuck = positionList.Count == PositionLogCount;
        foreach (var position in positionList)
            isStuck &= Vector2.Distance(position, Position) <= StuckDistance;
        if (positionList.Count == PositionLogCount)
            positionList.Dequeue();
        positionList.Enqueue(Position);
        return isStuck;
    }

    void StartDestroyAnimation()
    {
        isDestroy = true;
        Object.Rotation = 0;
        circleCollider2D.Enabled = groundCheckCollider2D.Enabled = false;
        // Whatever the names say, "Move" is played for breaking and "Stop" for rolling.
        skeletonAnimation.Play("Move");
        rolling.Stop();
        // The crash is heard only with ground right beneath it; breaking in the air is silent.
        if (Physics.Raycast(Position, -Vector2.UnitY, Range + 2 * Physics.ContactOffset, Layer.GroundPlatformLayerMask, out _))
            BattleUtility.I.Sound.PlaySe3D(SeDefine.MegalithBreak, Object);
    }
}
