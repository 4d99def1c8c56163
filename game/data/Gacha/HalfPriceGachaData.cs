namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A gacha that costs half until its end.</summary>
public sealed class HalfPriceGachaData
{
    [JsonKey("gid")] public string GachaId = "";
    [JsonKey("ver")] public int Version;
    [JsonKey("end")] public long EndTime;
}
