namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>What the player does together with our other games.</summary>
    public static partial class Cooperation
    {
        static readonly SavedValues<UserCooperationKind> values = new(Define.SaveFileName.CooperationFile, Define.KeyName);

        /// <summary>Of the player's account on the shared server.</summary>
        public static string GetCooperationPassword() => values.Get(UserCooperationKind.Password, "");
        public static void SetCooperationPassword(string password) => values.Set(UserCooperationKind.Password, password);

        public static List<UserCooperationMissionData> GetCooperationAchievementList() =>
            values.GetList<UserCooperationMissionData>(UserCooperationKind.Achievement);

        public static void SetCooperationAchievementList(List<UserCooperationMissionData> missions) =>
            values.SetList(UserCooperationKind.Achievement, missions);

        /// <summary>A mission that was achieved before stays as it is.</summary>
        public static void AddCooperationAchievement(int id, CooperationMissionType type)
        {
            var all = GetCooperationAchievementList();
            if (all.Exists(mission => mission.Id == id && mission.Type == type))
                return;
            all.Add(new() { Id = id, Type = type, IsCleared = true });
            SetCooperationAchievementList(all);
        }

        /// <summary>Rewards that were asked for and haven't come yet.</summary>
        public static List<UserCooperationClaimData> GetClaimList() => values.GetList<UserCooperationClaimData>(UserCooperationKind.Claim);

        /// <summary>Asking twice is asking once.</summary>
        public static void AddClaim(UserCooperationClaimData claim)
        {
            var all = GetClaimList();
            if (!all.Exists(claim.IsSame))
                values.SetList(UserCooperationKind.Claim, [.. all, claim]);
        }

        /// <summary>False if there is none.</summary>
        public static bool DeleteClaim(UserCooperationClaimData claim)
        {
            var all = GetClaimList();
            if (all.RemoveAll(claim.IsSame) == 0)
                return false;
            values.SetList(UserCooperationKind.Claim, all);
            return true;
        }

        public static void DeleteKind(UserCooperationKind kind) => values.Delete(kind);

        public static void DeleteFile() => values.DeleteFile();
    }
}

/// <summary>A mission for our other games that the player has achieved here. Number and type name it.</summary>
public sealed class UserCooperationMissionData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public CooperationMissionType Type;
    [JsonKey("c")] public bool IsCleared;

    /// <summary>Whether the shared server knows.</summary>
    [JsonKey("d")] public bool IsSend;
}

/// <summary>A mission of another game whose reward was asked for here.</summary>
public sealed class UserCooperationClaimData
{
    [JsonKey("a")] public CooperationAppli Appli;
    [JsonKey("b")] public int Id;
    [JsonKey("c")] public CooperationMissionType Type;

    /// <summary>The end of the period for which it counts; 0 without one.</summary>
    [JsonKey("d")] public long Deadline;

    public bool IsSame(UserCooperationClaimData other) => (Appli, Id, Type, Deadline) == (other.Appli, other.Id, other.Type, other.Deadline);
}
