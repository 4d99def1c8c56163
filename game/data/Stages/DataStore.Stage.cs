namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Util;

public static partial class DataStore
{
    /// <summary>How far the player has come in each world.</summary>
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

        static (int, StageKind, int) IdentityOf(UserStageData stage) => (stage.Id, stage.StageKind, stage.Difficulty);

        /// <summary>The first clear of a world counts, and each clear of an event.</summary>
        static void TellOfClear(UserStageData stage, UserStageData? old)
        {
            int oldCount = old?.ClearCount ?? 0;
            var milestones = stage switch
            {
                { StageKind: StageKind.NormalStage, Difficulty: 1 } when oldCount == 0 => TrackingManager.AttributionClearStageTable,
                { StageKind: StageKind.EventStage } when oldCount != stage.ClearCount => TrackingManager.AttributionClearEventStageTable,
                _ => null,
            };
            if (stage.ClearCount > 0 && milestones != null && milestones.TryGetValue(stage.Id, out var milestone))
                MilestoneReached?.Invoke(milestone);
        }
    }
}
