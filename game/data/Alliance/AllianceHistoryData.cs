namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A finished group of the alliance board.</summary>
public sealed class AllianceHistoryData
{
    [JsonKey("a")] public int Number;
    [JsonKey("b")] public GroupKind Kind;

    /// <summary>Its blocks in order.</summary>
    [JsonKey("c")] public List<AllianceParameter> List = [];

    /// <summary>The place of the large block that the player took; −1 for none.</summary>
    [JsonKey("d")] public int GotMajorIndex;
}
