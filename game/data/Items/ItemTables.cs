namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A kind of item.</summary>
[Table(MasterKind.Item, IsBuiltIn = true)]
public sealed class ItemData : MasterDataBase
{
    [JsonKey("a"), Named<ItemKind>] public int Id;
    [JsonKey("c")] public ItemType ItemType;
    [JsonKey("d")] public Rarity Rarity;
    [JsonKey("f"), Asset(Define.ResourceLoad.ItemPath)] public string IconName = "";
    [JsonKey("g")] public int PriceMoney;
    [JsonKey("h")] public int PriceGem;
    [JsonKey("i")] public ItemUseType ItemUseType;

    /// <summary>How strong it works, in percent.</summary>
    [JsonKey("j")] public float BuffValue;

    /// <summary>Minutes or uses, as the use type says.</summary>
    [JsonKey("k")] public int Time;

    /// <summary>What is in a bundle.</summary>
    [JsonKey("n"), RowOf<ItemSetData>] public int SetId;
}

/// <summary>A bundle of items.</summary>
[Table(MasterKind.ItemSet)]
public sealed class ItemSetData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b"), Asset(Define.ResourceLoad.ItemSetPath, "_jp", "_en", "_kr", "_tw", "_cn")] public string ImageName = "";
    [JsonKey("c")] public List<ItemPatternData> ItemList = [];
}

/// <summary>A reward or a cost.</summary>
public sealed class ItemPatternData
{
    /// <summary>A weapon, a character or an item, as the type says; gold, gems and experience have none.</summary>
    [JsonKey("a"), RowByType(nameof(Type))] public int Id;

    [JsonKey("b")] public int Quantity;
    [JsonKey("c")] public ItemType Type;

    public ItemPatternData() { }

    public ItemPatternData(ItemType type, int id, int quantity) => (Type, Id, Quantity) = (type, id, quantity);
}

/// <summary>An offer of the exchange.</summary>
[Table(MasterKind.ExchangeItem)]
public sealed class ExchangeItemData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public ItemPatternData ExchangeItem = new();

    /// <summary>What it costs.</summary>
    [JsonKey("c")] public List<ItemPatternData> ItemList = [];
}

public static partial class DataStore
{
    public static partial class Item
    {
        public static List<ItemData> LoadMaster() => Master.Load<ItemData>();
    }

    public static class ItemSet
    {
        public static List<ItemSetData> LoadMaster() => Master.Load<ItemSetData>();
    }

    public static class ExchangeItem
    {
        public static List<ExchangeItemData> LoadMaster() => Master.Load<ExchangeItemData>();
    }
}
