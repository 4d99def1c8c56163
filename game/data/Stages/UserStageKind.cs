namespace Tessaron.Define;

/// <summary>The values kept in StageFile.json.</summary>
public enum UserStageKind { None, StageData, WorldData, OpenStage, SelectStage, SelectDifficulty }

public static partial class Define
{
    static readonly ConstantTable<UserStageKind> stageSaveKeys = new(typeof(StageSaveKey));

    public static string KeyName(UserStageKind kind) => stageSaveKeys[kind];

    /// <summary>The keys of StageFile.json. The players' files hold these very texts.</summary>
    public static class StageSaveKey
    {
        public const string StageData = "001_StageData";
        public const string WorldData = "002_WorldData";
        public const string OpenStage = "003_OpenStage";
        public const string SelectStage = "004_SelectStage";
        public const string SelectDifficulty = "005_SelectDifficulty";
    }
}
