namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>
/// The one road by which anything reaches the player or leaves him. Scenes outside battle hold one; it knows how much there is
/// of everything, what it is called, and shows what was won.
/// </summary>
public sealed partial class ItemPatternBehaviourManager : SingletonComponent<ItemPatternBehaviourManager>
{
    readonly Dictionary<int, WeaponData> weaponDataDic = [];
    readonly Dictionary<int, CharacterData> charaDataDic = [];
    readonly Dictionary<int, ItemData> itemDataDic = [];
    readonly Dictionary<int, UserItemData> userItemDataDic = [];

    public event Action? StockCountChangedEvent;

    public IReadOnlyDictionary<int, ItemData> ItemDataDic => itemDataDic;

    /// <summary>The living stock: whoever changes a record saves it, too.</summary>
    public Dictionary<int, UserItemData> UserItemDataDic => userItemDataDic;

    /// <summary>Reads all tables and the player's things; called when the scene begins.</summary>
    public void Init()
    {
        Fill(itemDataDic, DataStore.Item.LoadMaster(), item => item.Id);
        Fill(weaponDataDic, DataStore.Weapon.LoadMaster(), weapon => weapon.Id);
        Fill(charaDataDic, DataStore.Character.LoadMaster(), character => character.Id);
        ReadStock();
    }

    public void UpdateStockCountEvent() => StockCountChangedEvent?.Invoke();

    void ReadStock() => Fill(userItemDataDic, DataStore.Item.GetAllItem(), item => item.Id);

    static void Fill<T>(Dictionary<int, T> map, List<T> rows, Func<T, int> id)
    {
        map.Clear();
        foreach (var row in rows)
            map[id(row)] = row;
    }
}
