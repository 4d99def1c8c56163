namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>
/// The places of a deck: its weapons first, placeholders behind them. Which placeholders are left hangs on the types of the
/// weapons: each takes the place of one of its own type, as long as there is one.
/// </summary>
/// <param name="indexList">Is changed in place.</param>
public sealed class DeckSlots(WeaponBehaviourManager store, List<int> indexList)
{
    public IEnumerable<UserWeaponData> Weapons => All.Where(weapon => !weapon.IsDummy);

    /// <summary>The first place without a weapon; as many as there are places in a full deck.</summary>
    public int FirstFree => Weapons.Count();

    public bool IsFull => FirstFree == indexList.Count;

    IEnumerable<UserWeaponData> All => indexList.Select(store.GetUserWeapon);

    IEnumerable<UserWeaponData> Placeholders => All.Where(weapon => weapon.IsDummy);

    public UserWeaponData this[int slot] => store.GetUserWeapon(indexList[slot]);

    public int SlotOf(UserWeaponData weapon) => indexList.IndexOf(weapon.Index);

    public int CountOf(WeaponType type) => Weapons.Count(weapon => TypeOf(weapon) == type);

    public bool HasRoomFor(WeaponType type) => CountOf(type) < WeaponBehaviourManager.DeckTypeLimit;

    /// <summary>Puts a weapon into the first free place of a deck that has one.</summary>
    public void Add(UserWeaponData weapon)
    {
        var type = TypeOf(weapon);
        var others = Placeholders.OrderBy(placeholder => store.DefaultWeaponRemoveDic[TypeOf(placeholder)]).ToList();
        others.RemoveAt(Math.Max(0, others.FindIndex(placeholder => TypeOf(placeholder) == type)));
        Lay([.. Weapons, weapon], others);
    }

    public void Remove(int slot) => RemoveAll(index => index == indexList[slot]);

    /// <summary>Takes out those of the given places in the player's list. The others close up.</summary>
    public void RemoveAll(Predicate<int> isLeaving)
    {
        if (!indexList.Exists(isLeaving))
            return;
        var spare = FindMissing();
        var left = All.Select(weapon => isLeaving(weapon.Index) ? PlaceholderFor(weapon, spare) : weapon).ToList();
        Lay(left.FindAll(weapon => !weapon.IsDummy), left.FindAll(weapon => weapon.IsDummy));
    }

    public void Clear()
    {
        for (int slot = 0; slot < indexList.Count; slot++)
            indexList[slot] = store.GetDummyWeaponByIndex(slot)!.Index;
    }

    public void Exchange(int slot, UserWeaponData weapon) => indexList[slot] = weapon.Index;

    public void Swap(int slot, int other) => (indexList[slot], indexList[other]) = (indexList[other], indexList[slot]);

    /// <summary>Types side by side, the best of each first.</summary>
    public void Organize()
    {
        var sorted = Weapons
            .OrderBy(weapon => store.WeaponTypeSortDic[TypeOf(weapon)])
            .ThenByDescending(weapon => store.GetWeapon(weapon.WeaponId).Rarity)
            .ThenByDescending(store.GetAttack)
            .ThenBy(weapon => weapon.WeaponId)
            .ThenByDescending(weapon => weapon.LimitBreak)
            .ThenByDescending(weapon => weapon.WeaponLevel)
            .ToList();
        for (int slot = 0; slot < sorted.Count; slot++)
            indexList[slot] = sorted[slot].Index;
    }

    /// <summary>Fills the free places with the best of these weapons. What the deck has stays where it is.</summary>
    /// <returns>The weapons that came in.</returns>
    public List<UserWeaponData> Fill(IEnumerable<UserWeaponData> candidates)
    {
        List<UserWeaponData> added = [];
        foreach (var weapon in SortByWorth(candidates))
        {
            if (IsFull)
                break;
            if (indexList.Contains(weapon.Index) || !CanFight(weapon) || store.GetWeapon(weapon.WeaponId).IsSalePriceDedicated || !HasRoomFor(TypeOf(weapon)))
                continue;
            Exchange(FirstFree, weapon);
            added.Add(weapon);
        }
        RenewPlaceholders();
        return added;
    }

    /// <summary>Whether a weapon is more than food for others, and known.</summary>
    public bool CanFight(UserWeaponData weapon) => !weapon.IsDummy && store.CheckWeaponId(weapon.WeaponId) && !store.GetWeapon(weapon.WeaponId).IsExperienceDedicated;

    /// <summary>Those that a filled deck needs; the first ones make room for weapons of types that have no placeholder.</summary>
    void RenewPlaceholders()
    {
        var missing = FindMissing(Weapons);
        int first = FirstFree;
        for (int slot = first, next = missing.Count - (indexList.Count - first); slot < indexList.Count; slot++, next++)
            indexList[slot] = missing[next].Index;
    }

    IEnumerable<UserWeaponData> SortByWorth(IEnumerable<UserWeaponData> candidates) => candidates
        .OrderByDescending(weapon => store.GetWeapon(weapon.WeaponId).Rarity)
        .ThenByDescending(store.GetAttack)
        .ThenBy(weapon => weapon.WeaponId)
        .ThenByDescending(weapon => weapon.WeaponLevel)
        .ThenByDescending(weapon => weapon.LimitBreak);

    /// <summary>The one of its own type, or else the last one that the deck lacks, which is then no longer spare.</summary>
    UserWeaponData PlaceholderFor(UserWeaponData weapon, List<UserWeaponData> spare)
    {
        var type = TypeOf(weapon);
        for (int slot = 0; slot < indexList.Count; slot++)
            if (store.GetDefaultWeaponType(slot) == type)
                return store.GetDummyWeaponByIndex(slot)!;
        var last = spare[^1];
        spare.RemoveAt(spare.Count - 1);
        return last;
    }

    /// <summary>The placeholders of an empty deck for which this one has nothing of their type.</summary>
    List<UserWeaponData> FindMissing() => FindMissing(All);

    List<UserWeaponData> FindMissing(IEnumerable<UserWeaponData> weapons)
    {
        var types = weapons.Select(TypeOf).ToList();
        return [.. Enumerable.Range(0, indexList.Count).Select(slot => store.GetDummyWeaponByIndex(slot)!).Where(placeholder => !types.Remove(TypeOf(placeholder)))];
    }

    void Lay(IEnumerable<UserWeaponData> weapons, IEnumerable<UserWeaponData> placeholders)
    {
        int slot = 0;
        foreach (var weapon in weapons.Concat(placeholders.OrderBy(placeholder => store.DefaultWeaponTypeSortDic[TypeOf(placeholder)])).ToList())
            indexList[slot++] = weapon.Index;
    }

    public WeaponType TypeOf(UserWeaponData weapon) => store.GetWeapon(weapon.WeaponId).WeaponType;
}
