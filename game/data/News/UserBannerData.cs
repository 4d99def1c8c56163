namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A downloaded picture.</summary>
public sealed class UserBannerData
{
    [JsonKey("a")] public string Id = "";

    /// <summary>On the content server.</summary>
    [JsonKey("b")] public string FileName = "";

    [JsonKey("c")] public byte[] ImageByte = [];

    /// <summary>When it can go, in Unix seconds of this device's clock.</summary>
    [JsonKey("d")] public long Expiry;

    [JsonKey("e")] public LocalizeType LocalizeType;
}
