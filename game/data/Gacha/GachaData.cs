namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>From what a gacha draws, and with which chances.</summary>
public sealed class GachaData
{
    [JsonKey("id")] public string? Id;
    [JsonKey("item")] public RarityItem? IdList;
    [JsonKey("probability")] public Probability? Probability;
    [JsonKey("extra")] public List<string>? ExtraIdList;
    [JsonKey("presents")] public List<Present>? PresentList;
}
