namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Waits on the ring, takes aim at the nearest enemy and attacks when it is its turn, perhaps with clones.</summary>
public abstract class AttackingWeapon : Weapon
{
    const float TargettingTime = 0.1f;

    /// <summary>Seconds before it may have its turn.</summary>
    protected float waitTimerBeforeAttack;

    float targettingTimer;
    bool isPlaySe = true;

    public override bool IsReady => weaponActionStateType == WeaponActionStateType.AttackStay && waitTimerBeforeAttack <= 0 && !IsTouchingGround;

    /// <summary>Of clones side by side only one is heard.</summary>
    protected bool IsPlaySe => !IsClone || isPlaySe;

    /// <summary>Some only take aim while the hero lets them attack; the others just wait for their turn.</summary>
    protected virtual bool IsAllowed => true;

    protected virtual bool IsAimed => targettingTimer <= 0;

    protected virtual bool IsTurn => IsGotoAttack;

    public override void ObjectFixedUpdate()
    {
        base.ObjectFixedUpdate();
        switch (weaponActionStateType)
        {
            case WeaponActionStateType.Wait:
                Rest();
                break;
            case WeaponActionStateType.Targetting:
                TakeAim();
                break;
            case WeaponActionStateType.AttackStay:
                AwaitTurn();
                break;
            default:
                AttackUpdate();
                break;
        }
        if (IsUse)
            EndStep();
    }

    public virtual void ChangeActionStateType(WeaponActionStateType weaponActionStateType)
    {
        this.weaponActionStateType = weaponActionStateType;
        targettingTimer = TargettingTime;
    }

    public override void Copy(Weapon weapon)
    {
        base.Copy(weapon);
        if (weapon is not AttackingWeapon other)
            return;
        targetEnemy = other.targetEnemy;
        (continuousAttackCount, wallReflectionCount) = (other.continuousAttackCount, other.wallReflectionCount);
    }

    public override void Clear()
    {
        targetEnemy = null;
        waitTimer = waitTimerBeforeAttack = 0;
        attackRate = 1;
        isPlaySe = true;
        WaitRateCallback?.Invoke(1);
        ChangeActionStateType(WeaponActionStateType.Wait);
    }

    /// <summary>Lets an attack begin.</summary>
    protected abstract void SetAttackMove();

    /// <summary>One step of an attack, in all its states.</summary>
    protected abstract void AttackUpdate();

    /// <summary>What comes after waiting.</summary>
    protected virtual void BeginTargetting() => ChangeActionStateType(WeaponActionStateType.Targetting);

    /// <summary>The hero doesn't let it attack any longer.</summary>
    protected virtual void SetAttackCancel() { }

    /// <summary>It has its turn.</summary>
    protected virtual void BeginAttack()
    {
        SetAttackMove();
        SetMagicSkillEfficacy();
        SetChainMultiWayShot();
        attackRate = 1;
    }

    /// <summary>It is on its place and looks out for the enemy nearest to the hero.</summary>
    protected void WaitAndStayMove()
    {
        Position = GetWeaponPosition();
        SearchEnemy(OwnerCenter);
    }

    /// <summary>Finds somebody for a follow-up attack.</summary>
    protected bool FindNext(ISoldierUnit? ignoreEnemy)
    {
        continuousAttackCount--;
        if (SearchEnemy(Position, ignoreEnemy) == null)
        {
            continuousAttackCount = 0;
            return false;
        }
        attackRate *= 1 - ContinuousAttackDecreaseRate;
        return true;
    }

    /// <summary>The way of the attack, beside which clones fly.</summary>
    protected virtual Vector2 AttackWay => Vector2.Zero;

    /// <summary>A clone that flies beside it or after it.</summary>
    /// <param name="chainCount">Later ones have higher numbers.</param>
    protected virtual void SetParallelClone(AttackingWeapon clone, Vector2 offset, int chainCount) { }

    /// <summary>A clone that flies another way.</summary>
    protected virtual void SetWayClone(AttackingWeapon clone, int count, int wayCount) { }

    void Rest()
    {
        ShortenWait();
        WaitAndStayMove();
        if (waitTimer <= 0 && targetEnemy != null && IsAllowed)
            BeginTargetting();
    }

    void TakeAim()
    {
        targettingTimer -= LocalDeltaTime;
        WaitAndStayMove();
        if (IsDisturbed() || !IsAimed)
            return;
        IsGotoAttack = false;
        ChangeActionStateType(WeaponActionStateType.AttackStay);
    }

    void AwaitTurn()
    {
        waitTimerBeforeAttack -= LocalDeltaTime;
        WaitAndStayMove();
        if (IsDisturbed() || !IsTurn)
            return;
        BeginAttack();
        IsGotoAttack = false;
    }

    /// <summary>Goes back to where it can go on from, if the hero moves or the target is gone.</summary>
    bool IsDisturbed()
    {
        if (!IsAllowed)
            SetAttackCancel();
        else if (targetEnemy == null)
            ChangeActionStateType(WeaponActionStateType.Wait);
        else if (isChangeTargetEnemy)
            ChangeActionStateType(WeaponActionStateType.Targetting);
        else
            return false;
        return true;
    }

    void SetChainMultiWayShot()
    {
        int wayCount = AbilityManager.GetWayCount(), chainCount = AbilityManager.GetChainCount(), multiCount = AbilityManager.GetMultiCount();
        var way = AttackWay;
        int order = 0;
        for (int chain = 0; chain <= chainCount; chain++)
            for (int multi = 0; multi <= multiCount; multi++)
            {
                var offset = Volley.GetMultiOffset(way, multi, MultiDistance);
                if (chain + multi == 0 || GroundCheck(Position + offset))
                    continue;
                var clone = MakeClone(isPlaySe: multi == 0, order++);
                SetParallelClone(clone, offset, chain);
                clone.ObjectFixedUpdate();
            }
        for (int count = 1; count <= wayCount; count++)
        {
            var clone = MakeClone(isPlaySe: true, order++);
            SetWayClone(clone, count, wayCount);
            clone.ObjectFixedUpdate();
        }
    }

    AttackingWeapon MakeClone(bool isPlaySe, int order)
    {
        var clone = BattleUtility.I.WeaponObject.GetCloneWeapon(this, Object.Parent!);
        clone.isPlaySe = isPlaySe;
        clone.spriteRenderer.SortingOrder = order;
        return clone;
    }
}
