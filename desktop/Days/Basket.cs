/*
 * Works out the strength of the weapons in the player's present deck, for the diary of a day.
 * Nothing is kept here: each figure reads the game's stores anew, so a day's learning is found by
 * asking for the experience before and after. The stores must be filled and the present deck must
 * exist.
 */
namespace Tessaron.Desktop;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;
using Tessaron.Weapon;

/// <summary>The weapons that the player carries.</summary>
static class Basket
{
    /// <summary>
    /// A lazy query: whoever enumerates it looks up the deck and its weapons again. Dummies are
    /// dropped, so it can be empty.
    /// </summary>
    static IEnumerable<UserWeaponData> Weapons =>
        DataStore.Weapon.GetDeck(DataStore.Weapon.GetDeckIndex())!.IndexList.Select(WeaponBehaviourManager.I.GetUserWeapon).Where(weapon => !weapon.IsDummy);

    /// <summary>What they have been fed.</summary>
    public static long Experience => Weapons.Sum(weapon => (long)weapon.Experience);

    /// <summary>Of all that the player fights with.</summary>
    public static int Power
    {
        get
        {
            // Rows of the weapon book are chosen by id, so two carried weapons with the same id
            // count once.
            var weapons = Weapons.Select(weapon => weapon.WeaponId).ToHashSet();
            return UserCommonManager.GetCombatPoint(
                DataStore.Character.GetCharacterList().FindAll(hero => hero.Id == DataStore.Character.GetSelectedCharacterId()),
                DataStore.Weapon.GetWeaponBookDatas().FindAll(weapon => weapons.Contains(weapon.Id)),
                DataStore.PotentialBoost.GetAllList().FindAll(potential => Define.IsForDuels((PotentialBoostType)potential.Id)),
                []);
        }
    }

    /// <summary>Their attack on average, their levels, and what makes all of them stronger, as stages/veterans.csv counts it.</summary>
    public static string Tell()
    {
        var store = WeaponBehaviourManager.I;
        // Shields are left out. Without any other weapon, DefaultIfEmpty yields 0 where Average
        // would throw.
        double attack = Weapons.Where(weapon => store.GetWeapon(weapon.WeaponId).WeaponType != WeaponType.Shield).Select(store.GetAttack).DefaultIfEmpty().Average();
        var levels = Weapons.GroupBy(weapon => store.GetWeapon(weapon.WeaponId).Rarity).OrderBy(group => group.Key)
            .Select(group => $"{group.Key} {string.Join(' ', group.Select(weapon => weapon.WeaponLevel).Order())}");
        double potential = DataStore.PotentialBoost.GetAllList().Select(potential => potential.Level).DefaultIfEmpty().Average();
        var boughs = DataStore.AllianceBoost.LoadParameterMaster().FindAll(row => row.Type == AllianceType.Attack);
        var opened = DataStore.AllianceBoost.GetParameterList();
        // Rows that aren't opened add 0. If two targets get 0.2 and 0.3, that is 0.5 / 2 = 0.25,
        // printed as 25 %.
        double share = boughs.Sum(row => row.Rate * opened.GetValueOrDefault(row.Id)) / boughs.Select(row => row.Target).Distinct().Count();
        return string.Create(CultureInfo.InvariantCulture, $"weapons of {attack:0} ({string.Join(", ", levels)}), potentials at {potential:0}, boughs of {share * 100:0} %");
    }
}
