namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A setting of the alliance board.</summary>
[Table(MasterKind.AllianceDefine)]
public sealed class AllianceDefineData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public int Value;
}
