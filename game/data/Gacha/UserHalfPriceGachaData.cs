namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>Which draws of a gacha the player can still have at half the price.</summary>
public sealed class UserHalfPriceGachaData
{
    [JsonKey("a")] public string GachaId = "";
    [JsonKey("b")] public bool IsSingle;
    [JsonKey("c")] public bool IsMultiple;

    /// <summary>Of the campaign; a newer one gives both draws again.</summary>
    [JsonKey("d")] public int Version;
}
