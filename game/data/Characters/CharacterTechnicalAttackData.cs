namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>A technical attack of a character.</summary>
public sealed class CharacterTechnicalAttackData
{
    [JsonKey("a"), RowOf<TechnicalAttackData>] public int TechnicalAttackId;

    /// <summary>The level from which it can be opened; below 2 it is open from the start.</summary>
    [JsonKey("b")] public int ReleaseLevel;

    /// <summary>What opening it costs.</summary>
    [JsonKey("c")] public List<ItemPatternData> ReleaseItemList = [];
}
