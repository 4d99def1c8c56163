namespace Tessaron.Battle.Stage;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What a battle shows and rules about its world as a whole.</summary>
// To come: filling it from the rows of names.
public sealed class WorldData
{
    public StageNameData? StageNameData { get; set; }
    public EventStageNameData? EventStageNameData { get; set; }
    public int Id { get; set; }
    public int DifficultyLevel { get; set; }
    public StageKind StageKind { get; set; }
    public string StageName { get; set; } = "";
    public string DifficultyName { get; set; } = "";
    public string WorldName { get; set; } = "";
    public int ResetNumber { get; set; }
    public int TimeResetNumber { get; set; }
    public Attribute Attribute { get; set; }
    public Type EnemyType1 { get; set; }
    public Type EnemyType2 { get; set; }
    public bool IsImpossibleContinue { get; set; }
    public bool IsAddTimeByDamage { get; set; }
    public bool IsChangeNpcRecoveryToSkill { get; set; }
    public bool IsFirstTimeDisplay { get; set; }
    public ClearTimeRewardData? GoldClearTimeRewardData { get; set; }
    public ClearTimeRewardData? SilverClearTimeRewardData { get; set; }
    public ClearTimeRewardData? BronzeClearTimeRewardData { get; set; }
}
