namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

// What things are called and how they look.
public sealed partial class ItemPatternBehaviourManager
{
    public const string TypePath = "ItemTypeList";

    public string GetItemName(ItemPatternData data) => GetItemName(data.Type, data.Id);

    public string GetItemName(ItemType type, int id) => throw new NotImplementedException();

    public string GetIconPath(ItemPatternData data) => GetIconPath(data.Type, data.Id);

    /// <summary>The name of the picture's file; empty for what has none of its own.</summary>
    public string GetIconPath(ItemType type, int id) => throw new NotImplementedException();

    public Rarity GetRare(ItemPatternData data) => GetRare(data.Type, data.Id);

    public Rarity GetRare(ItemType type, int id) => throw new NotImplementedException();

    public ItemViewData GetBonusResultViewData(ItemPatternData item) => GetBonusResultViewData(item.Type, item.Id, item.Quantity);

    public ItemViewData GetBonusResultViewData(ItemType type, int id, int count) =>
        new() { type = type, id = id, path = GetIconPath(type, id), name = GetItemName(type, id), rare = GetRare(type, id), count = count };

    public ItemViewData[] GetBonusResultViewData(IList<ItemPatternData> itemList) => [.. itemList.Select(GetBonusResultViewData)];

    /// <summary>Loads the pictures of a list before it is shown.</summary>
    public void RegisterLoadIconList(List<ItemPatternData> itemList) => throw new NotImplementedException();

    /// <summary>Lets the icon be tapped if there is more to tell.</summary>
    public void SetItemDetailEnable(CommonItemIcon icon, ItemPatternData data) => throw new NotImplementedException();
}
