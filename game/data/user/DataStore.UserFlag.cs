/*
 * Keeps flags in the file that UserFlagFile names, each under the key name of its UserFlagKind.
 * Getter and setter pass through GetData and SaveData and must use the same kind; the getter
 * brings false as the default.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Switches and small notes of the program.</summary>
    public static partial class UserFlag
    {
        /// <summary>Whether all assets have been fetched.</summary>
        public static bool GetFileDownloadedStatus() => GetData(UserFlagKind.FileDownloaded, false);

        public static void SetFileDownloadedStatus(bool isDownloaded) => SaveData(isDownloaded, UserFlagKind.FileDownloaded);

        static T GetData<T>(UserFlagKind kind, T defaultValue) where T : notnull => LoadData(Define.SaveFileName.UserFlagFile, Define.KeyName(kind), defaultValue);

        static void SaveData<T>(T value, UserFlagKind kind) where T : notnull => DataStore.SaveData(Define.SaveFileName.UserFlagFile, Define.KeyName(kind), value);
    }
}
