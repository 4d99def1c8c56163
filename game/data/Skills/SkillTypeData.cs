namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How skills of one type add up.</summary>
[Table(MasterKind.SkillType, IsBuiltIn = true)]
public sealed class SkillTypeData : MasterDataBase
{
    [JsonKey("a"), Named<SkillType>] public int Id;

    /// <summary>So many skills of the type count; further ones do nothing.</summary>
    [JsonKey("b")] public int StackCount;
}
