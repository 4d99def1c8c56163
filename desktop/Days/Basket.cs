namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Weapon;

/// <summary>The weapons that the player carries.</summary>
static class Basket
{
    static IEnumerable<UserWeaponData> Weapons =>
        DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())!.IndexList.Select(WeaponBehaviourManager.I.GetUserWeapon).Where(weapon => !weapon.IsDummy);

    /// <summary>What they have been fed.</summary>
    public static long Experience => Weapons.Sum(weapon => (long)weapon.Experience);

    /// <summary>Their attack on average, as stages/veterans.csv counts it, and their levels.</summary>
    public static string Tell()
    {
        var store = WeaponBehaviourManager.I;
        double attack = Weapons.Where(weapon => store.GetWeapon(weapon.WeaponId).WeaponType != WeaponType.Shield).Select(store.GetAttack).DefaultIfEmpty().Average();
        var levels = Weapons.GroupBy(weapon => store.GetWeapon(weapon.WeaponId).Rarity).OrderBy(group => group.Key)
            .Select(group => $"{group.Key} {string.Join(' ', group.Select(weapon => weapon.WeaponLevel).Order())}");
        return $"weapons of {attack.ToString("0", CultureInfo.InvariantCulture)} ({string.Join(", ", levels)})";
    }
}
