namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>All files that the game can download.</summary>
public sealed class Manifest
{
    [JsonKey("ab")] public List<AssetData> AssetBundleDatas = [];

    /// <summary>The designers' tables.</summary>
    [JsonKey("ms")] public List<AssetData> MasterDatas = [];

    [JsonKey("abc")] public int AssetBundleCount;
    [JsonKey("msc")] public int MasterDataCount;
}
