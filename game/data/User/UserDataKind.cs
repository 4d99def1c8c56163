/*
 * Names the player's saved values and gives each one the text under which it lies in the save
 * file. DataStore.User and Purse ask for a value by its UserDataKind, and their SavedValues stores
 * are handed KeyName, which looks the text up in a table built from UserSaveKey. Both stores use
 * the same file and the same keys, so a kind means the same entry in either.
 */
namespace Tessaron.Define;

/// <summary>The values kept in UserFile.json.</summary>
public enum UserDataKind
{
    Id = 0,
    PassWord = 1,
    UserName = 2,
    UserRank = 3,
    UserExperience = 4,
    CombatPoint = 5,
    Comment = 6,
    /// <summary>
    /// Free and paid money are separate entries, and a Purse holds each pair. Spending empties the
    /// paid entry first: with 30 paid and 50 free, using 40 leaves 0 paid and 40 free.
    /// </summary>
    FreeGold = 7,
    PaidGold = 8,
    FreeGem = 9,
    PaidGem = 10,
    Localize = 11,
    Stamina = 12,
    StaminaTime = 13,
    BgmVolume = 14,
    SeVolume = 15,
    Sound3D = 16,
    Tutorial = 17,
    Notice = 18,
    Login = 19,
    LoginCount = 20,
    ResetWeekly = 21,
    OffLine = 22,
    LoginBonus = 23,
    BeginnerLoginBonus = 24,
    TransferId = 25,
    AccountLock = 26,
    GetFreeGemTime = 27,
    GetFreeGoldTime = 28,
    GetFreeGachaTime = 29,
    BonusCount = 30,
    UserCreation = 31,
    GachaSeed = 32,
    GachaCountCharacter = 33,
    GachaCountWeapon = 34,
    StaminaAdvertisementCount = 35,
    StaminaAdvertisementTime = 36,
    FriendList = 37,
    UserDataDeleteFlag = 38,
    /// <summary>
    /// Picks the entry of UserRankData.TotalExperiences by which the rank is read, capped at the
    /// newest. With three entries, 0 reads the first and 5 reads the third; a player without this
    /// value counts as 0.
    /// </summary>
    UserExperienceVersion = 39,
    StaminaUsePoint = 40,
    AppVersion = 41,
    MedalGachaSeed = 42,
    RankUpCompensation = 43,
    AdvertisementSkip = 44,
    FirstDataClear = 45,
    ClaimedFreeShake = 46,
    UnpaidFriendLimit = 47,
    FreeShakeTime = 48,
}

public static partial class Define
{
    /// <summary>
    /// Each kind has a constant of the same name in UserSaveKey, from Id to FreeShakeTime. A new
    /// kind needs its constant too.
    /// </summary>
    static readonly ConstantTable<UserDataKind> userSaveKeys = new(typeof(UserSaveKey));

    public static string KeyName(UserDataKind kind) => userSaveKeys[kind];

    /// <summary>The keys of UserFile.json. The players' files hold these very texts.</summary>
    public static class UserSaveKey
    {
        /// <summary>
        /// Changing a text cuts players off from what they saved under it: the getter would find
        /// nothing there and return its default, such as 0 gold.
        /// </summary>
        public const string Id = "001_ID";
        public const string PassWord = "002_PassWord";
        public const string UserName = "003_UserName";
        public const string UserRank = "004_UserRank";
        /// <summary>
        /// The number in a key isn't derived from the enum: UserExperience is 4 there but 023 here.
        /// </summary>
        public const string UserExperience = "023_UserExperience";
        public const string CombatPoint = "024_CombatPoint";
        public const string Comment = "025_Comment";
        public const string FreeGold = "005_FreeGold";
        public const string PaidGold = "006_PaidGold";
        public const string FreeGem = "007_FreeGem";
        public const string PaidGem = "008_PaidGem";
        public const string Localize = "009_Localize";
        public const string Stamina = "010_Stamina";
        public const string StaminaTime = "011_StaminaTime";
        /// <summary>
        /// The text can't be built from the member's name either, as the capitals differ here.
        /// </summary>
        public const string BgmVolume = "012_BGMVolume";
        public const string SeVolume = "013_SEVolume";
        public const string Sound3D = "034_Sound3D";
        public const string Tutorial = "014_Tutorial";
        public const string Notice = "015_Notice";
        public const string Login = "016_Login";
        public const string LoginCount = "017_LoginCount";
        public const string ResetWeekly = "018_ResetWeekly";
        public const string OffLine = "019_OffLine";
        public const string LoginBonus = "020_LoginBonus";
        public const string BeginnerLoginBonus = "042_BeginnerLoginBonus";
        public const string TransferId = "021_TransferId";
        public const string AccountLock = "022_AccountLock";
        public const string GetFreeGemTime = "026_GetFreeGemTime";
        public const string GetFreeGoldTime = "027_GetFreeGoldTime";
        public const string GetFreeGachaTime = "028_GetFreeGachaTime";
        public const string BonusCount = "029_BonusCount";
        public const string UserCreation = "030_UserCreation";
        public const string GachaSeed = "031_GachaSeed";
        public const string GachaCountCharacter = "032_GachaCountCharacter";
        public const string GachaCountWeapon = "033_GachaCountWeapon";
        public const string StaminaAdvertisementCount = "034_StaminaAdvertisementCount";
        /// <summary>
        /// BeginnerLoginBonus also starts with 042, as Sound3D and StaminaAdvertisementCount share
        /// 034. Only the whole text tells keys apart, so that is what must stay unique.
        /// </summary>
        public const string StaminaAdvertisementTime = "042_StaminaAdvertisementTime";
        public const string FriendList = "035_FriendList";
        public const string UserDataDeleteFlag = "036_UserDataDeleteFlag";
        public const string UserExperienceVersion = "037_UserExperienceVersion";
        public const string StaminaUsePoint = "038_StaminaUsePoint";
        public const string AppVersion = "039_AppVersion";
        public const string MedalGachaSeed = "040_MedalGachaSeed";
        public const string RankUpCompensation = "043_RankUpCompensation";
        public const string AdvertisementSkip = "044_AdvertisementSkip";
        public const string FirstDataClear = "041_FirstDataClear";
        public const string ClaimedFreeShake = "045_ClaimedFreeShake";
        public const string UnpaidFriendLimit = "046_UnpaidFriendLimit";
        public const string FreeShakeTime = "047_FreeShakeTime";
    }
}
