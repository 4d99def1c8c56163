namespace Tessaron.Data;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>All that the game remembers between two starts: encrypted files of values under keys.</summary>
/// <remarks>Each part of the player's data has a store of its own here, which names the keys.</remarks>
public static partial class DataStore
{
    static readonly Dictionary<(string File, string Folder), KeyValueFile> saveFiles = [];
    static SaveFolder? folder;

    /// <summary>
    /// Everything that is saved inside the action reaches the disk at once when it ends, or not at all if it throws. Who
    /// takes a cost and gives goods does both in here.
    /// </summary>
    public static void Commit(Action changes) => Files().Commit(changes);

    /// <summary>The value under a key, or the default. A file that doesn't exist yet stays so.</summary>
    public static T LoadData<T>(string fileName, string keyName, T defaultValue, bool isCompress = false, string folderName = "") where T : notnull
    {
        var file = GetSaveFile(fileName, isCompress, folderName);
        return file.Has(keyName) ? file.Get<T>(keyName) : defaultValue;
    }

    /// <summary>The disk has the value when the call returns, unless <paramref name="isSync"/> says that more is to come.</summary>
    public static void SaveData<T>(string fileName, string keyName, T data, bool isCompress = false, bool isSync = true, string folderName = "") where T : notnull
    {
        var file = GetSaveFile(fileName, isCompress, folderName);
        file.Set(keyName, data);
        if (isSync)
            file.Write();
    }

    public static void DeleteFileKey(string fileName, string keyName, bool isCompress = false, bool isSync = true, string folderName = "")
    {
        var file = GetSaveFile(fileName, isCompress, folderName);
        if (file.Remove(keyName) && isSync)
            file.Write();
    }

    public static string[] GetFileKeys(string fileName, bool isCompress = false, string folderName = "") =>
        [.. GetSaveFile(fileName, isCompress, folderName).Keys];

    /// <summary>Puts the values of a file on the disk that were saved without it.</summary>
    public static void SyncData(string fileName, bool isCompress = false, string folderName = "") =>
        GetSaveFile(fileName, isCompress, folderName).Write();

    public static bool IsMatchKey(string target, string baseKey) => target.StartsWith(baseKey, StringComparison.Ordinal);

    /// <summary>Opens a file once and keeps it in memory from then on.</summary>
    /// <exception cref="InvalidDataException">The file is damaged; the player has been told.</exception>
    public static KeyValueFile GetSaveFile(string fileName, bool isCompress = false, string folderName = "")
    {
        var files = Files();
        if (!saveFiles.TryGetValue((fileName, folderName), out var file))
            saveFiles.Add((fileName, folderName), file = files.Open(GetMd5FileName(fileName, folderName), isCompress));
        return file;
    }

    /// <summary>How a file is called on the disk.</summary>
    public static string GetMd5FileName(string fileName, string folderName = "") =>
        folderName == "" ? Cryption.GetMD5Hash(fileName) : $"{Cryption.GetMD5Hash(folderName)}/{Cryption.GetMD5Hash(fileName)}";

    /// <param name="saveFile">As <see cref="GetMd5FileName"/> gives it.</param>
    public static bool ExistsFile(string saveFile) => Files().Exists(saveFile);

    /// <summary>A file as it lies on the disk, still encrypted.</summary>
    public static byte[] LoadByteData(string fileName, string folderName = "") =>
        Files().ReadBytes(GetMd5FileName(fileName, folderName)) ?? throw new FileNotFoundException($"{fileName} has never been saved.");

    /// <exception cref="InvalidDataException">The bytes are no file of this game; nothing has changed.</exception>
    public static void SaveByteData(byte[] data, string fileName, string folderName = "") =>
        Files().WriteBytes(GetMd5FileName(fileName, folderName), data);

    public static void DeleteFile(string fileName, string folderName = "")
    {
        Files().Delete(GetMd5FileName(fileName, folderName));
        ClearSaveList();
    }

    /// <summary>Lets every file be read afresh.</summary>
    public static void ClearSaveList() => saveFiles.Clear();

    /// <summary>The player's folder; another one, as each test has it, begins without open files.</summary>
    static SaveFolder Files()
    {
        if (folder != Storage.Files)
        {
            folder = Storage.Files;
            folder.OpeningFailed = (_, _) => DataBreak.Report();
            ClearSaveList();
        }
        return folder;
    }
}
