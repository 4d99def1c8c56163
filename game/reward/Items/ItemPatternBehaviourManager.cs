namespace Tessaron.Util;

using Tessaron.Character;
using Tessaron.Data;
using Tessaron.Weapon;

/// <summary>
/// The one road by which anything reaches the player or leaves him. Each scene holds one; it knows how much there is
/// of everything, what it is called, and shows what was won.
/// </summary>
public sealed partial class ItemPatternBehaviourManager : SingletonComponent<ItemPatternBehaviourManager>
{
    readonly Dictionary<int, WeaponData> weaponDataDic = [];
    readonly Dictionary<int, CharacterData> charaDataDic = [];
    readonly Dictionary<int, ItemData> itemDataDic = [];
    readonly Dictionary<int, UserItemData> userItemDataDic = [];

    /// <summary>The player has more or fewer items.</summary>
    public event Action? StockCountChangedEvent;

    public IReadOnlyDictionary<int, ItemData> ItemDataDic => itemDataDic;

    /// <summary>The living stock: whoever changes a record saves it, too.</summary>
    public Dictionary<int, UserItemData> UserItemDataDic => userItemDataDic;

    static UserCommonManager Status => Director.I.UserCommon;

    /// <summary>Reads all tables and the player's things; called when the scene begins.</summary>
    public void Init()
    {
        CharacterLevelLimitDataManager.I.Init();
        Fill(itemDataDic, DataStore.Item.LoadMaster(), item => item.Id);
        Fill(weaponDataDic, DataStore.Weapon.LoadMaster(), weapon => weapon.Id);
        Fill(charaDataDic, DataStore.Character.LoadMaster(), character => character.Id);
        ReadStock();
        Director.I.Sound.RegisterSe(SeDic.Keys);
        Director.I.Sound.LoadSound();
    }

    public void UpdateStockCountEvent() => StockCountChangedEvent?.Invoke();

    /// <summary>
    /// Saves all that happens in the action at one stroke, as <see cref="DataStore.Commit"/>, and shows the stock as it was
    /// if that fails. Whoever gives for something else does both in here.
    /// </summary>
    public void Commit(Action changes)
    {
        try
        {
            DataStore.Commit(changes);
        }
        catch
        {
            ReadStock();
            Status.ResetCurrentGoldGem();
            if (!WeaponBehaviourManager.IsNull)
                WeaponBehaviourManager.I.InitUserWeaponData();
            if (!CharacterBehaviourManager.IsNull)
                CharacterBehaviourManager.I.SetUserCharaData();
            throw;
        }
    }

    /// <summary>As <see cref="Commit"/>, also where no road is: there nothing is kept beside the files.</summary>
    public static void CommitAnywhere(Action changes)
    {
        if (IsNull)
            DataStore.Commit(changes);
        else
            I.Commit(changes);
    }

    /// <summary>Records that screens show go on to be those of the stock.</summary>
    void ReadStock()
    {
        var saved = DataStore.Item.GetAllItem().ToDictionary(item => item.Id);
        foreach (int id in userItemDataDic.Keys.Except(saved.Keys).ToList())
            userItemDataDic.Remove(id);
        foreach (var (id, item) in saved)
            if (userItemDataDic.TryGetValue(id, out var shown))
                (shown.Quantity, shown.IsUse, shown.EndTime) = (item.Quantity, item.IsUse, item.EndTime);
            else
                userItemDataDic.Add(id, item);
    }

    static void Fill<T>(Dictionary<int, T> map, List<T> rows, Func<T, int> id)
    {
        map.Clear();
        foreach (var row in rows)
            map[id(row)] = row;
    }
}
