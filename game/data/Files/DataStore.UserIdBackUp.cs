namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>A second copy of the player's id, which tells a damaged user file from a sound one.</summary>
    public static class UserIdBackUp
    {
        const string Key = "";

        public static void SaveId(string id) => SaveData(Define.SaveFileName.UserIdBackUp, Key, id);

        public static string GetId() => LoadData(Define.SaveFileName.UserIdBackUp, Key, "");

        public static bool ExistsFile() => DataStore.ExistsFile(GetMd5FileName(Define.SaveFileName.UserIdBackUp));
    }
}
