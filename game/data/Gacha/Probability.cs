namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>How often each number of stars is drawn, in shares of their sum.</summary>
public sealed class Probability
{
    [JsonKey("starOne")] public int StarOneProbability;
    [JsonKey("starTwo")] public int StarTwoProbability;
    [JsonKey("starThree")] public int StarThreeProbability;
    [JsonKey("starFour")] public int StarFourProbability;
    [JsonKey("starFive")] public int StarFiveProbability;
}
