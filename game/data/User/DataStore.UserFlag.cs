namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Switches of the app that are no part of the player's profile.</summary>
    public static class UserFlag
    {
        static readonly SavedValues<UserFlagKind> values = new(Define.SaveFileName.UserFlagFile, Define.KeyName);

        /// <summary>Whether the server should get a new backup.</summary>
        public static bool GetBackUp() => values.Get(UserFlagKind.BackUp, false);
        public static void SetBackUp(bool isDue)
        {
            values.Set(UserFlagKind.BackUp, isDue);
            BackUpMark++;
        }

        /// <summary>Another one after each change: a backup that was under way meanwhile is old already.</summary>
        public static int BackUpMark { get; private set; }

        /// <summary>Whether to notify the player when the stamina is full.</summary>
        public static bool GetPushStaminaMax() => values.Get(UserFlagKind.PushStaminaMax, true);
        public static void SetPushStaminaMax(bool isOn) => values.Set(UserFlagKind.PushStaminaMax, isOn);

        public static bool GetPushFreeGem() => values.Get(UserFlagKind.PushGetFreeGem, false);
        public static void SetPushFreeGem(bool isOn) => values.Set(UserFlagKind.PushGetFreeGem, isOn);

        public static bool GetPushFreeGold() => values.Get(UserFlagKind.PushGetFreeGold, false);
        public static void SetPushFreeGold(bool isOn) => values.Set(UserFlagKind.PushGetFreeGold, isOn);

        public static bool GetPushFreeGacha() => values.Get(UserFlagKind.PushGetFreeGacha, false);
        public static void SetPushFreeGacha(bool isOn) => values.Set(UserFlagKind.PushGetFreeGacha, isOn);

        /// <summary>Whether to notify the player when an expedition is back.</summary>
        public static bool GetPushPunitiveComplete() => values.Get(UserFlagKind.PushGetPunitiveComplete, true);
        public static void SetPushPunitiveComplete(bool isOn) => values.Set(UserFlagKind.PushGetPunitiveComplete, isOn);

        /// <summary>The page of tips last shown during a download; −1 before the first.</summary>
        public static int GetFileDownloadTipsPageIndex() => values.Get(UserFlagKind.FileDownloadTipsPageIndex, -1);
        public static void SetFileDownloadTipsPageIndex(int index) => values.Set(UserFlagKind.FileDownloadTipsPageIndex, index);

        /// <summary>Whether the player has been to the store page to review the game.</summary>
        public static bool GetReviewStatus() => values.Get(UserFlagKind.Review, false);
        public static void SetReviewStatus(bool isDone) => values.Set(UserFlagKind.Review, isDone);

        /// <summary>Whether everything that is downloaded once is here.</summary>
        public static bool GetFileDownloadedStatus() => values.Get(UserFlagKind.FileDownloaded, false);
        public static void SetFileDownloadedStatus(bool isDone) => values.Set(UserFlagKind.FileDownloaded, isDone);

        /// <summary>Whether the player knows the button of the offerwall.</summary>
        public static bool GetOfferWallOnce() => values.Get(UserFlagKind.OfferWallOnce, false);
        public static void SetOfferWallOnce(bool isUsed) => values.Set(UserFlagKind.OfferWallOnce, isUsed);

        public static void DeleteKind(UserFlagKind kind) => values.Delete(kind);

        public static void DeleteFile() => values.DeleteFile();
    }
}
