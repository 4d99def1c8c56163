namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class DataStore
{
    /// <summary>
    /// The player's files as they were when a game began, in one file beside them: for the day on which the disk damages one of
    /// them. It goes with the player.
    /// </summary>
    static class Copy
    {
        const string FileName = "Copy.json", DamagedFileName = "Damaged.json";
        const string ContentsKey = "contents", RunKey = "run", TimeKey = "time";

        /// <summary>Grows whenever a copy that is still being made is out of date.</summary>
        static int number;

        /// <summary>Reads the files at once; packing and writing happen beside the game.</summary>
        public static async Task Make()
        {
            var (files, pack, own) = (Files(), PrepareSaveData(), ++number);
            var (run, time) = (files.Run, Time.Date.ToUnixTimeSeconds());
            string name = GetMd5FileName(FileName);
            await Background.Run(() => files.Draft(name, new() { [ContentsKey] = pack(), [RunKey] = run, [TimeKey] = time }));
            if (files == Storage.Files)
                files.EndDraft(name, isTaken: own == number);
        }

        /// <summary>Null if there is none that can be read.</summary>
        public static SavedCopy? Load()
        {
            string name = GetMd5FileName(FileName);
            if (!Files().Exists(name) || !Files().IsSound(name))
                return null;
            var file = Files().Open(name);
            return new(file.Get<string>(ContentsKey), file.Get<int>(RunKey), DateTimeOffset.FromUnixTimeSeconds(file.Get<long>(TimeKey)));
        }

        /// <summary>Goes back to the copy, and keeps what was there for the support.</summary>
        public static void Restore(SavedCopy copy)
        {
            var found = Define.SaveFileName.BackUpFileList.Append(Define.SaveFileName.SuspendBattle).Where(name => ExistsFile(GetMd5FileName(name)));
            string damaged = Convert.ToBase64String(Packing.Zip([.. found.Select(name => KeyValuePair.Create(name, LoadByteData(name)))]));
            Commit(() =>
            {
                OverWrite(copy.Contents, Cryption.GetMD5Hash(copy.Contents));
                SaveData(DamagedFileName, ContentsKey, damaged);
            });
        }

        public static void Delete()
        {
            number++;
            DeleteFile(FileName);
            DeleteFile(DamagedFileName);
        }
    }
}
