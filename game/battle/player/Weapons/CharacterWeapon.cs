/*
 * Flies one shot from SetStatus until onUseEnd hands it back. Initialize must run before
 * SetStatus, which reads the data and managers it stores. ObjectFixedUpdate waits out the delay
 * and then moves the shot, while the trigger callbacks gather touched enemies in attackHitUnitList
 * and deal with walls at once. The gathered enemies are hit together in OnEnemyAttack, after which
 * the shot turns to another enemy, flies on or ends. Each turn and each bounce lowers attackRate,
 * and with it the damage of later hits.
 */
namespace Tessaron.Battle.Weapon;

using System.Diagnostics;
using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Battle.Skill;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What flies from the hero's own hand. As skills say, it passes enemies, turns to the next one and bounces off walls.</summary>
public class CharacterWeapon : WeaponBase, IAttackerUnit
{
    const float RotationSpeed = -5000;

    public CircleCollider circleCollider2D;

    /// <summary>
    /// Enemies touched since the last common hit. While it is empty, the next touch queues a new
    /// call of OnEnemyAttack.
    /// </summary>
    readonly List<EnemyObject> attackHitUnitList = [];
    readonly Comparison<EnemyObject> nearestFirst;
    readonly Action attack;

    PlayerObject playerObject = null!;
    CharacterWeaponData row = null!;
    AbilityManager abilityManager = AbilityManager.NoneData;
    WeaponSkillManager selfSkillManager = null!;
    UnitSearch searchUnitLocalMethod = static (_, _, _, _) => null;
    Action<CharacterWeapon>? onUseEnd;

    int level, enemyIgnoreCount, continuousAttackCount, wallReflectionCount;
    float attackRate = 1, waitTimer;
    Vector2 velocity, startVelocity, lastTimePosition;

    public CharacterWeapon()
    {
        // Reads Position when the sort runs, so this one delegate serves the shot wherever it is.
        nearestFirst = (a, b) => Vector2.DistanceSquared(a.Center, Position).CompareTo(Vector2.DistanceSquared(b.Center, Position));
        attack = OnEnemyAttack;
    }

    public AttackerType AttackerType => AttackerType.Player;
    /// <summary>
    /// Where the last step began, not where the shot is now.
    /// </summary>
    public Vector2 AttackPosition => lastTimePosition;
    public override float LocalTimeScale => playerObject.LocalTimeScale;

    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public override bool IsAntiTimeStop => playerObject.IsAntiTimeStop;

    public int Level => Math.Min(row.MaxLevel, level);

    /// <summary>Asking uses special attacks, as <see cref="AbilityManager"/> tells.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Attack => playerObject.Attack * abilityManager.GetAttackRate() * abilityManager.GetMagikSkillAttributeRate(row.Attribute);

    /// <summary>Asking costs like <see cref="Attack"/>.</summary>
    [DebuggerBrowsable(DebuggerBrowsableState.Never)]
    public float Damage => Attack * attackRate;

    protected PlayerObject PlayerObject => playerObject;

    /// <summary>
    /// Level 1 has BaseMove, and each further level takes off GrowthMove: with 0.5 and 0.01, level
    /// 11 has 0.4. It only matters for turning to the next enemy, as the first velocity is handed
    /// to SetStatus.
    /// </summary>
    float MoveTime => row.BaseMove - row.GrowthMove * (Level - 1);

    public void Initialize(
        PlayerObject playerObject, CharacterWeaponData characterWeaponData, int level, AbilityManager abilityManager, Sprite? sprite,
        UnitSearch searchUnitLocalMethod, Action<CharacterWeapon> onUseEnd)
    {
        (this.playerObject, row, this.level, this.abilityManager) = (playerObject, characterWeaponData, level, abilityManager);
        (this.searchUnitLocalMethod, this.onUseEnd) = (searchUnitLocalMethod, onUseEnd);
        // Made once and kept if Initialize runs again. Its effects stay off until Firing lets the
        // shot go.
        selfSkillManager ??= new(abilityManager.SkillManager!, this) { IsIntactEffectEnabled = false, IsEffectEnabled = false };
        SetSprite(sprite);
    }

    public void SetSprite(Sprite? sprite) => spriteRenderer.Sprite = sprite;

    /// <param name="waitTimer">Seconds before it is seen and flies.</param>
    public void SetStatus(Vector2 position, Vector2 startVelocity, float waitTimer)
    {
        // Both are set, or the first wall check and bounce would measure from where the former
        // flight ended.
        Position = lastTimePosition = position;
        Object.LocalScale = new(abilityManager.GetWeaponSizeRate());
        Object.Rotation = BattleUtility.GetAngle(startVelocity);
        Object.Place.Jump();
        (this.startVelocity, this.waitTimer, attackRate) = (startVelocity, waitTimer, 1);
        // Data with EnemyIgnore takes the fixed count, whatever the skills say.
        enemyIgnoreCount = row.EnemyIgnore ? WeaponStatusEnemyIgnoreCount : abilityManager.GetEnemyIgnoreCount();
        wallReflectionCount = abilityManager.GetWallReflectionCount();
        continuousAttackCount = abilityManager.GetContinuousAttackCount();
        // Comes last, because it reads the position, scale, velocity and delay set above.
        Firing();
    }

    public void ObjectFixedUpdate()
    {
        if (waitTimer > 0)
        {
            waitTimer -= LocalDeltaTime;
            if (waitTimer > 0)
                return;
            // The delay ran out in this step, so the shot appears and already moves below.
            Firing();
        }
        if (row.IsRotate)
            Object.Rotation += RotationSpeed * LocalDeltaTime;
        lastTimePosition = Position;
        // Tested before the move: a shot that leaves the stage in this step ends in the next one.
        if (BattleUtility.I.Stage.IsContainsWorldCollider(Position))
            Position += velocity * LocalDeltaTime;
        else
            UseEnd();
    }

    /// <summary>Gathers whom it touches; all of one step are hit together.</summary>
    public virtual void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (soldierUnit is not EnemyObject { AttackerType: AttackerType.Enemy } enemy)
            return;
        // Only the first touch queues the attack; later ones join the list until it runs.
        if (attackHitUnitList.Count == 0)
            WaitForBattleUpdate.Update.Call(this, attack);
        attackHitUnitList.Add(enemy);
    }

    public override void ContentClear()
    {
        // A call of OnEnemyAttack that is still queued then finds nobody and does nothing.
        attackHitUnitList.Clear();
        selfSkillManager.IsEffectEnabled = false;
        // Only those in flight get their colours back with the hero.
        SetGrayScale(0);
        base.ContentClear();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Enemy")
        {
            if (BattleUtility.I.Component.GetSoldierUnit(other.MainObject()) is { } unit)
                AddAttackHitUnitList(unit);
        }
        else
        {
            TouchGround(other);
        }
    }

    /// <summary>The walls of a floor are one collider: it may still touch the first of them when it meets the next.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (other.Object.Tag != "Enemy")
            TouchGround(other);
    }

    protected override void OnDestroyed()
    {
        (searchUnitLocalMethod, onUseEnd) = (static (_, _, _, _) => null, null);
        // Still null if Initialize never ran.
        selfSkillManager?.Destroy();
    }

    /// <summary>It begins in the middle of a hero who may lean on a wall, and leaves that one.</summary>
    void TouchGround(Collider ground)
    {
        // Level flight counts as rising too.
        if (BattleUtility.I.Stage.IsWall(ground, row.WallIgnore, isRising: velocity.Y >= 0) && !IsLeaving(ground))
            MeetWall();
    }

    /// <summary>Seen from where its last step began: that may have taken it through a platform.</summary>
    bool IsLeaving(Collider ground)
    {
        // From outside, a nearest point ahead means that it flies into the ground: with that point
        // at (1, 0) from the last position, a velocity of (5, 0) meets the wall and (-5, 0) leaves
        // it. From inside it is the other way round, as an edge ahead is the way out. This also
        // keeps a shot that has just bounced from meeting the same wall again while they still
        // touch.
        bool isEdgeAhead = Vector2.Dot(ground.ClosestPoint(lastTimePosition) - lastTimePosition, velocity) >= 0;
        return ground.Contains(lastTimePosition) ? isEdgeAhead : !isEdgeAhead;
    }

    void Firing()
    {
        // Serves both calls: with time left the shot is hidden, can't touch anything and stands
        // still; without, it is shown and gets its velocity.
        bool isFired = waitTimer <= 0;
        spriteRenderer.Enabled = circleCollider2D.Enabled = selfSkillManager.IsEffectEnabled = isFired;
        velocity = isFired ? startVelocity : Vector2.Zero;
        if (isFired)
            BattleUtility.I.Effect.GetEffect(EffectType.CharacterAttackEffect, Position, Object.LocalScale.X);
    }

    void OnEnemyAttack()
    {
        if (attackHitUnitList.Count == 0)
            return;
        // The nearest is hit first, and is the one that the search for the next target leaves out.
        StableSort.Sort(attackHitUnitList, nearestFirst);
        var nearest = attackHitUnitList[0];
        // Must come before TurnToNext, which lowers attackRate for the hits after this one.
        HitAll();
        attackHitUnitList.Clear();
        if (TurnToNext(nearest))
            return;
        // With a count of 2 it passes on after two common hits and ends at the third. A turn to
        // another enemy uses none of this count.
        if (enemyIgnoreCount < 1)
            UseEnd();
        enemyIgnoreCount--;
    }

    void HitAll()
    {
        Burst();
        // Damage is worked out anew for each enemy, so special attacks are used once for each of
        // them.
        for (int i = 0; i < attackHitUnitList.Count; i++)
            attackHitUnitList[i].ReceiveAttack(playerObject.GetAttackRelay(this, AttackerType.Enemy, Damage, row.Attribute, abilityManager, 0));
    }

    bool TurnToNext(ISoldierUnit last)
    {
        if (continuousAttackCount < 1)
            return false;
        float distance = playerObject.Distance + abilityManager.GetAttackDistance();
        if (searchUnitLocalMethod(Position, distance, AttackerType.Enemy, [last]) is not { } next)
        {
            // Once nobody is found, it doesn't search again in this flight.
            continuousAttackCount = 0;
            return false;
        }
        continuousAttackCount--;
        // The losses multiply: at a rate of 0.2, two turns leave 0.64.
        attackRate *= 1 - ContinuousAttackDecreaseRate;
        velocity = CharacterWeaponManager.GetVelocity(next.Center - Position, abilityManager, MoveTime);
        if (!row.IsRotate)
            Object.Rotation = BattleUtility.GetAngle(velocity);
        return true;
    }

    void MeetWall()
    {
        if (wallReflectionCount > 0)
        {
            Reflection();
            return;
        }
        // Whom it has touched in this step is still hit.
        HitAll();
        UseEnd();
    }

    /// <summary>It loses its strength even where it finds no wall to bounce off.</summary>
    void Reflection()
    {
        wallReflectionCount--;
        attackRate *= 1 - WallReflectionDecreaseRate;
        var probes = WallProbes.OfCircle(circleCollider2D.Radius);
        // The last step's way is searched, as the shot may already be inside the wall.
        if (!probes.FindWall(Position, Position - lastTimePosition, Object.LocalScale.X, BattleUtility.GetAngle(velocity), out var wall))
            return;
        velocity = BattleUtility.Reflection(velocity, wall.Normal, 1);
        Object.Rotation = BattleUtility.GetAngle(velocity);
        BattleUtility.I.Effect.GetEffect(EffectType.WallReflectionEffect, wall.Point).Angle = BattleUtility.GetAngle(wall.Normal) - 90;
    }

    void Burst()
    {
        if (row.IsExplosion)
            BattleUtility.I.Effect.GetEffect(EffectType.WeaponExplosionEffect, Position);
    }

    void UseEnd()
    {
        // A shot may meet several ends in one step, such as a wall and its last enemy; only one in
        // use is handed back.
        if (IsUse)
            onUseEnd?.Invoke(this);
    }
}
