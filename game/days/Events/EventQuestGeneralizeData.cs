namespace Tessaron.MainMenu.Event;

using System.Numerics;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A quest at one difficulty, and how far the player has come there.</summary>
public sealed class EventQuestGeneralizeData
{
    /// <summary>Whether the player's record was saved before; only then changes by the designers are.</summary>
    readonly bool isExistSaveData;

    readonly int userRank;

    /// <param name="isResetDifficulty">Whether the designers have begun it anew.</param>
    public EventQuestGeneralizeData(EventStageNameData row, int userRank, out bool isResetDifficulty)
    {
        (EventStageNameData, this.userRank) = (row, userRank);
        var saved = DataStore.Stage.GetStage(StageKind.EventStage, row.Id, row.DifficultyLevel);
        isExistSaveData = saved != null;
        UserStageData = saved ?? MakeRecord(row);
        isResetDifficulty = UserStageData.ResetNumber != row.ResetNumber;
        if (isResetDifficulty)
        {
            UserStageData.ResetNumber = row.ResetNumber;
            ResetProgressData();
        }
        if (UserStageData.TimeResetNumber != row.TimeResetNumber)
        {
            UserStageData.TimeResetNumber = row.TimeResetNumber;
            ResetTimeData();
        }
    }

    public EventStageNameData EventStageNameData { get; }
    public UserStageData UserStageData { get; }

    /// <summary>Null until it is loaded.</summary>
    public Sprite? BannerSprite { get; private set; }

    public bool IsRankLimit => userRank < EventStageNameData.RankLimit;

    /// <summary>That of a player who has never been there.</summary>
    public static UserStageData MakeRecord(EventStageNameData row) => new()
    {
        Id = row.Id, Difficulty = row.DifficultyLevel, StageKind = StageKind.EventStage, ResetNumber = row.ResetNumber, TimeResetNumber = row.TimeResetNumber,
    };

    public void ResetProgressData()
    {
        (UserStageData.ClearCount, UserStageData.Progress, UserStageData.IsGetReward) = (0, 0, false);
        SaveKnownStage();
    }

    public void ResetTimeData()
    {
        UserStageData.IsTimeAttackGoldReward = UserStageData.IsTimeAttackSilverReward = UserStageData.IsTimeAttackBronzeReward = false;
        UserStageData.BestClearTime = UserStageData.NoTime;
        SaveKnownStage();
    }

    public void SaveStage()
    {
        UserStageData.IsGetRewardDialog = false;
        DataStore.Stage.SaveStage(UserStageData);
    }

    /// <summary>Asks for the sign of the quest along with others.</summary>
    public void RegisteSprite() => Director.I.Resource.RegisterListStageEvent(EventStageNameData.ImageName, TakeSprite);

    /// <summary>Calls back as soon as the sign is there.</summary>
    public void SetSpriteCollback(Action callback)
    {
        if (BannerSprite != null)
            callback();
        else
            Director.I.Resource.LoadStageEvent(EventStageNameData.ImageName, () =>
            {
                TakeSprite();
                callback();
            });
    }

    void TakeSprite() => BannerSprite = Director.I.Resource.GetStageEvent(EventStageNameData.ImageName, new Vector2(0.5f));

    void SaveKnownStage()
    {
        if (isExistSaveData)
            SaveStage();
    }
}
