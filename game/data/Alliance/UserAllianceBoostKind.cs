/*
 * Names the values of the alliance board's save file and ties each to its key text. The store of
 * the board hands KeyName to its SavedValues, so a read or write by kind goes through the table
 * here to reach the file.
 */
namespace Tessaron.Define;

/// <summary>The values kept in AllianceBoostFile.json.</summary>
public enum UserAllianceBoostKind
{
    AlliancePoint, TotalPoint, AllianceParameter, DefaultSeed, UniqueSeed, GroupList, GroupProgress,
    GroupKind, GroupNumber, AllianceVersion, GotMajorIndex, GroupHistory,
}

public static partial class Define
{
    /// <summary>
    /// Built from the constants below, which match the enum in both name and order; a new kind
    /// needs its constant too.
    /// </summary>
    static readonly ConstantTable<UserAllianceBoostKind> allianceBoostSaveKeys = new(typeof(AllianceBoostSaveKey));

    public static string KeyName(UserAllianceBoostKind kind) => allianceBoostSaveKeys[kind];

    /// <summary>The keys of AllianceBoostFile.json. The players' files hold these very texts.</summary>
    public static class AllianceBoostSaveKey
    {
        /// <summary>
        /// Changing a text would leave the value that players saved under the old one unread.
        /// </summary>
        public const string AlliancePoint = "001_AlliancePoint";
        public const string TotalPoint = "002_TotalPoint";
        public const string AllianceParameter = "003_AllianceParameter";
        public const string DefaultSeed = "004_DefaultSeed";
        public const string UniqueSeed = "005_UniqueSeed";
        public const string GroupList = "006_GroupList";
        public const string GroupProgress = "007_GroupProgress";
        public const string GroupKind = "008_GroupKind";
        public const string GroupNumber = "009_GroupNumber";
        public const string AllianceVersion = "010_AllianceVersion";
        public const string GotMajorIndex = "011_GotMajorIndex";
        public const string GroupHistory = "012_GroupHistory";
    }
}
