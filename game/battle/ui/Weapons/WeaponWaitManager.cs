/*
 * Keeps one gauge for each listed weapon that has a weapon object and isn't a boomerang.
 * GenerateWaitGauge can run again whenever the lists change: it forgets the gauges that are gone
 * and adds only the missing ones. It destroys none itself, as a gauge does that on its own once
 * its weapon has no player.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Gives each weapon of the ring a gauge that fills until it may strike again. Boomerangs never wait.</summary>
public sealed class WeaponWaitManager : Component
{
    [Field] WeaponWaitGaugeController waitGaugeController;
    [Field] SceneObject waitGaugeRoot;

    readonly List<WeaponWaitGaugeController> weaponGaugetList = [];

    [Derived] public IReadOnlyList<PlayerWeaponInformation> PlayerWeaponInformationList { get; set; } = [];
    [Derived] public IReadOnlyList<ExceptionalWeaponInformation> ExceptionalWeaponInformationList { get; set; } = [];

    /// <summary>The hero took or lost a weapon.</summary>
    public void OnHaveWeaponUpdate() => GenerateWaitGauge();

    public void GenerateWaitGauge()
    {
        // Must come before the search in Generate: a dead gauge left in the list would keep its
        // weapon from getting a new one.
        weaponGaugetList.RemoveAll(static gauge => !gauge.IsAlive());
        foreach (var weapon in PlayerWeaponInformationList)
            Generate(weapon);
        foreach (var weapon in ExceptionalWeaponInformationList)
            Generate(weapon);
    }

    void Generate(PlayerWeaponInformation weapon)
    {
        if (weapon.Weapon == null || weapon.PlayerWeaponData.WeaponType == WeaponType.Boomerang || weaponGaugetList.Exists(gauge => gauge.PlayerWeaponInformation == weapon))
            return;
        var gauge = waitGaugeController.Object.Copy(waitGaugeRoot).Get<WeaponWaitGaugeController>()!;
        gauge.SetWeapom(weapon);
        weaponGaugetList.Add(gauge);
    }
}
