/*
 * Adds the order by price to the base dialog, whose SortRefineList calls this override; other
 * orders go back to the base chains.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponSale;

using Tessaron.Define;

/// <summary>Can also list the dearest weapons first.</summary>
public sealed class WeaponSortDialogSale : WeaponSortDialog
{
    /// <summary>
    /// Equal prices are settled by type order first, then by rarity.
    /// </summary>
    protected override IEnumerable<Entry> Sort(IEnumerable<Entry> entries, WeaponSortType sortType) => sortType != WeaponSortType.Price
        ? base.Sort(entries, sortType)
        : entries
            .OrderByDescending(entry => entry.Price).ThenBy(entry => entry.TypeOrder).ThenByDescending(entry => entry.Rarity)
            .ThenBy(entry => entry.Id).ThenByDescending(entry => entry.Level).ThenByDescending(entry => entry.Limit).ThenBy(entry => entry.Date);
}
