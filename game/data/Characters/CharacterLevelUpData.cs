namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a character pays to reach a level. Normal ones pay nothing.</summary>
[Table(MasterKind.CharacterLevelUp, IsBuiltIn = true)]
public sealed class CharacterLevelUpData : MasterDataBase
{
    /// <summary>The level that is reached.</summary>
    [JsonKey("a")] public int Level;

    [JsonKey("ba")] public int RareUserRank;
    [JsonKey("bb")] public int RareItemCount;
    [JsonKey("bc")] public int RareGold;
    [JsonKey("ca")] public int SuperRareUserRank;
    [JsonKey("cb")] public int SuperRareItemCount;
    [JsonKey("cc")] public int SuperRareGold;
    [JsonKey("da")] public int UltraRareUserRank;
    [JsonKey("db")] public int UltraRareItemCount;
    [JsonKey("dc")] public int UltraRareGold;
    [JsonKey("ea")] public int LegendaryUserRank;
    [JsonKey("eb")] public int LegendaryItemCount;
    [JsonKey("ec")] public int LegendaryGold;
}
