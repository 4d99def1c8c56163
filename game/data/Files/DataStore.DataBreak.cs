namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Remembers that a file of the player couldn't be opened. The game doesn't start again until that is settled.</summary>
    public static class DataBreak
    {
        const string Key = "";

        /// <summary>Tells the player; called at each attempt to open a damaged file.</summary>
        public static event Action? Found;

        public static void SaveDateBreak() => SaveData(Define.SaveFileName.DataBreakFile, Key, "");

        public static bool ExistsFile() => DataStore.ExistsFile(GetMd5FileName(Define.SaveFileName.DataBreakFile));

        public static void DeleteDateBreak()
        {
            if (ExistsFile())
                DeleteFile(Define.SaveFileName.DataBreakFile);
        }

        internal static void Report()
        {
            // The note itself may be what is damaged.
            if (!Files().IsSound(GetMd5FileName(Define.SaveFileName.DataBreakFile)))
                DeleteFile(Define.SaveFileName.DataBreakFile);
            SaveDateBreak();
            Found?.Invoke();
        }
    }
}
