/*
 * Casts one spell per interval at enemies in reach, as a small state machine. BeginAttack aims and
 * enters Attack, where AttackUpdate counts attackTimer down and MagicActivate picks the spell by
 * MagicType. AttackEnd closes each cast: it starts either the next interval or the cooldown.
 * Freeze differs, as it parks the book in None until the beam calls EndFreeze, and after the last
 * beam the book glides home through Back. Meteor and Thunder move targetPosition on after each
 * cast, while Freeze and DoubleBall keep the point chosen at the start.
 */
namespace Tessaron.Battle.Weapon;

using System.Numerics;
using System.Runtime.InteropServices;
using Tessaron.Battle.BattleUnit;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>A book that casts one of four spells, several times in a row, and goes through the enemies in reach.</summary>
public class Magic : AttackingWeapon
{
    /// <summary>Notices grounds in which it hangs.</summary>
    public Notice wallNotice;

    /// <summary>
    /// Enemies already aimed at in this attack. Entries may be null, since a failed search leaves
    /// targetEnemy null.
    /// </summary>
    readonly List<ISoldierUnit?> ignoreEnemyObjectList = [];

    /// <summary>Spells left.</summary>
    int attackCounter;

    float attackTimer, backTimer;
    Vector2 startPosition, targetPosition;

    /// <summary>Ends a beam that is still burning.</summary>
    Action? forcedTermination;

    public override WeaponType WeaponType => WeaponType.Magic;

    /// <summary>While its beam burns, the book stays where it is. In the ground it would wait there for ever.</summary>
    bool IsAway => MagicType == MagicType.Freeze && (weaponActionStateType == WeaponActionStateType.None || weaponActionStateType == WeaponActionStateType.Attack && !IsTouchingGround);

    public override void Clear()
    {
        forcedTermination?.Invoke();
        forcedTermination = null;
        (attackTimer, backTimer, attackCounter) = (0, 0, 0);
        startPosition = targetPosition = Vector2.Zero;
        ignoreEnemyObjectList.Clear();
        base.Clear();
    }

    public override void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList)
    {
        base.AttackObjectGenerateRequest(attackObjectList);
        Request(attackObjectList, ShotType, AttackCount);
    }

    protected virtual T? GetMagicObject<T>() where T : BaseAttackObject => BattleUtility.I.BattleUnit.GetBattleUnit<T>(SoldierUnit!, AttackerType.Enemy);

    /// <summary>Meteors and thunder don't leave from the book, so walls don't matter to them.</summary>
    protected override void OnCreated() => wallNotice.PutOnTriggerStay(other =>
    {
        if (MagicType is MagicType.Freeze or MagicType.DoubleBall)
            GroundCheck(other);
    });

    protected override void BeginAttack() => SetAttackMove();

    protected override void SetAttackMove()
    {
        attackCounter = AttackCount;
        targetPosition = AimAt(targetEnemy!);
        ChangeActionStateType(WeaponActionStateType.Attack);
    }

    protected override void AttackUpdate()
    {
        switch (weaponActionStateType)
        {
            case WeaponActionStateType.Attack:
                attackTimer -= LocalDeltaTime;
                // In a wall the timer runs on and only the cast is held back, so it comes in the
                // first step outside.
                if (attackTimer <= 0 && !IsTouchingGround)
                    MagicActivate();
                break;
            case WeaponActionStateType.Back:
                BackMove();
                break;
        }
    }

    protected override void EndStep()
    {
        // backTimer runs from BackTime to 0: 0.15 of 0.3 left gives 0.5, halfway home, and 0 gives
        // 1, the ring place itself. This comes before base.EndStep because Weapon.EndStep clears
        // IsTouchingGround, which IsAway reads.
        if (!IsAway)
            Position = BattleUtility.GetBetween(startPosition, GetWeaponPosition(), Math.Clamp(1 - backTimer / BackTime, 0, 1));
        base.EndStep();
    }

    void MagicActivate()
    {
        switch (MagicType)
        {
            case MagicType.Meteor:
                GenerateMeteorObject();
                break;
            case MagicType.Thunder:
                GenerateThunder();
                break;
            case MagicType.Freeze:
                GenerateFreeze();
                // No AttackEnd yet: EndFreeze calls it when the beam is over.
                return;
            case MagicType.DoubleBall:
                GenerateDoubleBall();
                break;
        }
        AttackEnd();
    }

    /// <summary>Thunder strikes at the feet.</summary>
    Vector2 AimAt(ISoldierUnit enemy) => MagicType == MagicType.Thunder ? new(enemy.Center.X, enemy.Collider.Bounds.Min.Y) : enemy.Center;

    void GenerateMeteorObject()
    {
        var meteor = GetMagicObject<MeteorObject>();
        meteor?.SetStatus(targetPosition, Damage, IsWallIgnore, Range, Attribute, AbilityManager, isChangeColor: false);
        // With nobody left, the next meteor is aimed Range away from this one in a random
        // direction, so a series wanders from point to point.
        if (!AimAtNext())
            targetPosition += BattleUtility.GetVector(Random.Range(0f, 360)) * Range;
    }

    void GenerateThunder()
    {
        var thunder = GetMagicObject<ThunderObject>();
        thunder?.SetStatus(targetPosition, Damage, Range, Attribute, AbilityManager, isChangeColor: false);
        if (AimAtNext())
            return;
        // With a Range of 3 the next bolt is aimed 3 to 6 to the left or right; Y stays as it was.
        float width = Range, way = Random.Range(width, 2 * width);
        targetPosition.X += Random.Range(0, 2) == 1 ? way : -way;
    }

    void GenerateFreeze()
    {
        // AttackUpdate has no case for None, so no further spell starts while the beam burns.
        weaponActionStateType = WeaponActionStateType.None;
        if (GetMagicObject<FreezeObject>() is not { } freeze)
        {
            // Without a beam nothing would call EndFreeze, and the book would stay in None.
            AttackEnd();
            return;
        }
        freeze.Position = Position;
        // Stored before SetStatus, so that an EndFreeze called from within it would not be
        // overwritten.
        forcedTermination = () => freeze.ForcedTermination(isCallback: false);
        freeze.SetStatus(targetPosition, Damage, Range, Attribute, AbilityManager, EndFreeze, isChangeColor: false);
    }

    void EndFreeze()
    {
        // Otherwise a later Clear would end a beam that is already over.
        forcedTermination = null;
        AttackEnd();
    }

    void GenerateDoubleBall()
    {
        if (GetMagicObject<DoubleBallObject>() is not { } ball)
            return;
        ball.Position = Position;
        // The way is stretched to at least MinimumDistance: a target 2 away counts as 4, which
        // with a MoveTime of 0.5 gives a speed of 8.
        ball.SetStatus(
            Volley.AtLeast(targetPosition - Position, MinimumDistance) / MoveTime, Damage, IsWallIgnore, Range, Attribute, AbilityManager, isChangeColor: false);
    }

    /// <summary>The next spell is for somebody who had none yet. False when there is nobody.</summary>
    bool AimAtNext()
    {
        // SearchEnemy replaces targetEnemy, so the old one has to be noted first.
        ignoreEnemyObjectList.Add(targetEnemy);
        if (SearchEnemy(OwnerCenter, CollectionsMarshal.AsSpan(ignoreEnemyObjectList)) is not { } next)
            return false;
        targetPosition = AimAt(next);
        return true;
    }

    /// <summary>One spell is cast.</summary>
    void AttackEnd()
    {
        attackCounter--;
        attackTimer = PlayerWeaponData?.Interval ?? 0;
        if (attackCounter > 0)
        {
            weaponActionStateType = WeaponActionStateType.Attack;
            return;
        }
        // The first spell of the next attack doesn't wait for an interval.
        attackTimer = 0;
        ignoreEnemyObjectList.Clear();
        waitTimer = CoolTime;
        if (MagicType == MagicType.Freeze)
        {
            (backTimer, startPosition) = (BackTime, Position);
            ChangeActionStateType(WeaponActionStateType.Back);
        }
        else
        {
            ChangeActionStateType(WeaponActionStateType.Wait);
        }
    }

    void BackMove()
    {
        // The cooldown set in AttackEnd already runs on the way home.
        ShortenWait();
        backTimer -= LocalDeltaTime;
        if (backTimer > 0)
            return;
        targetEnemy = null;
        ChangeActionStateType(WeaponActionStateType.Wait);
    }
}
