namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The group of blocks on the board, and those before it.</summary>
    public static partial class AllianceBoost
    {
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
    }
}
