namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class DataStore
{
    /// <summary>
    /// A developer's own files, put aside while another player's are looked at and changed. They come back at the latest when the game
    /// starts again.
    /// </summary>
    public static class OwnSave
    {
        const string FileName = "OwnSave.json", FilesKey = "files", ClimbKey = "climb";

        static bool IsAside => ExistsFile(GetMd5FileName(FileName));

        /// <summary>Lets another player's files take their place, or leaves all as it was.</summary>
        /// <param name="own">The files to come back, as <see cref="GenerateCompressSaveData"/> gave them.</param>
        /// <returns>False if the others aren't whole.</returns>
        public static bool Exchange(string own, string saveData, string etag)
        {
            // No backup has a climb that was left behind.
            string climb = ExistsFile(GetMd5FileName(Define.SaveFileName.SuspendBattle)) ? Convert.ToBase64String(LoadByteData(Define.SaveFileName.SuspendBattle)) : "";
            return TryOverWrite(saveData, etag, () =>
            {
                if (IsAside)
                    return;
                SaveData(FileName, FilesKey, own);
                SaveData(FileName, ClimbKey, climb);
            });
        }

        /// <returns>Whether there was something to put back.</returns>
        public static bool PutBack()
        {
            if (!IsAside)
                return false;
            string own = LoadData(FileName, FilesKey, ""), climb = LoadData(FileName, ClimbKey, "");
            if (TryOverWrite(own, Cryption.GetMD5Hash(own), () =>
            {
                if (climb != "")
                    SaveByteData(Convert.FromBase64String(climb), Define.SaveFileName.SuspendBattle);
                Forget();
            }))
                return true;
            Log.Error("セーブデータの上書きに失敗しました。");
            return false;
        }

        /// <summary>They are to go as well.</summary>
        internal static void Forget() => DeleteFile(FileName);
    }

    /// <summary>Like <see cref="OverWrite"/>, but damaged and foreign texts are just refused. Never part of another commit.</summary>
    /// <param name="change">What else happens at the same stroke.</param>
    public static bool TryOverWrite(string saveData, string etag, Action? change = null)
    {
        bool isTaken = false;
        try
        {
            Commit(() =>
            {
                isTaken = OverWrite(saveData, etag);
                if (isTaken)
                    change?.Invoke();
            });
            return isTaken;
        }
        catch (Exception fault) when (fault is InvalidDataException or FormatException)
        {
            Log.Warning(fault.Message);
            return false;
        }
    }
}
