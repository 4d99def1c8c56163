namespace Tessaron.Book;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Which weapons share a page: those of a series and a kind, each followed by all that it can become.</summary>
public static class WeaponBookOrder
{
    public const int WeaponMaxCount = 12;

    /// <summary>From here on they go before the others of their series and kind.</summary>
    const int SpecialWeaponId = 101000;

    static readonly WeaponType[] weaponTypeSortList =
    [
        WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Cane, WeaponType.Bow, WeaponType.Boomerang, WeaponType.Bomb, WeaponType.Magic,
        WeaponType.Shield,
    ];

    /// <param name="now">Weapons that appear later aren't in the book yet.</param>
    public static List<List<WeaponData>> GetPages(IEnumerable<WeaponData> weapons, long now)
    {
        List<WeaponData> sorted =
        [
            .. weapons.Where(weapon => weapon.SeriesId > 0 && weapon.StartTimeBook < now)
                .OrderBy(weapon => weapon.SeriesId).ThenBy(weapon => weapon.WeaponType).ThenBy(weapon => weapon.Id < SpecialWeaponId)
                .ThenBy(weapon => weapon.Rarity).ThenBy(weapon => weapon.Id),
        ];
        var byId = sorted.ToDictionary(weapon => weapon.Id);
        var pages = new List<List<WeaponData>>();
        foreach (var series in sorted.GroupBy(weapon => weapon.SeriesId))
        {
            var families = series.Where(weapon => weapon.EvolutionCount == 0).SelectMany(first => FindForms(first, byId)).ToList();
            int firstPage = pages.Count;
            foreach (var type in weaponTypeSortList)
                AddPages(pages, firstPage, families.FindAll(weapon => weapon.WeaponType == type));
        }
        return pages;
    }

    /// <summary>From the first one on, as far as they are known. One that leads back to an earlier one ends the row.</summary>
    static List<WeaponData> FindForms(WeaponData? form, Dictionary<int, WeaponData> weapons)
    {
        var forms = new List<WeaponData>();
        for (; form != null && !forms.Contains(form); form = weapons.GetValueOrDefault(form.NextEvolution))
            forms.Add(form);
        return forms;
    }

    /// <summary>Splits a kind evenly, but never a family while its page has room. What is left may join the page before.</summary>
    static void AddPages(List<List<WeaponData>> pages, int firstPage, List<WeaponData> weapons)
    {
        int remaining = DivideUp(weapons.Count, WeaponMaxCount);
        for (int next = 0; next < weapons.Count; remaining--)
        {
            int share = DivideUp(weapons.Count - next, Math.Max(1, remaining));
            var page = weapons.GetRange(next, share);
            next += share;
            for (; page.Count < WeaponMaxCount && next < weapons.Count && weapons[next].Id == page[^1].NextEvolution; next++)
                page.Add(weapons[next]);
            if (remaining <= 1 && pages.Count > firstPage && pages[^1].Count + page.Count <= WeaponMaxCount)
                pages[^1].AddRange(page);
            else
                pages.Add(page);
        }
    }

    static int DivideUp(int count, int parts) => (count + parts - 1) / parts;
}
