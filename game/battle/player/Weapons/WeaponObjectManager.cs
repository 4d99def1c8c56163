namespace Tessaron.Battle.Weapon;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The pools of weapons, and those of them that are out.</summary>
// To come: handing them out, stepping them and taking them back.
public sealed class WeaponObjectManager : Component
{
    public ObjectPool objectPool;

    /// <summary>Copied when a pool needs another one.</summary>
    public Weapon sword, largeSword, bomb, cane, magic, bow, spear, boomerang, shield;

    /// <summary>Where weapons rest.</summary>
    public SceneObject weaponRoot;

    readonly List<Weapon> usingWeaponList = [];

    public IReadOnlyList<Weapon> UsingWeaponList => usingWeaponList;

    /// <summary>What slows weapons that are taken later.</summary>
    public BattleObjectTimeScaleManager<Weapon> BattleObjectManager { get; } = new();

    public void InitialGenerateWeapon(IReadOnlyList<WeaponType> weaponTypeList) { }

    public void GenerateWeaponRequest(IReadOnlyList<WeaponType> requestList) { }

    public Weapon? GetWeapon(WeaponType weaponType, ISoldierUnit soldierUnit, SceneObject parent) => null;

    public T? GetCloneWeapon<T>(T weapon, SceneObject parent) where T : Weapon => null;

    public void ObjectFixedUpdate() { }

    public void UseEnd(Weapon weapon) { }

    public void AddTimeScale(object baseObject, TimeScaleData timeScaleData, Predicate<Weapon> terms) { }

    public void RemoveTimeScale(object baseObject) { }

    /// <summary>Ends all clones but those of boomerangs.</summary>
    public void AllCloseWeaponUseEnd() { }
}
