namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using Tessaron.Data;

/// <summary>Knows which weapons can be grafted onto which: the same one, and what it was before it evolved.</summary>
public sealed class WeaponFamilies
{
    /// <summary>Each kind of weapon with its earlier forms, the latest first.</summary>
    readonly Dictionary<int, List<int>> evolutionDataDic = [];

    public WeaponFamilies(IReadOnlyCollection<WeaponData> rows)
    {
        Dictionary<int, int> earlierForms = [];
        foreach (var row in rows.Where(row => row.NextEvolution != WeaponUpManager.NoneEvolution))
            earlierForms[row.NextEvolution] = row.Id;
        foreach (var row in rows)
        {
            List<int> family = [row.Id];
            while (family.Count <= row.EvolutionCount && earlierForms.TryGetValue(family[^1], out int earlier))
                family.Add(earlier);
            evolutionDataDic[row.Id] = family;
        }
    }

    public bool IsTwin(UserWeaponData target, UserWeaponData material) => evolutionDataDic[target.WeaponId].Contains(material.WeaponId);

    /// <summary>Those onto which at least one of the others can be grafted.</summary>
    /// <param name="isFull">Whether a weapon can't take any more.</param>
    public List<UserWeaponData> FindTargets(List<UserWeaponData> weapons, Func<UserWeaponData, bool> isFull)
    {
        var copies = weapons.CountBy(weapon => weapon.WeaponId).ToDictionary();
        var growing = weapons.Where(weapon => weapon.LimitBreak < WeaponLimitUpManager.MaxLimit).Select(weapon => weapon.WeaponId).ToHashSet();
        return weapons.FindAll(weapon =>
            !isFull(weapon) && (copies[weapon.WeaponId] > 1 || evolutionDataDic[weapon.WeaponId].Skip(1).Any(growing.Contains)));
    }
}
