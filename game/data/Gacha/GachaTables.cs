namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A prize; it belongs to the probability with the same section and kind.</summary>
public abstract class GachaItemData : MasterDataBase
{
    [JsonKey("a")] public int RareSection;
    [JsonKey("b"), TextNumber, RowByType(nameof(Type))] public int Id;
    [JsonKey("c")] public ItemType Type;
    [JsonKey("d")] public int MinCount;
    [JsonKey("e")] public int MaxCount;
}

/// <summary>A prize of the free gacha.</summary>
[Table(MasterKind.FreeGachaItem)]
public sealed class FreeGachaItemData : GachaItemData;

/// <summary>A prize of the medal gacha.</summary>
[Table(MasterKind.MedalGachaItem)]
public sealed class MedalGachaItemData : GachaItemData;

/// <summary>How likely a kind of prize is.</summary>
public abstract class GachaProbabilityData : MasterDataBase
{
    [JsonKey("a")] public int RareSection;
    [JsonKey("b")] public ItemType Type;
    [JsonKey("c")] public float Probability;
}

/// <summary>How likely a kind of prize is in the free gacha.</summary>
[Table(MasterKind.FreeGachaProbability)]
public sealed class FreeGachaProbabilityData : GachaProbabilityData;

/// <summary>How likely a kind of prize is in the medal gacha.</summary>
[Table(MasterKind.MedalGachaProbability)]
public sealed class MedalGachaProbabilityData : GachaProbabilityData;

public static partial class DataStore
{
    public static class FreeGacha
    {
        public static List<FreeGachaItemData> LoadItemMaster() => Master.Load<FreeGachaItemData>();
        public static List<FreeGachaProbabilityData> LoadProbabilityMaster() => Master.Load<FreeGachaProbabilityData>();
    }

    public static class MedalGacha
    {
        public static List<MedalGachaItemData> LoadItemMaster() => Master.Load<MedalGachaItemData>();
        public static List<MedalGachaProbabilityData> LoadProbabilityMaster() => Master.Load<MedalGachaProbabilityData>();
    }
}
