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

/// <summary>A file that the game can download.</summary>
public sealed class AssetData
{
    /// <summary>Without ending.</summary>
    [JsonKey("n")] public string Name = "";

    /// <summary>Rises with each change.</summary>
    [JsonKey("v")] public int Version;

    public AssetData() { }

    public AssetData(string name, int version) => (Name, Version) = (name, version);
}
