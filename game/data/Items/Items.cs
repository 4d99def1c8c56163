/*
 * Gives names to item ids and kinds, and ties each value saved in ItemFile.json to its key. A
 * UserItemKind goes through KeyName and the table itemSaveKeys to a text in ItemSaveKey.
 * GetItemPatternData copies presents from server mail, one for one and in order, into the
 * ItemPatternData that the game uses for rewards.
 */
namespace Tessaron.Define;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>The ids of those items that the code knows.</summary>
public enum ItemKind
{
    /// <summary>
    /// These numbers are the values of ItemData.Id, so a member has to keep its number. They have
    /// gaps, such as 41 to 43, so don't loop over them as a range.
    /// </summary>
    None = 0,
    AttackSeed = 1,
    LuckSeed = 2,
    HpSeed = 3,
    PowerDrug = 23,
    SpeedDrug = 24,
    CriticalDrug = 25,
    EversionDrug = 26,
    ManekiNeko = 27,
    ExperienceAmulet = 28,
    TreasureBell = 29,
    KingProof = 30,
    RareGachaTicket = 31,
    CharacterGachaTicket = 32,
    WeaponGachaTicket = 33,
    SuperRareCharacterConfirmedTicket = 34,
    SuperRareWeaponConfirmedTicket = 35,
    UltraRareCharacterConfirmedTicket = 36,
    UltraRareWeaponConfirmedTicket = 37,
    LegendaryCharacterConfirmedTicket = 38,
    LegendaryWeaponConfirmedTicket = 39,
    StaminaRecoveryItem = 40,
    RareLimitOver = 44,
    SuperRareLimitOver = 45,
    UltraRareLimitOver = 46,
    LegendaryLimitOver = 47,
    PvpOverSlightRecovery = 52,
    VideoGachaTicket = 53,
    SeedResetMachine = 54,
    AdvertisementSkipTicket = 55,
    BiteOfTheGoodOne = 56,
    PackBasicMaterial = 100001,
    PackRareMaterial = 100002,
    PackLuxuryMaterial = 100003,
    PackJewelryA = 100004,
    PackBattle = 100005,
    PackTreasure = 100006,
    PackPowerUpSeed = 100007,
    PackBeginnerSpecial1 = 100008,
    DailyGem = 100009,
    DailyGold = 100010,
    AdvertisementSkipPack = 100011,
    PvpBadge = 200003,
    AlliancePoint = 200004,
    AttackSeedReset = 200005,
    LuckSeedReset = 200006,
    HpSeedReset = 200007,
}

/// <summary>What a reward or a cost is, and what an item is good for.</summary>
public enum ItemType
{
    None = 0,
    Money = 1,
    Gem = 2,
    Buff = 3,
    Weapon = 4,
    Stage = 5,
    Character = 6,
    ItemSet = 7,
    StatusUp = 8,
    LimitOver = 9,
    Material = 10,
    Ticket = 11,
    QuestKey = 12,
    Expend = 13,
    Experience = 14,
    Special = 15,
}

/// <summary>What ends the effect of a used item.</summary>
public enum ItemUseType { None, Time, Count }

/// <summary>Whether gold or gems were given or bought.</summary>
public enum PaymentType { Free, Paid }

/// <summary>
/// None comes first, so a variable that was never set means no pack.
/// </summary>
public enum DailyPackType { None, Gold, Gem }

/// <summary>The values kept in ItemFile.json.</summary>
public enum UserItemKind
{
    /// <summary>
    /// Each member has a constant of the same name in ItemSaveKey; a new one needs its constant
    /// too.
    /// </summary>
    Item, ItemShopVersion, ItemShopData, ItemAutoUse, GachaTicketData, DailyGoldDays, DailyGemReward,
    DailyGoldReward, DailyPackList, GivenPurchases,
}

public static partial class Define
{
    /// <summary>
    /// Built once from the constants of ItemSaveKey and shared by all calls of KeyName.
    /// </summary>
    static readonly ConstantTable<UserItemKind> itemSaveKeys = new(typeof(ItemSaveKey));

    public static string KeyName(UserItemKind kind) => itemSaveKeys[kind];

    /// <summary>Presents of a server as rewards of the game.</summary>
    public static List<ItemPatternData> GetItemPatternData(IEnumerable<MessageItemData> serverDataList) =>
        [.. serverDataList.Select(item => new ItemPatternData(item.Type, item.Id, item.Quantity))];

    /// <summary>The keys of ItemFile.json. The players' files hold these very texts.</summary>
    public static class ItemSaveKey
    {
        public const string Item = "001_ItemData";
        public const string ItemShopVersion = "002_ItemShopVersion";
        public const string ItemShopData = "003_ItemShopData";
        public const string ItemAutoUse = "004_ItemAutoUse";
        public const string GachaTicketData = "005_GachaTicketData";
        /// <summary>
        /// The numbers in front needn't run on: 006 is skipped here.
        /// </summary>
        public const string DailyGoldDays = "007_DailyGoldDays";
        public const string DailyGemReward = "008_DailyGemReward";
        /// <summary>
        /// It shares 008 with DailyGemReward. The two stay apart because the whole text is the key,
        /// not its number.
        /// </summary>
        public const string DailyGoldReward = "008_DailyGoldReward";
        public const string DailyPackList = "009_DailyPackList";
        public const string GivenPurchases = "010_GivenPurchases";
    }
}
