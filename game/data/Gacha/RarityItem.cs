namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>What can be drawn, by its number of stars.</summary>
public sealed class RarityItem
{
    [JsonKey("starOne")] public List<string> StarOneList = [];
    [JsonKey("starTwo")] public List<string> StarTwoList = [];
    [JsonKey("starThree")] public List<string> StarThreeList = [];
    [JsonKey("starFour")] public List<string> StarFourList = [];
    [JsonKey("starFive")] public List<string> StarFiveList = [];
}
