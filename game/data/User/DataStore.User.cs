namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player: account, profile, progress, money, stamina, seeds of gachas and settings.</summary>
    public static partial class User
    {
        static readonly SavedValues<UserDataKind> values = new(Define.SaveFileName.UserFile, Define.KeyName);

        /// <summary>Empty until the game server has made an account.</summary>
        public static string GetId() => values.Get(UserDataKind.Id, "");
        public static void SetId(string id) => values.Set(UserDataKind.Id, id);

        /// <summary>Comes from the server with the id.</summary>
        public static string GetPassWord() => values.Get(UserDataKind.PassWord, "");
        public static void SetPassWord(string password) => values.Set(UserDataKind.PassWord, password);

        /// <summary>Empty until the player has chosen one.</summary>
        public static string GetUserName() => values.Get(UserDataKind.UserName, "");
        public static void SetUserName(string name) => values.Set(UserDataKind.UserName, name);

        /// <summary>What friends read.</summary>
        public static string GetUserComment() => values.Get(UserDataKind.Comment, "");
        public static void SetUserComment(string comment) => values.Set(UserDataKind.Comment, comment);

        /// <summary>Whether the server knows everything about the new player.</summary>
        public static bool GetUserCreation() => values.Get(UserDataKind.UserCreation, false);
        public static void SetUserCreation(bool isCreated) => values.Set(UserDataKind.UserCreation, isCreated);

        /// <summary>With which the player moves to another device.</summary>
        public static string GetTransferId() => values.Get(UserDataKind.TransferId, "");
        public static void SetTransferId(string id) => values.Set(UserDataKind.TransferId, id);
        public static void DeleteTransferId() => values.Delete(UserDataKind.TransferId);

        /// <summary>Nobody plays this account while it moves.</summary>
        public static bool GetAccountLock() => values.Get(UserDataKind.AccountLock, false);
        public static void SetAccountLock(bool isLocked) => values.Set(UserDataKind.AccountLock, isLocked);

        /// <summary>Whether the account is being deleted.</summary>
        public static bool GetUserDataDeleteFlag() => values.Get(UserDataKind.UserDataDeleteFlag, false);
        public static void SaveUserDataDeleteFlag(bool isDeleting) => values.Set(UserDataKind.UserDataDeleteFlag, isDeleting);

        /// <summary>Whether the leftovers of an older installation were cleared away.</summary>
        public static bool GetFirstDataClear() => values.Get(UserDataKind.FirstDataClear, false);
        public static void SetFirstDataClear(bool isDone) => values.Set(UserDataKind.FirstDataClear, isDone);

        /// <summary>The version of the game that made the last backup.</summary>
        public static string GetAppVersion() => values.Get(UserDataKind.AppVersion, "");
        public static void SetAppVersion(string version) => values.Set(UserDataKind.AppVersion, version);

        public static LocalizeType GetLocalize() => values.GetMember(UserDataKind.Localize, LocalizeType.English, LocalizeType.English);
        public static void SetLocalize(LocalizeType language) => values.SetMember(UserDataKind.Localize, language);

        public static float GetBgmVolume() => values.Get(UserDataKind.BgmVolume, 1f);
        public static void SetBgmVolume(float volume) => values.Set(UserDataKind.BgmVolume, volume);

        public static float GetSeVolume() => values.Get(UserDataKind.SeVolume, 1f);
        public static void SetSeVolume(float volume) => values.Set(UserDataKind.SeVolume, volume);

        public static bool GetSound3D() => values.Get(UserDataKind.Sound3D, true);
        public static void SetSound3D(bool isOn) => values.Set(UserDataKind.Sound3D, isOn);

        public static List<string> GetFriendIdList() => values.GetList<string>(UserDataKind.FriendList);
        public static void SaveFriendIdList(List<string> ids) => values.SetList(UserDataKind.FriendList, ids);

        /// <summary>So many friends may be possible without having been paid for; 0 if all is paid.</summary>
        public static int GetUnpaidFriendLimit() => values.Get(UserDataKind.UnpaidFriendLimit, 0);
        public static void SetUnpaidFriendLimit(int limit) => values.Set(UserDataKind.UnpaidFriendLimit, limit);

        public static void DeleteKind(UserDataKind kind) => values.Delete(kind);

        public static void DeleteFile() => values.DeleteFile();
    }
}
