namespace Tessaron.Weapon;

using System.Collections.ObjectModel;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The player's weapons, as all screens but the battle know them. Decks name them by their place in the list.</summary>
public partial class WeaponBehaviourManager : SingletonComponent<WeaponBehaviourManager>
{
    /// <summary>Decks, and the ids of the placeholders that fill their empty places.</summary>
    public static readonly int DeckCount = 12, StartIdDummy = 100_000, EndIdDummy = 100_999;

    /// <summary>Weapons of one type in a deck.</summary>
    public static readonly int DeckTypeLimit = 4;

    public readonly int DeckLimitCount = 20;

    /// <summary>The order in which types are shown.</summary>
    public readonly ReadOnlyDictionary<WeaponType, int> WeaponTypeSortDic = Order(
        WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Cane, WeaponType.Bow,
        WeaponType.Boomerang, WeaponType.Bomb, WeaponType.Magic, WeaponType.Shield);

    /// <summary>The order of placeholders in a deck.</summary>
    public readonly ReadOnlyDictionary<WeaponType, int> DefaultWeaponTypeSortDic = Order(
        WeaponType.Sword, WeaponType.LargeSword, WeaponType.Spear, WeaponType.Bomb, WeaponType.Magic,
        WeaponType.Cane, WeaponType.Boomerang, WeaponType.Shield, WeaponType.Bow);

    /// <summary>The order in which placeholders make room for weapons.</summary>
    public readonly ReadOnlyDictionary<WeaponType, int> DefaultWeaponRemoveDic = Order(
        WeaponType.Spear, WeaponType.Bomb, WeaponType.LargeSword, WeaponType.Magic, WeaponType.Sword,
        WeaponType.Cane, WeaponType.Boomerang, WeaponType.Shield, WeaponType.Bow);

    readonly Dictionary<int, WeaponData> weaponDataDic = [];
    readonly Dictionary<int, WeaponSkillData> skillDataDic = [];
    int weaponMaxCount;

    /// <summary>All rows in the table's order; null before they are loaded.</summary>
    public IReadOnlyList<WeaponData>? WeaponDataList { get; private set; }

    public IReadOnlyDictionary<int, WeaponData> WeaponDataDic => weaponDataDic;
    public IReadOnlyDictionary<int, WeaponSkillData> SkillDataDic => skillDataDic;

    /// <summary>Each at the place that its <see cref="UserWeaponData.Index"/> says, placeholders included.</summary>
    public List<UserWeaponData> UserWeaponDataList { get; set; } = [];

    /// <summary>The placeholders among them.</summary>
    public IReadOnlyList<UserWeaponData> defaultWeaponDataList { get; private set; } = [];

    /// <summary>The order of all lists of weapons.</summary>
    public WeaponSortType SortIndex { get; private set; }

    public virtual void Init()
    {
        SetWeaponData();
        InitUserWeaponData();
        var saved = DataStore.Weapon.GetWeaponSortType();
        SortIndex = saved == WeaponSortType.Price ? WeaponSortType.Attack : saved;
    }

    /// <summary>Loads the tables, once.</summary>
    public void SetWeaponData()
    {
        if (WeaponDataList != null)
            return;
        WeaponDataList = DataStore.Weapon.LoadMaster();
        foreach (var row in DataStore.WeaponSkill.LoadMaster())
            skillDataDic.TryAdd(row.Id, row);
        foreach (var row in WeaponDataList)
            if (!weaponDataDic.TryAdd(row.Id, row))
                Log.Error("マスターデータに同じIDの武器が設定されている");
    }

    /// <summary>Reads the player's weapons afresh.</summary>
    public void InitUserWeaponData()
    {
        ReadWeapons();
        if (defaultWeaponDataList.Count == 0)
            CreateDeck();
        else
            EmptyUnknownPlaces();
    }

    /// <summary>Saves all changes, or none: then the live weapons are again what the files hold.</summary>
    public void Commit(Action changes)
    {
        try
        {
            DataStore.Commit(changes);
        }
        catch
        {
            ReadWeapons();
            throw;
        }
    }

    /// <summary>A weapon that an update has taken out of the table looks like a placeholder.</summary>
    public WeaponData GetWeapon(int id) => weaponDataDic.GetValueOrDefault(id) ?? WeaponDataList!.First(row => IsPlaceholder(row.Id));

    public bool CheckWeaponId(int id) => weaponDataDic.ContainsKey(id);

    public string GetWeaponName(int id) => GetWeapon(id).WeaponName;

    /// <summary>What the weapon can evolve into, if that has been released; null otherwise.</summary>
    public WeaponData? FindNextForm(WeaponData weaponData) =>
        weaponDataDic.GetValueOrDefault(weaponData.NextEvolution) is { } next && next.StartTimeBook < Director.I.UserCommon.GetNowTime() ? next : null;

    public UserWeaponData GetUserWeapon(int index) => UserWeaponDataList[index];

    /// <summary>Without placeholders.</summary>
    public int GetWeaponStockCount() => UserWeaponDataList.Count - defaultWeaponDataList.Count;

    /// <summary>The price orders only the list that is open, and is not remembered.</summary>
    public void SetSortIndex(WeaponSortType index)
    {
        SortIndex = index;
        if (index != WeaponSortType.Price)
            DataStore.Weapon.SaveWeaponSortType(index);
    }

    /// <summary>What no table knows can't fight. The player keeps it: another update may bring it back.</summary>
    void EmptyUnknownPlaces()
    {
        var unknown = UserWeaponDataList.Where(weapon => !CheckWeaponId(weapon.WeaponId)).Select(weapon => weapon.Index).ToHashSet();
        if (unknown.Count == 0)
            return;
        var decks = DataStore.Weapon.GetAllDeck().FindAll(deck => deck.IndexList.Exists(unknown.Contains));
        foreach (var deck in decks)
            new DeckSlots(this, deck.IndexList).RemoveAll(unknown.Contains);
        DataStore.Weapon.SaveDeckList(decks);
    }

    void ReadWeapons()
    {
        UserWeaponDataList = [.. DataStore.Weapon.GetAllList().OrderBy(weapon => weapon.Index)];
        defaultWeaponDataList = UserWeaponDataList.FindAll(weapon => weapon.IsDummy);
        weaponMaxCount = DataStore.Weapon.GetListMax();
    }

    /// <summary>Entries keep the order in which they are named.</summary>
    static ReadOnlyDictionary<WeaponType, int> Order(params WeaponType[] types) =>
        new(types.Select((type, order) => (type, order)).ToDictionary(pair => pair.type, pair => pair.order));
}
