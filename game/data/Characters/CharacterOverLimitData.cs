namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a character pays to break its limit once more; where no twins are needed, the row says nothing.</summary>
[Table(MasterKind.CharacterOverLimit)]
public sealed class CharacterOverLimitData : MasterDataBase
{
    /// <summary>So many twins are used up.</summary>
    [JsonKey("ba")] public int RareCharacterCount;

    [JsonKey("bb")] public int RareGold;

    /// <summary>The limit break that is reached.</summary>
    [JsonKey("bc")] public int RareCount;

    [JsonKey("ca")] public int SuperRareCharacterCount;
    [JsonKey("cb")] public int SuperRareGold;
    [JsonKey("cc")] public int SuperRareCount;
    [JsonKey("da")] public int UltraRareCharacterCount;
    [JsonKey("db")] public int UltraRareGold;
    [JsonKey("dc")] public int UltraRareCount;
    [JsonKey("ea")] public int LegendaryCharacterCount;
    [JsonKey("eb")] public int LegendaryGold;
    [JsonKey("ec")] public int LegendaryCount;
}
