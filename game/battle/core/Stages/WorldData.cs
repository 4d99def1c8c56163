/*
 * Gathers what a battle needs to know of its world from one table row, normal or event, so that
 * readers needn't care which table it came from. Each row constructor keeps its row and copies the
 * values, passing names and rewards through SetNames and SetRewards. The copies are independent
 * properties: setting one later updates neither the row nor values derived from it, such as
 * WorldName.
 */
namespace Tessaron.Battle.Stage;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What a battle shows and rules about its world as a whole.</summary>
public sealed class WorldData
{
    public WorldData() { }

    public WorldData(StageNameData row)
    {
        StageNameData = row;
        (Id, DifficultyLevel) = (row.Id, row.DifficultyLevel);
        // Needs DifficultyLevel, so it has to come after the assignment above.
        SetNames(row.StageName, row.Difficulty);
        (ResetNumber, TimeResetNumber) = (row.ResetNumber, row.TimeResetNumber);
        // A normal row names no attribute of its own; it is looked up from the boss, with None
        // when no enemy data is found. BattleUtility must therefore be there before this
        // constructor runs.
        Attribute = BattleUtility.I.GetEnemyData(row.BossId)?.Attribute ?? Attribute.None;
        (EnemyType1, EnemyType2) = (row.BossType, row.SubType);
        SetRewards(row.GoldClearTimeRewardData, row.SilverClearTimeRewardData, row.BronzeClearTimeRewardData);
    }

    public WorldData(EventStageNameData row)
    {
        EventStageNameData = row;
        (Id, DifficultyLevel) = (row.Id, row.DifficultyLevel);
        SetNames(row.StageName, row.Difficulty);
        (ResetNumber, TimeResetNumber) = (row.ResetNumber, row.TimeResetNumber);
        (Attribute, EnemyType1, EnemyType2) = (row.Attribute, row.Type, row.SubType);
        (IsImpossibleContinue, IsAddTimeByDamage) = (row.IsImpossibleContinue, row.IsAddTimeByDamage);
        (IsChangeNpcRecoveryToSkill, IsFirstTimeDisplay) = (row.IsChangeNpcRecoveryToSkill, row.IsFirstTimeDisplay);
        SetRewards(row.GoldClearTimeRewardData, row.SilverClearTimeRewardData, row.BronzeClearTimeRewardData);
    }

    /// <summary>
    /// The row constructors fill either this or EventStageNameData and leave the other null.
    /// </summary>
    public StageNameData? StageNameData { get; set; }
    public EventStageNameData? EventStageNameData { get; set; }
    public int Id { get; set; }
    public int DifficultyLevel { get; set; }

    /// <summary>Says the normal kind for events, too: ask the stage manager which it is.</summary>
    public StageKind StageKind { get; set; } = StageKind.NormalStage;

    public string StageName { get; set; } = "";
    public string DifficultyName { get; set; } = "";

    /// <summary>With the difficulty, unless it is the lowest.</summary>
    public string WorldName { get; set; } = "";

    public int ResetNumber { get; set; }
    public int TimeResetNumber { get; set; }
    public Attribute Attribute { get; set; }
    /// <summary>
    /// From BossType in a normal row, but from Type in an event row.
    /// </summary>
    public Type EnemyType1 { get; set; }
    public Type EnemyType2 { get; set; }
    /// <summary>
    /// This and the three flags below are copied from event rows only; a normal row leaves them
    /// false.
    /// </summary>
    public bool IsImpossibleContinue { get; set; }
    public bool IsAddTimeByDamage { get; set; }
    public bool IsChangeNpcRecoveryToSkill { get; set; }
    public bool IsFirstTimeDisplay { get; set; }
    /// <summary>
    /// The three rewards are null only until a row or a setter fills them.
    /// </summary>
    public ClearTimeRewardData? GoldClearTimeRewardData { get; set; }
    public ClearTimeRewardData? SilverClearTimeRewardData { get; set; }
    public ClearTimeRewardData? BronzeClearTimeRewardData { get; set; }

    void SetNames(string stage, string difficulty)
    {
        (StageName, DifficultyName) = (stage, difficulty);
        // Level 1 of "Cave" with "Hard" gives "Cave", level 2 gives "Cave Hard".
        WorldName = DifficultyLevel > 1 ? $"{stage} {difficulty}" : stage;
    }

    void SetRewards(ClearTimeRewardData gold, ClearTimeRewardData silver, ClearTimeRewardData bronze) =>
        (GoldClearTimeRewardData, SilverClearTimeRewardData, BronzeClearTimeRewardData) = (gold, silver, bronze);
}
