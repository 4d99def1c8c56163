namespace Tessaron.Define;

/// <summary>The values kept in StageFile.json.</summary>
public enum UserStageKind { None, StageData, WorldData, OpenStage, SelectStage, SelectDifficulty }

/// <summary>The layers of a stage map.</summary>
public enum TileType
{
    Normal,
    /// <summary>Carries units, but lets them pass from below and on demand.</summary>
    Platform,
    MagicPlatfrom,
    NoHit,
    Water,
    /// <summary>Ground that stops even what ignores walls.</summary>
    NotIgnore,
    NoHit2,
}

public enum StageKind { None, NormalStage, EventStage, PvpStage }

/// <summary>What waits on a floor.</summary>
public enum StageFloorType { None, Start, Normal, Angel, Boss, LastBoss }

public enum FloorKind { None, Normal, LuckGoddess }

/// <summary>How precious a treasure is.</summary>
public enum DropRare { None, Normal, Rare, SuperRare }

/// <summary>When a try of a quest counts.</summary>
public enum TrackPoint { Entry, Clear }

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
