namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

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
