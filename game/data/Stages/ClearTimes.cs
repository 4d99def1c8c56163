namespace Tessaron.Data;

/// <summary>For a quick climb.</summary>
public enum ClearMedal { None, Bronze, Silver, Gold }

/// <summary>The three times to beat in a world or an event.</summary>
public readonly record struct ClearTimes(ClearTimeRewardData Gold, ClearTimeRewardData Silver, ClearTimeRewardData Bronze)
{
    public ClearTimes(StageNameData stage) : this(stage.GoldClearTimeRewardData, stage.SilverClearTimeRewardData, stage.BronzeClearTimeRewardData) { }

    public ClearTimes(EventStageNameData stage) : this(stage.GoldClearTimeRewardData, stage.SilverClearTimeRewardData, stage.BronzeClearTimeRewardData) { }

    /// <summary>Whether there is any time to beat.</summary>
    public bool Exist => Gold.ClearTime > 0 || Silver.ClearTime > 0 || Bronze.ClearTime > 0;

    /// <param name="bestTime">In seconds; −1 for none.</param>
    public ClearMedal MedalFor(float bestTime) =>
        bestTime < 0 ? ClearMedal.None
        : bestTime <= Gold.ClearTime ? ClearMedal.Gold
        : bestTime <= Silver.ClearTime ? ClearMedal.Silver
        : bestTime <= Bronze.ClearTime ? ClearMedal.Bronze
        : ClearMedal.None;

    /// <summary>Whether the player has earned a gift and not received it.</summary>
    public bool OwesReward(UserStageData record) => record.BestClearTime >= 0 && (
        record.BestClearTime <= Gold.ClearTime && !record.IsTimeAttackGoldReward
        || record.BestClearTime <= Silver.ClearTime && !record.IsTimeAttackSilverReward
        || record.BestClearTime <= Bronze.ClearTime && !record.IsTimeAttackBronzeReward);
}
