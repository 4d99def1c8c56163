/*
 * Does for the app's switches what UserDataKind does for the player's values: DataStore.UserFlag
 * asks by kind, and KeyName turns the kind into the key within a file of its own.
 */
namespace Tessaron.Define;

/// <summary>The values kept in UserFlagFile.json.</summary>
public enum UserFlagKind
{
    /// <summary>
    /// The values follow from the order, BackUp being 0 and OfferWallOnce 9, so a member put in
    /// between shifts those after it.
    /// </summary>
    BackUp, PushStaminaMax, PushGetFreeGem, PushGetFreeGold, PushGetFreeGacha, PushGetPunitiveComplete,
    FileDownloadTipsPageIndex, Review, FileDownloaded, OfferWallOnce,
}

public static partial class Define
{
    static readonly ConstantTable<UserFlagKind> userFlagSaveKeys = new(typeof(UserFlagSaveKey));

    public static string KeyName(UserFlagKind kind) => userFlagSaveKeys[kind];

    /// <summary>The keys of UserFlagFile.json. The players' files hold these very texts.</summary>
    public static class UserFlagSaveKey
    {
        public const string BackUp = "001_BackUp";
        public const string PushStaminaMax = "002_PushStaminaMax";
        public const string PushGetFreeGem = "003_PushGetFreeGem";
        public const string PushGetFreeGold = "004_PushGetFreeGold";
        public const string PushGetFreeGacha = "005_PushGetFreeGacha";
        /// <summary>
        /// Shares 009 with OfferWallOnce; the rest of the text keeps the two entries apart.
        /// </summary>
        public const string PushGetPunitiveComplete = "009_PushGetPunitiveComplete";
        public const string FileDownloadTipsPageIndex = "006_FileDownloadTipsPageIndex";
        public const string Review = "007_Review";
        public const string FileDownloaded = "008_FileDownloaded";
        public const string OfferWallOnce = "009_OfferWallOnce";
    }
}
