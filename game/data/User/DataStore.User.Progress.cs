namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player has got somewhere that the attribution service is told of.</summary>
    public static event Action<AttributionTrackingDefine>? MilestoneReached;

    /// <summary>The player's rank is about to change to this one.</summary>
    public static event Action<int>? RankChanged;

    // How far the player has come.
    public static partial class User
    {
        public static int GetUserRank() => values.Get(UserDataKind.UserRank, 0);

        public static void SetUserRank(int rank)
        {
            if (rank != GetUserRank())
            {
                if (AttributionTables.Rank.TryGetValue(rank, out var milestone))
                    MilestoneReached?.Invoke(milestone);
                RankChanged?.Invoke(rank);
            }
            values.Set(UserDataKind.UserRank, rank);
            Mission.SaveJudgeData(MissionJudge.OnceRankUp, rank);
        }

        public static int GetUserExperience() => values.Get(UserDataKind.UserExperience, 0);
        public static void SetUserExperience(int experience) => values.Set(UserDataKind.UserExperience, experience);

        /// <summary>Of the rules by which the experience was last counted.</summary>
        public static int GetUserExperienceVersion() => values.Get(UserDataKind.UserExperienceVersion, 0);
        public static void SetUserExperienceVersion(int version) => values.Set(UserDataKind.UserExperienceVersion, version);

        /// <summary>The version of the gifts for earlier rank-ups that the player has.</summary>
        public static int GetRankUpCompensation() => values.Get(UserDataKind.RankUpCompensation, 0);
        public static void SetRankUpCompensation(int version) => values.Set(UserDataKind.RankUpCompensation, version);

        /// <summary>The strength of the chosen deck.</summary>
        public static int GetUserCombatPoint() => values.Get(UserDataKind.CombatPoint, 0);

        public static void SetUserCombatPoint(int point)
        {
            int step = StepOf(point);
            if (step != StepOf(GetUserCombatPoint()) && step > 0)
                MilestoneReached?.Invoke(AttributionTables.CombatPoint[step]);
            values.Set(UserDataKind.CombatPoint, point);
            Mission.SaveJudgeData(MissionJudge.OnceMaxCombatPoint, point);
        }

        /// <summary>The highest milestone that isn't above the points; 0 below the first.</summary>
        static int StepOf(int point) => AttributionTables.CombatPoint.Keys.Where(step => step <= point).DefaultIfEmpty().Max();
    }
}
