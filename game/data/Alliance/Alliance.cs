namespace Tessaron.Define;

using Tessaron.Data;

/// <summary>Each boost of the alliance board; the hundreds are its category.</summary>
public enum AllianceParameter
{
    SwordAttackL = 1,
    LargeSwordAttackL = 2,
    BombAttackL = 3,
    CaneAttackL = 4,
    MagicAttackL = 5,
    BowAttackL = 6,
    SpearAttackL = 7,
    BoomerangAttackL = 8,
    CharacterAttackL = 9,
    SwordAttackM = 101,
    LargeSwordAttackM = 102,
    BombAttackM = 103,
    CaneAttackM = 104,
    MagicAttackM = 105,
    BowAttackM = 106,
    SpearAttackM = 107,
    BoomerangAttackM = 108,
    CharacterAttackM = 109,
    CharacterHpM = 110,
    SwordAttackS = 201,
    LargeSwordAttackS = 202,
    BombAttackS = 203,
    CaneAttackS = 204,
    MagicAttackS = 205,
    BowAttackS = 206,
    SpearAttackS = 207,
    BoomerangAttackS = 208,
    CharacterAttackS = 209,
    CharacterHpS = 210,
    GemS = 301,
    GoldS = 302,
    OrichalcumS = 303,
    DragonRubyS = 304,
    DemonHeartS = 305,
}

/// <summary>The size of a boost's block on the board, or that it gives items.</summary>
[Flags]
public enum AllianceCategory { Major = 1, Middle = 2, Minor = 4, Item = 8 }

public enum AllianceSize { L, M, S }

/// <summary>Whose numbers a boost raises.</summary>
public enum AllianceTarget { None, Sword, LargeSword, Bomb, Cane, Magic, Bow, Spear, Boomerang, Character }

public enum AllianceType { Attack, HP, Item }

/// <summary>The patterns in which the groups of the alliance board are laid out.</summary>
public enum GroupKind { A, B, C, D }

/// <summary>The values kept in AllianceBoostFile.json.</summary>
public enum UserAllianceBoostKind
{
    AlliancePoint, TotalPoint, AllianceParameter, DefaultSeed, UniqueSeed, GroupList, GroupProgress,
    GroupKind, GroupNumber, AllianceVersion, GotMajorIndex, GroupHistory,
}

/// <summary>Sorts and weighs the boosts of the alliance board.</summary>
public static class AllianceDefine
{
    /// <summary>What a hundred percent of a strength are worth.</summary>
    const float PointsOfStrength = 10000;

    /// <summary>All boosts of the chosen categories, in the order of their numbers.</summary>
    public static List<AllianceParameter> GetParameter(AllianceCategory category) =>
        [.. Enum.GetValues<AllianceParameter>().Where(parameter => (CategoryOf(parameter) & category) != 0)];

    /// <summary>What boosts add to the combat point. Each strength counts in whole points.</summary>
    /// <param name="countOf">How often a boost was bought.</param>
    public static int GetCombatPoint(IEnumerable<AllianceParameterData> boosts, Func<AllianceParameter, int> countOf) =>
        boosts.GroupBy(boost => (boost.Type, boost.Target))
            .Sum(strength => Math.Max(0, (int)(strength.Sum(boost => boost.Rate * countOf(boost.Id)) * PointsOfStrength)));

    static AllianceCategory CategoryOf(AllianceParameter parameter) => (AllianceCategory)(1 << (int)parameter / 100);
}

public static partial class Define
{
    static readonly ConstantTable<UserAllianceBoostKind> allianceBoostSaveKeys = new(typeof(AllianceBoostSaveKey));

    public static string KeyName(UserAllianceBoostKind kind) => allianceBoostSaveKeys[kind];

    /// <summary>The keys of AllianceBoostFile.json. The players' files hold these very texts.</summary>
    public static class AllianceBoostSaveKey
    {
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
