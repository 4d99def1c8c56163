namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>How far the player has come in each world, their tries, and the events that are open.</summary>
    public static partial class Stage
    {
        static readonly SavedValues<UserStageKind> values = new(Define.SaveFileName.StageFile, Define.KeyName);

        public static List<UserStageData> GetAllList() => values.GetList<UserStageData>(UserStageKind.StageData);

        /// <summary>Null for a world that the player hasn't seen at this difficulty.</summary>
        public static UserStageData? GetStage(StageKind kind, int id, int difficulty) =>
            GetAllList().Find(stage => IdentityOf(stage) == (id, kind, difficulty));

        /// <param name="difficulty">0 for all.</param>
        public static List<UserStageData> GetAllStage(StageKind kind, int difficulty) =>
            GetAllList().FindAll(stage => stage.StageKind == kind && (difficulty == 0 || stage.Difficulty == difficulty));

        /// <summary>Missions hear of a world that was cleared.</summary>
        public static void SaveStage(UserStageData stage)
        {
            SaveStageList([stage]);
            if (stage is { StageKind: StageKind.NormalStage, Difficulty: 1, ClearCount: > 0 })
                Mission.SaveJudgeData(MissionJudge.OnceClearWorld, stage.Id);
        }

        public static void SaveStageList(List<UserStageData> stages)
        {
            var all = GetAllList();
            foreach (var stage in stages)
                TellOfClear(stage, all.Find(old => IdentityOf(old) == IdentityOf(stage)));
            all.Put(stages, IdentityOf);
            SaveAllStageList(all);
        }

        public static void SaveAllStageList(List<UserStageData> stages) => values.SetList(UserStageKind.StageData, stages);

        public static void DeleteStage(StageKind kind, int id, int difficulty) =>
            SaveAllStageList(GetAllList().FindAll(stage => IdentityOf(stage) != (id, kind, difficulty)));

        /// <summary>Forgets these worlds at every difficulty.</summary>
        public static void DeleteStageList((int Id, StageKind Kind)[] worlds)
        {
            var all = GetAllList();
            if (all.RemoveAll(stage => worlds.Contains((stage.Id, stage.StageKind))) > 0)
                SaveAllStageList(all);
        }

        public static void DeleteAllStage() => values.Delete(UserStageKind.StageData);

        /// <summary>The world that the home page shows.</summary>
        public static int GetSelectStage() => values.Get(UserStageKind.SelectStage, 1);
        public static void SaveSelectStage(int id) => values.Set(UserStageKind.SelectStage, id);
        public static void DeleteSelectStage() => values.Delete(UserStageKind.SelectStage);

        public static int GetSelectDifficulty() => values.Get(UserStageKind.SelectDifficulty, 1);
        public static void SaveSelectDifficulty(int difficulty) => values.Set(UserStageKind.SelectDifficulty, difficulty);
        public static void DeleteSelectDifficulty() => values.Delete(UserStageKind.SelectDifficulty);

        public static List<UserWorldData> GetWorldDataList() => values.GetList<UserWorldData>(UserStageKind.WorldData);

        public static UserWorldData? GetWorldData(StageKind kind, int id) =>
            GetWorldDataList().Find(world => world.Id == id && world.StageKind == kind);

        public static void SaveWorldData(UserWorldData world)
        {
            var all = GetWorldDataList();
            all.Put([world], other => (other.Id, other.StageKind));
            values.SetList(UserStageKind.WorldData, all);
        }

        public static void DeleteWorldData(int id, StageKind kind) => DeleteWorldDataList([(id, kind)]);

        public static void DeleteWorldDataList((int Id, StageKind Kind)[] worlds)
        {
            var all = GetWorldDataList();
            if (all.RemoveAll(world => worlds.Contains((world.Id, world.StageKind))) > 0)
                values.SetList(UserStageKind.WorldData, all);
        }

        public static List<UserOpenStageData> GetOpenStageList() => values.GetList<UserOpenStageData>(UserStageKind.OpenStage);

        public static void SaveOpenStage(UserOpenStageData stage)
        {
            var all = GetOpenStageList();
            all.Put([stage], other => (other.Id, other.StageKind));
            values.SetList(UserStageKind.OpenStage, all);
        }

        public static void DeleteOpenStage(int id, StageKind kind) => DeleteOpenStageList([(id, kind)]);

        public static void DeleteOpenStageList((int Id, StageKind Kind)[] stages)
        {
            var all = GetOpenStageList();
            if (all.RemoveAll(stage => stages.Contains((stage.Id, stage.StageKind))) > 0)
                values.SetList(UserStageKind.OpenStage, all);
        }

        static (int, StageKind, int) IdentityOf(UserStageData stage) => (stage.Id, stage.StageKind, stage.Difficulty);

        /// <summary>The first clear of a world counts, and each clear of an event.</summary>
        static void TellOfClear(UserStageData stage, UserStageData? old)
        {
            int oldCount = old?.ClearCount ?? 0;
            var milestones = stage switch
            {
                { StageKind: StageKind.NormalStage, Difficulty: 1 } when oldCount == 0 => AttributionTables.ClearStage,
                { StageKind: StageKind.EventStage } when oldCount != stage.ClearCount => AttributionTables.ClearEventStage,
                _ => null,
            };
            if (stage.ClearCount > 0 && milestones != null && milestones.TryGetValue(stage.Id, out var milestone))
                MilestoneReached?.Invoke(milestone);
        }
    }
}

/// <summary>How far the player has come in a world at one difficulty.</summary>
public sealed class UserStageData
{
    public const float NoTime = -1;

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

    /// <summary>When the designers change it, the best time and its rewards begin anew.</summary>
    [JsonKey("j")] public int TimeResetNumber;

    [JsonKey("k")] public bool IsTimeAttackGoldReward;
    [JsonKey("l")] public bool IsTimeAttackSilverReward;
    [JsonKey("m")] public bool IsTimeAttackBronzeReward;
}

/// <summary>The player's tries in a world.</summary>
public sealed class UserWorldData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public StageKind StageKind;

    /// <summary>In the present period.</summary>
    [JsonKey("c")] public int TryCount;

    [JsonKey("d")] public TrackPoint TrackPoint;

    /// <summary>Of the event, when the player last saw it.</summary>
    [JsonKey("e")] public int Version;

    /// <summary>When the server changes it, the tries begin anew.</summary>
    [JsonKey("f")] public long UpdateToken;

    /// <summary>Of the last try, in Unix seconds of the server's clock.</summary>
    [JsonKey("g")] public long TryTiming;

    /// <summary>The difficulty last chosen here.</summary>
    [JsonKey("h")] public int SelectDifficulty;
}

/// <summary>An event that the player has opened for some time or some tries.</summary>
public sealed class UserOpenStageData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public StageKind StageKind;
    [JsonKey("c")] public int TryLimitCount;

    /// <summary>When it was opened, in Unix seconds of the server's clock.</summary>
    [JsonKey("d")] public long OpenTiming;

    /// <summary>In seconds; −1 has no end.</summary>
    [JsonKey("e")] public long OpenPeriod;
}
