namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class DataStore
{
    /// <summary>The rows of a table that came with the game.</summary>
    public static List<TRow> GetTutorialMaster<TRow>() => Master.LoadBuiltIn<TRow>();

    /// <summary>The downloaded tables as texts, with their versions.</summary>
    public static class Download
    {
        public const string MasterKeyName = "master";

        const string Folder = Define.SaveFileName.MasterDataFolderName;

        static string VersionsKey => Define.KeyName(UserDownloadKind.MasterData);

        /// <summary>Empty if the table was never downloaded.</summary>
        public static string GetMaster(string fileName) => LoadData(fileName, MasterKeyName, "", folderName: Folder);

        /// <exception cref="InvalidDataException">The text is no table; the one that is there stays.</exception>
        public static void UpdateMaster(string fileName, string json)
        {
            if (!json.AsSpan().TrimStart('\ufeff').TrimStart().StartsWith("[") || Json.Read(json) is not List<object?>)
                throw new InvalidDataException($"{fileName} is no table.");
            SaveData(fileName, MasterKeyName, json, folderName: Folder);
        }

        public static void DeleteMaster(string fileName) => DeleteFile(fileName, Folder);

        public static void DeleteAllMaster() => Files().DeleteFolder(Cryption.GetMD5Hash(Folder));

        public static void SaveMasterInfo(Dictionary<string, int> infoList) =>
            SaveData(Define.SaveFileName.DownloadFile, VersionsKey, Json.Write(infoList));

        /// <summary>The version of each table; 0 where it can't be read, so that the table is downloaded again.</summary>
        public static Dictionary<string, int> GetMasterInfo()
        {
            string versions = LoadData(Define.SaveFileName.DownloadFile, VersionsKey, "");
            return versions == "" ? [] : Json.ReadMap(versions).ToDictionary(table => table.Key, table => WholeNumber.Read(table.Value) ?? 0);
        }

        public static void DeleteMasterInfo() => DeleteFileKey(Define.SaveFileName.DownloadFile, VersionsKey);
    }
}
