namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The alliance board: the player's points, what they bought, and the groups of blocks.</summary>
    public static partial class AllianceBoost
    {
        static readonly SavedValues<UserAllianceBoostKind> values = new(Define.SaveFileName.AllianceBoostFile, Define.KeyName);

        public static int GetAlliancePoint() => values.Get(UserAllianceBoostKind.AlliancePoint, 0);
        public static void SaveAlliancePoint(int point) => values.Set(UserAllianceBoostKind.AlliancePoint, point);
        public static void DeleteAlliancePoint() => values.Delete(UserAllianceBoostKind.AlliancePoint);

        /// <summary>All points that the player ever got, spent or not.</summary>
        public static int GetTotalPoint() => values.Get(UserAllianceBoostKind.TotalPoint, 0);
        public static void SaveTotalPoint(int point) => values.Set(UserAllianceBoostKind.TotalPoint, point);
        public static void DeleteTotalPoint() => values.Delete(UserAllianceBoostKind.TotalPoint);

        public static void AddAlliancePoint(int point)
        {
            if (point > 0)
                Commit(() =>
                {
                    SaveAlliancePoint(GetAlliancePoint() + point);
                    SaveTotalPoint(GetTotalPoint() + point);
                });
        }

        /// <summary>Gives what is left. Whoever spends makes sure that there is enough.</summary>
        public static int UseAlliancePoint(int point)
        {
            int left = GetAlliancePoint();
            if (point < 1)
                return left;
            SaveAlliancePoint(left - point);
            return left - point;
        }

        /// <summary>How often each boost was bought.</summary>
        public static Dictionary<AllianceParameter, int> GetParameterList()
        {
            var counts = new Dictionary<AllianceParameter, int>();
            foreach (var param in values.GetList<SaveParam>(UserAllianceBoostKind.AllianceParameter))
                counts[param.ParameterType] = param.Count;
            return counts;
        }

        public static void SaveParameterList(Dictionary<AllianceParameter, int> counts) => values.SetList<SaveParam>(
            UserAllianceBoostKind.AllianceParameter,
            [.. counts.Select(count => new SaveParam { ParameterType = count.Key, Count = count.Value })]);

        public static void DeleteParameterList() => values.Delete(UserAllianceBoostKind.AllianceParameter);

        /// <summary>Of the settings by which the points were last counted; 0 before the first time.</summary>
        public static int GetAllianceVersion() => values.Get(UserAllianceBoostKind.AllianceVersion, 0);
        public static void SaveAllianceVersion(int version) => values.Set(UserAllianceBoostKind.AllianceVersion, version);
        public static void DeleteAllianceVersion() => values.Delete(UserAllianceBoostKind.AllianceVersion);

        public static void DeleteAllianceBoostFile() => values.DeleteFile();

        /// <summary>The blocks in order.</summary>
        public static List<AllianceParameter> GetGroupList() => values.GetList<AllianceParameter>(UserAllianceBoostKind.GroupList);
        public static void SaveGroupList(List<AllianceParameter> blocks) => values.SetList(UserAllianceBoostKind.GroupList, blocks);
        public static void DeleteGroupList() => values.Delete(UserAllianceBoostKind.GroupList);

        /// <summary>How many of the blocks are used up.</summary>
        public static int GetGroupProgress() => values.Get(UserAllianceBoostKind.GroupProgress, 0);
        public static void SaveGroupProgress(int progress) => values.Set(UserAllianceBoostKind.GroupProgress, progress);
        public static void DeleteGroupProgress() => values.Delete(UserAllianceBoostKind.GroupProgress);

        public static GroupKind GetGroupKind() => values.GetMember<GroupKind>(UserAllianceBoostKind.GroupKind);
        public static void SaveGroupKind(GroupKind kind) => values.SetMember(UserAllianceBoostKind.GroupKind, kind);
        public static void DeleteGroupKind() => values.Delete(UserAllianceBoostKind.GroupKind);

        /// <summary>How many groups there were so far, with this one.</summary>
        public static int GetGroupNumber() => values.Get(UserAllianceBoostKind.GroupNumber, 0);
        public static void SaveGroupNumber(int number) => values.Set(UserAllianceBoostKind.GroupNumber, number);
        public static void DeleteGroupNumber() => values.Delete(UserAllianceBoostKind.GroupNumber);

        /// <summary>The place of the large block that the player took; −1 for none yet.</summary>
        public static int GetGotMajorIndex() => values.Get(UserAllianceBoostKind.GotMajorIndex, -1);
        public static void SaveGotMajorIndex(int index) => values.Set(UserAllianceBoostKind.GotMajorIndex, index);
        public static void DeleteGotMajorIndex() => values.Delete(UserAllianceBoostKind.GotMajorIndex);

        /// <summary>From which the large blocks of the next group are drawn.</summary>
        public static int GetUniqueSeed() => values.Get(UserAllianceBoostKind.UniqueSeed, 0);
        public static void SaveUniqueSeed(int seed) => values.Set(UserAllianceBoostKind.UniqueSeed, seed);
        public static void DeleteUniqueSeed() => values.Delete(UserAllianceBoostKind.UniqueSeed);

        /// <summary>From which the other blocks and their order are drawn.</summary>
        public static int GetDefaultSeed() => values.Get(UserAllianceBoostKind.DefaultSeed, 0);
        public static void SaveDefaultSeed(int seed) => values.Set(UserAllianceBoostKind.DefaultSeed, seed);
        public static void DeleteDefaultSeed() => values.Delete(UserAllianceBoostKind.DefaultSeed);

        /// <summary>The finished groups, the oldest first.</summary>
        public static List<AllianceHistoryData> GetGroupHistory() => values.GetList<AllianceHistoryData>(UserAllianceBoostKind.GroupHistory);
        public static void AddGroupHistory(AllianceHistoryData group) => SaveGroupHistory([.. GetGroupHistory(), group]);
        public static void SaveGroupHistory(List<AllianceHistoryData> groups) => values.SetList(UserAllianceBoostKind.GroupHistory, groups);
        public static void DeleteGroupHistory() => values.Delete(UserAllianceBoostKind.GroupHistory);

        /// <summary>How often a boost was bought.</summary>
        public sealed class SaveParam
        {
            [JsonKey("a")] public AllianceParameter ParameterType;
            [JsonKey("b")] public int Count;
        }
    }
}

/// <summary>A finished group of the alliance board.</summary>
public sealed class AllianceHistoryData
{
    [JsonKey("a")] public int Number;
    [JsonKey("b")] public GroupKind Kind;

    /// <summary>Its blocks in order.</summary>
    [JsonKey("c")] public List<AllianceParameter> List = [];

    /// <summary>The place of the large block that the player took; −1 for none.</summary>
    [JsonKey("d")] public int GotMajorIndex;
}
