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
