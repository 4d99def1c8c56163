/*
 * Lists the player's weapons in a chosen order. SortRefineList has Describe wrap each weapon in an
 * Entry that holds its master row, attack and type order, passes the entries through Sort, and
 * unwraps the result into a new list. Sort is virtual, so a derived dialog can add an order and
 * leave the filtering, unwrapping and reversal as they are.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Offers the orders in which weapons can be listed.</summary>
public class WeaponSortDialog : CommonDialog
{
    /// <summary>One for each order, by the numbers of <see cref="WeaponSortType"/>.</summary>
    [Field] List<ImageSelectionButton> sortButtonList;

    public List<ImageSelectionButton> SortButtonList => sortButtonList;

    /// <param name="clickIdCallback">Gets the number of the order.</param>
    public void Init(Action<int> clickIdCallback)
    {
        // A button's place in the list becomes the number it reports, and SortRefineList casts its
        // buttonIndex to WeaponSortType, so moving a button in the list changes what it stands
        // for.
        for (int i = 0; i < sortButtonList.Count; i++)
            sortButtonList[i].Init(i, clickIdCallback);
    }

    /// <summary>A new list without placeholders, the best first. An order that the dialog doesn't offer changes nothing.</summary>
    /// <param name="isDescending">Turns the whole list round.</param>
    public virtual List<UserWeaponData> SortRefineList(IEnumerable<UserWeaponData> list, int buttonIndex, bool isDescending)
    {
        // Lazy: no weapon is looked up or compared until the list is built below.
        var sorted = Sort(Describe(list), (WeaponSortType)buttonIndex).Select(entry => entry.User);
        // Since each chain puts the best first, isDescending puts the lowest values first. Ties
        // turn round too: attacks 50 (type 1), 50 (type 2), 30 become 30, 50 (type 2), 50 (type
        // 1). An order unknown to Sort is reversed as well.
        return [.. isDescending ? sorted.Reverse() : sorted];
    }

    /// <summary>
    /// The first key decides and later ones only break ties: of two weapons with attack 120, type
    /// order 1 comes before 2 even if the second is rarer. LINQ's ordering is stable, so weapons
    /// equal in all keys keep their incoming order.
    /// </summary>
    protected virtual IEnumerable<Entry> Sort(IEnumerable<Entry> entries, WeaponSortType sortType) => sortType switch
    {
        WeaponSortType.Attack => entries
            .OrderByDescending(entry => entry.Attack).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Rarity)
            .ThenByDescending(entry => entry.Evolutions).ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Level)
            .ThenByDescending(entry => entry.Limit).ThenBy(entry => entry.Date),
        WeaponSortType.Rarity => entries
            .OrderByDescending(entry => entry.Rarity).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Evolutions)
            .ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Level).ThenByDescending(entry => entry.Limit).ThenBy(entry => entry.Date),
        WeaponSortType.Level => entries
            .OrderByDescending(entry => entry.Level).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Rarity)
            .ThenByDescending(entry => entry.Evolutions).ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Limit).ThenBy(entry => entry.Date),
        WeaponSortType.MagicSkill => entries
            .OrderByDescending(entry => entry.Skills).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Rarity)
            .ThenByDescending(entry => entry.Evolutions).ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Level)
            .ThenByDescending(entry => entry.Limit).ThenBy(entry => entry.Date),
        WeaponSortType.Attribute => entries
            .OrderBy(entry => FilterButtonSettings.AttributeSortDic[entry.Master.Attribute]).ThenBy(entry => entry.TypeOrder)
            .ThenByDescending(entry => entry.Level).ThenByDescending(entry => entry.Limit).ThenByDescending(entry => entry.Rarity)
            .ThenByDescending(entry => entry.Evolutions).ThenBy(entry => entry.Date),
        WeaponSortType.Limit => entries
            .OrderByDescending(entry => entry.Limit).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Evolutions)
            .ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Level).ThenByDescending(entry => entry.Rarity).ThenBy(entry => entry.Date),
        _ => entries,
    };

    /// <summary>
    /// Looks up attack and type order once per weapon and stores them in the entry. A type without
    /// an entry in WeaponTypeSortDic gets 0, and so comes before types with positive numbers.
    /// </summary>
    static IEnumerable<Entry> Describe(IEnumerable<UserWeaponData> list)
    {
        var store = WeaponBehaviourManager.I;
        foreach (var weapon in list)
            if (!weapon.IsDummy)
            {
                var row = store.GetWeapon(weapon.WeaponId);
                yield return new(weapon, row, store.GetAttack(weapon), store.WeaponTypeSortDic.GetValueOrDefault(row.WeaponType));
            }
    }

    /// <summary>What weapons are compared by.</summary>
    protected readonly record struct Entry(UserWeaponData User, WeaponData Master, int Attack, int TypeOrder)
    {
        public Rarity Rarity => Master.Rarity;
        public int Evolutions => Master.EvolutionCount;
        public int Id => User.WeaponId;
        public int Level => User.WeaponLevel;
        public int Limit => User.LimitBreak;
        public long Date => User.GetDate;
        /// <summary>
        /// Asked for on reading, unlike Attack, so orders that don't compare skills never pay for
        /// the count.
        /// </summary>
        public int Skills => WeaponBehaviourManager.I.GetOpenMagicSkillCount(User);
        /// <summary>
        /// Not a key in this class's own Sort, where the price order falls to the default arm.
        /// </summary>
        public int Price => WeaponBehaviourManager.I.GetPrice(User);
    }
}
