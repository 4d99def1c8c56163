namespace Tessaron.Battle.Weapon;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The pools of weapons, and those of them that are out.</summary>
public sealed class WeaponObjectManager : Component
{
    /// <summary>So many of each kind are made before a battle.</summary>
    public const int PriorGenerateWeaponCount = 10;

    public ObjectPool objectPool;

    /// <summary>Copied when a pool needs another one.</summary>
    public Weapon sword, largeSword, bomb, cane, magic, bow, spear, boomerang, shield;

    /// <summary>Where weapons rest.</summary>
    public SceneObject weaponRoot;

    readonly List<Weapon> usingWeaponList = [], steppedWeapons = [];

    /// <summary>In the order in which they were taken.</summary>
    public IReadOnlyList<Weapon> UsingWeaponList => usingWeaponList;

    /// <summary>What slows weapons that are taken later.</summary>
    public BattleObjectTimeScaleManager<Weapon> BattleObjectManager { get; } = new();

    /// <summary>Asks for weapons of these kinds before the battle begins.</summary>
    public void InitialGenerateWeapon(IEnumerable<WeaponType> weaponTypeList)
    {
        foreach (var type in weaponTypeList.Distinct())
            if (type != WeaponType.None)
                objectPool.GenerateRequest(type, GetWeapon(type), PriorGenerateWeaponCount, weaponRoot, WeaponInitialize);
    }

    /// <summary>Sees to it that there are as many of each kind as the list names.</summary>
    public void GenerateWeaponRequest(IReadOnlyList<WeaponType> requestList)
    {
        foreach (var (type, wanted) in requestList.CountBy(type => type))
            if (wanted - objectPool.GetCount(type) is > 0 and var missing)
                objectPool.GenerateRequest(type, GetWeapon(type), missing, weaponRoot, WeaponInitialize);
        objectPool.GenerateStart(isGameStart: false, BattleUtility.I);
    }

    /// <summary>The one that others of its kind are copied from.</summary>
    public Weapon GetWeapon(WeaponType weaponType) => weaponType switch
    {
        WeaponType.LargeSword => largeSword,
        WeaponType.Bomb => bomb,
        WeaponType.Cane => cane,
        WeaponType.Magic => magic,
        WeaponType.Bow => bow,
        WeaponType.Spear => spear,
        WeaponType.Boomerang => boomerang,
        WeaponType.Shield => shield,
        _ => sword,
    };

    /// <summary>Hands one out; it still has to be told what it is.</summary>
    public Weapon GetWeapon(WeaponType weaponType, ISoldierUnit soldierUnit, SceneObject parent)
    {
        var weapon = objectPool.GetObject<Weapon>(weaponType, GetWeapon(weaponType), weaponRoot, WeaponInitialize)!;
        weapon.Object.SetParent(parent);
        weapon.SetSoldierUnit(soldierUnit);
        usingWeaponList.Add(weapon);
        BattleObjectManager.AddKnownTimeScales(weapon);
        return weapon;
    }

    /// <summary>A second one for a single attack.</summary>
    public T GetCloneWeapon<T>(T weapon, SceneObject parent) where T : Weapon
    {
        var clone = GetWeapon(weapon.WeaponType, weapon.SoldierUnit!, parent);
        clone.SetClone(weapon);
        clone.Copy(weapon);
        // Some terms can only be met by a clone that knows its origin.
        BattleObjectManager.AddKnownTimeScales(clone);
        return (T)clone;
    }

    /// <summary>Those that are taken meanwhile have their first step later.</summary>
    public void ObjectFixedUpdate()
    {
        steppedWeapons.Clear();
        steppedWeapons.AddRange(usingWeaponList);
        for (int i = steppedWeapons.Count - 1; i >= 0; i--)
        {
            var weapon = steppedWeapons[i];
            if (weapon is { IsUse: true, IsRunning: true, IsDestroy: false, PlayerWeaponData: not null })
                weapon.ObjectFixedUpdate();
            if (weapon.IsDestroy)
                UseEnd(weapon);
        }
    }

    /// <summary>Takes one back, and its clones before it.</summary>
    public void UseEnd(Weapon weapon)
    {
        if (!weapon.IsClone)
            for (int i = usingWeaponList.Count - 1; i >= 0; i = Math.Min(i, usingWeaponList.Count) - 1)
                if (usingWeaponList[i].OriginWeapon == weapon)
                    UseEnd(usingWeaponList[i]);
        objectPool.ReturnObject(weapon.WeaponType, weapon);
        weapon.Object.SetParent(weaponRoot);
        usingWeaponList.Remove(weapon);
    }

    /// <summary>Slows or stops all that meet the terms, also those that come later.</summary>
    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<Weapon> terms) =>
        BattleObjectManager.AddTimeScale(baseObject, timeScaleData, terms, usingWeaponList);

    public void RemoveTimeScale(object baseObject) => BattleObjectManager.RemoveTimeScale(baseObject, usingWeaponList);

    /// <summary>Ends all clones but those of boomerangs.</summary>
    public void AllCloseWeaponUseEnd()
    {
        for (int i = usingWeaponList.Count - 1; i >= 0; i = Math.Min(i, usingWeaponList.Count) - 1)
            if (usingWeaponList[i] is { IsClone: true, WeaponType: not WeaponType.Boomerang } clone)
                clone.Destroy();
    }

    static void WeaponInitialize(BaseReuseObject made) => made.Object.Name = ((Weapon)made).WeaponType.ToString();
}
