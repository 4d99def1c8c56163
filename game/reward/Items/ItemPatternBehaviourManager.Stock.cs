namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

// How much there is of everything, and how much there may be.
public sealed partial class ItemPatternBehaviourManager
{
    public long GetStockCount(ItemPatternData data) => GetStockCount(data.Type, data.Id);

    public long GetStockCount(ItemType type, int id) => throw new NotImplementedException();

    public long GetStockCountIncludingUseingCount(ItemPatternData data) => GetStockCountIncludingUseingCount(data.Type, data.Id);

    /// <summary>With a jam that is open just now.</summary>
    public long GetStockCountIncludingUseingCount(ItemType type, int id) => throw new NotImplementedException();

    public bool CheckIsStockOverMax(ItemType type, long count) => GetMaxCountOrNull(type, out long maxCount) && count > maxCount;

    /// <summary>False, and 0, for what has no limit.</summary>
    public bool GetMaxCountOrNull(ItemType type, out long maxCount) => throw new NotImplementedException();

    public bool CheckIsNonItem(ItemPatternData? data) => data == null || CheckIsNonItem(data.Type, data.Id, data.Quantity);

    /// <summary>Whether nothing would be given.</summary>
    public bool CheckIsNonItem(ItemType type, int id, int count) => throw new NotImplementedException();

    public bool CheckIsHaveSeedStatusItem() => throw new NotImplementedException();

    /// <summary>The draw for which a ticket is good.</summary>
    public GachaType GetGachaType(ItemKind itemkind) => throw new NotImplementedException();

    /// <summary>What replaces copies of a character for which there is no use any more.</summary>
    public int GetCharacterChangeItemId(Rarity rare) => throw new NotImplementedException();

    public ItemPatternData GetCharacterChangeItem(Rarity rare, int count) => throw new NotImplementedException();

    public ItemPatternData[] GetCharacterChangeItem((int count, Rarity rarity)[] over) => throw new NotImplementedException();

    /// <summary>A new list in which each thing stands once.</summary>
    public List<ItemPatternData> ItemListToMerger(IList<ItemPatternData> itemList) => throw new NotImplementedException();
}
