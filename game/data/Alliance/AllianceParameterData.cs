namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A boost of the alliance board.</summary>
[Table(MasterKind.AllianceParameter)]
public sealed class AllianceParameterData : MasterDataBase
{
    [JsonKey("a"), Fallback<AllianceParameter>(AllianceParameter.GoldS)] public AllianceParameter Id = AllianceParameter.GoldS;
    [JsonKey("b"), Fallback<AllianceSize>(AllianceSize.S)] public AllianceSize Size;
    [JsonKey("c"), Fallback<AllianceType>(AllianceType.Item)] public AllianceType Type;
    [JsonKey("d")] public AllianceTarget Target;

    /// <summary>Of an attack or hit-point boost.</summary>
    [JsonKey("e")] public float Rate;

    /// <summary>What an item boost gives.</summary>
    [JsonKey("f")] public List<ItemPatternData> ItemList = [];
}
