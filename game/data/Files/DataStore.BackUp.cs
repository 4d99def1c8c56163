namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class DataStore
{
    /// <summary>All files of the player in one text, still encrypted, for a server or another machine.</summary>
    public static string GenerateCompressSaveData() => PrepareSaveData()();

    /// <summary>Reads the files now, so that the text can be made on the pool.</summary>
    public static Func<string> PrepareSaveData()
    {
        var files = Define.SaveFileName.BackUpFileList
            .Where(name => ExistsFile(GetMd5FileName(name)))
            .Select(name => KeyValuePair.Create(name, LoadByteData(name)))
            .ToList();
        return () => Convert.ToBase64String(Packing.Zip(files));
    }

    /// <summary>Replaces the player's files by those of a backup, all or none. False if the text isn't the one that was sent.</summary>
    /// <param name="saveData">As <see cref="GenerateCompressSaveData"/> gave it.</param>
    /// <param name="etag">The digest of the text.</param>
    /// <exception cref="InvalidDataException">The backup is damaged or of another password; nothing has changed.</exception>
    /// <exception cref="FormatException">The text is no backup; nothing has changed.</exception>
    public static bool OverWrite(string saveData, string etag)
    {
        if (Cryption.GetMD5Hash(saveData) != etag)
        {
            Log.Warning("ファイルが欠損しています。");
            return false;
        }
        var entries = Packing.Unzip(Convert.FromBase64String(saveData), SavedCopy.Limit);
        Commit(() =>
        {
            foreach (string name in Define.SaveFileName.BackUpFileList)
                if (entries.TryGetValue(name, out byte[]? contents))
                    SaveByteData(contents, name);
                else
                    DeleteFile(name);
            DeleteFile(Define.SaveFileName.SuspendBattle);
            Copy.Delete();
            Mending.ForgetNews();
        });
        ResetSettings();
        return true;
    }

    /// <summary>A second copy of the player's id, which tells a damaged user file from a sound one.</summary>
    public static class UserIdBackUp
    {
        const string Key = "";

        public static void SaveId(string id) => SaveData(Define.SaveFileName.UserIdBackUp, Key, id);

        public static string GetId() => LoadData(Define.SaveFileName.UserIdBackUp, Key, "");

        public static bool ExistsFile() => DataStore.ExistsFile(GetMd5FileName(Define.SaveFileName.UserIdBackUp));
    }
}
