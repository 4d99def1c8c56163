namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The three times to beat on a stage, with a medal and a gift each. Whoever opens it gives what is owed.</summary>
public sealed class TimeAttackDialog : CommonDialog
{
    /// <summary>Whether any time can be beaten here.</summary>
    public bool IsExistData => throw new NotImplementedException();

    /// <summary>Whether pictures wait until somebody starts the queue.</summary>
    public bool IsRegistar { get; set; }

    /// <param name="bestTime">In seconds; -1 for none.</param>
    public void SetStageData(StageNameData stage, float bestTime) => throw new NotImplementedException();

    public void SetStageData(EventStageNameData stage, float bestTime) => throw new NotImplementedException();

    public void SetStageData(
        string stageName, int difficultyLevel, string difficultyName, Color difficultyTextColor, Color difficultyTextBackColor, Color difficultyBackColor,
        ClearTimeRewardData goldData, ClearTimeRewardData silverData, ClearTimeRewardData bronzeData, float bestTime) => throw new NotImplementedException();

    /// <summary>Medals whose gift was received were shown already.</summary>
    public void SetAlreadyDirection(UserStageData record) => throw new NotImplementedException();

    public void SetAlreadyDirection(bool isGold, bool isSilver, bool isBronze) => throw new NotImplementedException();

    /// <summary>Which times are beaten.</summary>
    public void GetClearFlag(ref bool isGoldClear, ref bool isSilverClear, ref bool isBronzeClear) => throw new NotImplementedException();

    /// <summary>Whether a gift is owed.</summary>
    public bool IsPossibleGetReward(UserStageData record) => throw new NotImplementedException();

    public bool IsPossibleGetReward(bool isGoldReceived, bool isSilverReceived, bool isBronzeReceived) => throw new NotImplementedException();

    /// <summary>The gifts that are owed.</summary>
    public List<ItemPatternData> GetReward(UserStageData record) => throw new NotImplementedException();

    public List<ItemPatternData> GetReward(bool isGoldReceived, bool isSilverReceived, bool isBronzeReceived) => throw new NotImplementedException();
}
