namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A weapon that circles the hero and attacks by itself. A clone is a second one for a single attack.</summary>
// To come: its values, its search, its clones and what all kinds share of the attack.
public abstract class Weapon : WeaponBase, IAttackerUnit
{
    public float ForcedReturnDistance = 10;
    public EnlargementSkeletonAnimation auraEffect;
    public SortingGroup sortingGroup;

    protected WeaponActionStateType weaponActionStateType = WeaponActionStateType.Wait;
    protected EnemyObject? targetEnemy;
    protected bool isChangeTargetEnemy;
    protected int enemyIgnoreCount, continuousAttackCount, wallReflectionCount;
    protected float attackRate = 1, waitTimer;

    PlayerWeaponData? playerWeaponData;
    ISoldierUnit? soldierUnit;

    /// <summary>Whose clone it is.</summary>
    [Derived] public Weapon? OriginWeapon { get; protected set; }

    public AbilityManager AbilityManager { get; protected set; } = new();
    public BattleRandom Random { get; } = new();
    public bool IsTouchingGround { get; protected set; }
    public bool IsDestroy { get; protected set; }

    /// <summary>It is its turn.</summary>
    [Derived] public bool IsGotoAttack { get; set; }

    [Derived] public Curve? AttackCancelCurve { get; set; }

    /// <summary>Where its place on the ring lies, with so many degrees and so much radius more.</summary>
    [Derived] public Func<float, float, Vector2> WeaponPositionLocalMethod { get; set; } = static (_, _) => Vector2.Zero;

    /// <summary>Hears how far it is ready, from 0 to 1.</summary>
    [Derived] public Action<float>? WaitRateCallback { get; set; }

    [Derived] public Reference<bool> IsAttackPossible { get; set; } = new();
    [Derived] public Action<float, Vector2>? Shake { get; set; }
    [Derived] public UnitSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    public PlayerWeaponData? PlayerWeaponData => OriginWeapon == null ? playerWeaponData : OriginWeapon.PlayerWeaponData;
    public ISoldierUnit? SoldierUnit => OriginWeapon == null ? soldierUnit : OriginWeapon.SoldierUnit;
    public PlayerObject? PlayerObject => SoldierUnit as PlayerObject;
    public bool IsClone => OriginWeapon != null;

    public Attribute Attribute => PlayerWeaponData?.Attribute ?? Attribute.None;
    public float Attack => 0;
    public float Damage => Attack * attackRate;
    public virtual float CoolTime => 0;

    /// <summary>How far it finds somebody.</summary>
    public virtual float Distance => 0;

    public float Range => 0;
    public float Size => 1;
    public bool IsEnemyIgnore => PlayerWeaponData?.WeaponData.EnemyIgnore ?? false;
    public bool IsWallIgnore => PlayerWeaponData?.WeaponData.WallIgnore ?? false;

    public virtual AttackerType AttackerType => SoldierUnit?.AttackerType ?? AttackerType.None;
    public virtual Vector2 AttackPosition => Position;
    public override bool IsAntiTimeStop => SoldierUnit?.IsAntiTimeStop ?? false;

    public abstract WeaponType WeaponType { get; }

    /// <summary>Whether it may be given its turn.</summary>
    public abstract bool IsReady { get; }

    public void SetSoldierUnit(ISoldierUnit soldierUnit) => this.soldierUnit = soldierUnit;

    public virtual void SetPlayerWeaponData(PlayerWeaponData playerWeaponData, UnitSearch searchUnitLocalMethod) =>
        (this.playerWeaponData, SearchUnitLocalMethod) = (playerWeaponData, searchUnitLocalMethod);

    public virtual void ObjectFixedUpdate() { }

    /// <summary>Takes over how the other one flies.</summary>
    public virtual void Copy(Weapon weapon) { }

    public abstract void Clear();

    /// <summary>Gives it back to its pool.</summary>
    public new virtual void Destroy() => IsDestroy = true;

    /// <summary>Puts it back on the ring.</summary>
    public abstract void WeaponReset();

    /// <summary>Names what it may release, once for each that may fly at once.</summary>
    public virtual void AttackObjectGenerateRequest(List<BattleUnitType> attackObjectList) { }

    public virtual void EffectGenerateRequest(List<EffectType> effectList) { }

    public void WeaponGenerateRequest(List<WeaponType> weaponObjectList) { }

    public void ClearAbility() { }

    public void SetSortingOrder(int order) => sortingGroup.Order = order;
}
