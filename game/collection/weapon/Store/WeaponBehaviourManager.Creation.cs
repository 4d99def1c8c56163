/*
 * Gives the player weapons and sets up the first decks. CreateDeck loads the tables, makes the
 * placeholders through CreateWeaponByIdMulti and then fills the decks with their places in
 * UserWeaponDataList. New weapons join the end of that live list first and are saved afterwards
 * inside Commit, which reads the list back from the store if saving throws.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

public partial class WeaponBehaviourManager
{
    /// <summary>Makes the placeholders and twelve decks full of them.</summary>
    public void CreateDeck()
    {
        // CreateDefaultWeapon reads WeaponDataList, which is null until the tables are loaded.
        SetWeaponData();
        Commit(() =>
        {
            // Has to come before the decks are built, because GetDummyWeaponByIndex searches this
            // field.
            defaultWeaponDataList = CreateDefaultWeapon();
            string name = Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 41);
            DataStore.Weapon.SaveDeckList([.. Enumerable.Range(0, DeckCount).Select(deck => new WeaponDeckData
            {
                DeckIndex = deck,
                PageName = $"{name}{deck + 1}",
                IndexList = [.. Enumerable.Range(0, DeckLimitCount).Select(slot => GetDummyWeaponByIndex(slot)!.Index)],
            })]);
        });
    }

    /// <summary>One placeholder of each kind.</summary>
    public List<UserWeaponData> CreateDefaultWeapon() =>
        CreateWeaponByIdMulti([.. WeaponDataList!.Where(row => IsPlaceholder(row.Id)).Select(row => row.Id)], false);

    /// <summary>The type of the placeholder that a place of an empty deck has.</summary>
    public WeaponType GetDefaultWeaponType(int slot) =>
        DefaultWeaponTypeSortDic.Keys.ElementAt(Math.Min(slot / DeckTypeLimit, DefaultWeaponTypeSortDic.Count - 1));

    /// <summary>
    /// Place 13 gives 13 / 4 = 3, the fourth type in the order, so places 12 to 15 share the one
    /// Bomb placeholder. Null if no placeholder has the type.
    /// </summary>
    public UserWeaponData? GetDummyWeaponByIndex(int slot)
    {
        var type = GetDefaultWeaponType(slot);
        return defaultWeaponDataList.FirstOrDefault(weapon => GetWeapon(weapon.WeaponId).WeaponType == type);
    }

    public UserWeaponData CreateWeaponById(int id, bool isDebug) => CreateWeaponByIdMulti([id], isDebug)[0];

    /// <summary>Gives the player new weapons, however many there are already, and enters them in the book.</summary>
    /// <param name="isDebug">Leaves even the dearest ones unlocked.</param>
    public List<UserWeaponData> CreateWeaponByIdMulti(List<int> idList, bool isDebug)
    {
        long now = Director.I.UserCommon.GetNowTime();
        List<UserWeaponData> created = [];
        List<UserWeaponBookData> entries = [];
        foreach (int id in idList)
        {
            var row = GetWeapon(id);
            // The count before the Add below is the place that the weapon is about to take, so
            // Index and place agree: with 30 in the list, the next gets 30.
            var weapon = new UserWeaponData
            {
                Index = UserWeaponDataList.Count,
                WeaponId = id,
                WeaponLevel = 1,
                GetDate = now,
                IsLock = !isDebug && row is { IsExperienceDedicated: false, IsSalePriceDedicated: false, Rarity: > Rarity.UltraRare },
                IsDummy = IsPlaceholder(id),
                IsNew = !IsPlaceholder(id),
            };
            created.Add(weapon);
            UserWeaponDataList.Add(weapon);
            if (!weapon.IsDummy)
                entries.Add(new() { Id = id, Level = 1, Attack = GetAttack(row, 1, 0) });
        }
        // Weapons and book entries go into one Commit, so that neither is saved without the other.
        Commit(() =>
        {
            DataStore.Weapon.SaveLists(created);
            DataStore.Weapon.AddWeaponBookIds(entries);
        });
        return created;
    }

    /// <summary>
    /// Both ends of the range belong to it.
    /// </summary>
    static bool IsPlaceholder(int id) => id >= StartIdDummy && id <= EndIdDummy;
}
