namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>For what isn't in the files but belongs to a player: planned notifications, and what scenes leave for each other.</summary>
    public static event Action? SettingsReset;

    /// <summary>Forgets the player, but keeps the downloaded tables.</summary>
    public static void DeleteUserAllFiles()
    {
        Commit(() =>
        {
            Delete([.. Define.SaveFileName.BackUpFileList, Define.SaveFileName.SuspendBattle, Define.SaveFileName.DataBreakFile]);
            Copy.Delete();
            Mending.ForgetNews();
        });
        ResetSettings();
    }

    public static void DeleteNotBackUpAllFiles() => Delete(Define.SaveFileName.NotBackUpFileList);

    public static void DeleteAllMasterDataFiles() => Commit(() =>
    {
        Download.DeleteAllMaster();
        // Whoever clears away what was downloaded may do so because it is damaged.
        if (Files().IsSound(GetMd5FileName(Define.SaveFileName.DownloadFile)))
            Download.DeleteMasterInfo();
        else
            DeleteFile(Define.SaveFileName.DownloadFile);
    });

    /// <summary>Leaves the game as it was before its very first start.</summary>
    public static void DeleteAllFiles() => Commit(() =>
    {
        Download.DeleteAllMaster();
        OwnSave.Forget();
        DeleteUserAllFiles();
        DeleteNotBackUpAllFiles();
    });

    public static void ResetSettings()
    {
        SettingsReset?.Invoke();
        ClearSaveList();
    }

    static void Delete(IEnumerable<string> fileNames) => Commit(() =>
    {
        foreach (string name in fileNames)
            DeleteFile(name);
    });
}
