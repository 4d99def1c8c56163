namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How far the player has come in a world at one difficulty.</summary>
public sealed class UserStageData
{
    const float NoTime = -1;

    /// <summary>Of the world.</summary>
    [JsonKey("a")] public int Id;

    /// <summary>From 1.</summary>
    [JsonKey("b")] public int Difficulty;

    [JsonKey("c")] public int ClearCount;
    [JsonKey("d")] public StageKind StageKind;

    /// <summary>The furthest stage that was reached, less one.</summary>
    [JsonKey("e")] public int Progress;

    /// <summary>When the designers change the world's number, the player begins it anew.</summary>
    [JsonKey("g")] public int ResetNumber;

    /// <summary>Whether the bonus for clearing the world was given.</summary>
    [JsonKey("f")] public bool IsGetReward;

    /// <summary>Whether the player still has to be shown that bonus.</summary>
    [JsonKey("h")] public bool IsGetRewardDialog;

    /// <summary>In seconds; −1 before the first clear.</summary>
    [JsonKey("i")] public float BestClearTime = NoTime;

    /// <summary>The same as <see cref="ResetNumber"/> for the best time and its rewards.</summary>
    [JsonKey("j")] public int TimeResetNumber;

    [JsonKey("k")] public bool IsTimeAttackGoldReward;
    [JsonKey("l")] public bool IsTimeAttackSilverReward;
    [JsonKey("m")] public bool IsTimeAttackBronzeReward;
}
