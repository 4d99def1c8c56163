namespace Tessaron.Data;

using System.Text.RegularExpressions;
using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>Looks at all files before anybody reads one, and mends what it can.</summary>
    public static partial class Mending
    {
        const string NewsFile = "Mending.json", ClimbKey = "climb", TimeKey = "time";

        static readonly string climb = GetMd5FileName(Define.SaveFileName.SuspendBattle), record = GetMd5FileName(Define.SaveFileName.DataBreakFile);

        /// <summary>Whether a climb that was left behind couldn't be saved. It stays so until the player has heard of it.</summary>
        public static bool IsClimbLost => LoadData(NewsFile, ClimbKey, false);

        /// <summary>To when all of the player's files had to go back, until the player has heard of it; null if they didn't.</summary>
        public static DateTimeOffset? RestoredTime => LoadData(NewsFile, TimeKey, 0L) is > 0 and var time ? DateTimeOffset.FromUnixTimeSeconds(time) : null;

        /// <summary>Whether the last start found files that nothing can mend: without them, only a new player can go on here.</summary>
        public static bool IsBeyondRepair { get; private set; }

        static bool HasPlayer => Define.SaveFileName.BackUpFileList.Any(name => ExistsFile(GetMd5FileName(name)));

        /// <summary>Called once at each start.</summary>
        /// <param name="findBackup">Gives the last backup of a player whom a server knows; null if there is none, or no server.</param>
        /// <exception cref="IOException">Some files can't be read now; nothing has changed.</exception>
        public static void Run(Func<string, SavedCopy?>? findBackup = null)
        {
            var broken = Files().Names.Where(name => OwnName.IsMatch(name) && IsBroken(name)).ToHashSet();
            // Where nothing at all is left, somebody wanted it so.
            if (broken.Count > 0 && HasPlayer)
                broken.RemoveWhere(Files().PutBack);
            if (broken.Count > 0 || Files().IsInventoryLost)
                DropDownloads(broken);
            IsBeyondRepair = !MendPlayer([.. Define.SaveFileName.BackUpFileList.Where(name => broken.Contains(GetMd5FileName(name)))], findBackup);
            if (IsBeyondRepair)
            {
                DataBreak.SaveDateBreak();
                return;
            }
            DataBreak.DeleteDateBreak();
            // It may have gone already, with all that had to go back.
            if (IsBroken(climb))
                Commit(() =>
                {
                    DeleteFile(Define.SaveFileName.SuspendBattle);
                    SaveData(NewsFile, ClimbKey, true);
                });
            // The first picture needn't wait for it.
            MainThread.Post(() => MainThread.Post(CopyPlayer));
        }

        /// <summary>Makes room for a new player, and keeps all that was there.</summary>
        /// <param name="folder">A new one, for the old files.</param>
        /// <exception cref="IOException">The disk refuses it; nothing has changed.</exception>
        public static void BeginAnew(string folder)
        {
            Files().CopyTo(folder);
            DeleteAllFiles();
            IsBeyondRepair = false;
        }

        /// <summary>The player has heard of it.</summary>
        public static void ForgetNews() => DeleteFile(NewsFile);

        static bool IsBroken(string name) => !Files().IsSound(name) || Files().IsMissing(name);

        /// <summary>Whatever can be had again goes, and comes back by itself.</summary>
        static void DropDownloads(IEnumerable<string> broken) => Commit(() =>
        {
            var player = Define.SaveFileName.BackUpFileList.Select(name => GetMd5FileName(name)).Append(climb).Append(record);
            foreach (string name in broken.Except(player))
            {
                Log.Warning($"The file \"{name}\" was damaged or gone, and begins anew.");
                Files().Delete(name);
            }
            ClearSaveList();
            var versions = Download.GetMasterInfo();
            var lost = versions.Keys.Where(table => !ExistsFile(GetMd5FileName(table, Define.SaveFileName.MasterDataFolderName))).ToList();
            if (lost.Count == 0)
                return;
            // Nobody would load them again while their versions are known.
            lost.ForEach(table => versions.Remove(table));
            Download.SaveMasterInfo(versions);
        });

        /// <summary>False if only the support can help.</summary>
        static bool MendPlayer(List<string> broken, Func<string, SavedCopy?>? findBackup)
        {
            bool isUnsure = Files().IsInventoryLost;
            var copy = broken.Count > 0 || isUnsure ? Copy.Load() : null;
            if (copy != null && isUnsure)
                broken = [.. broken.Union(copy.Files.Keys.Where(name => !ExistsFile(GetMd5FileName(name))))];
            if (broken.Count == 0)
                return true;
            if (copy != null && !isUnsure && broken.TrueForAll(name => copy.Files.ContainsKey(name) && !Files().IsSavedSince(GetMd5FileName(name), copy.Run)))
            {
                Commit(() => broken.ForEach(name => SaveByteData(copy.Files[name], name)));
                return true;
            }
            // Files of different moments don't fit together: gold that was spent, without what it bought.
            var backup = FindId() is { } id ? findBackup?.Invoke(id) : null;
            return new[] { copy, backup }.OfType<SavedCopy>().OrderByDescending(saved => saved.Time).Any(TryGoBack) || IsNewPlayer(broken);
        }

        /// <summary>The player's, from whichever file still has it.</summary>
        static string? FindId()
        {
            if (IsWhole(Define.SaveFileName.UserFile))
                return User.GetId();
            return IsWhole(Define.SaveFileName.UserIdBackUp) ? UserIdBackUp.GetId() : null;

            static bool IsWhole(string name) => GetMd5FileName(name) is var file && ExistsFile(file) && Files().IsSound(file);
        }

        /// <summary>False, and nothing has changed, if the copy itself is damaged.</summary>
        static bool TryGoBack(SavedCopy copy)
        {
            try
            {
                Commit(() =>
                {
                    Copy.Restore(copy);
                    SaveData(NewsFile, TimeKey, copy.Time.ToUnixTimeSeconds());
                });
                return true;
            }
            catch (Exception fault) when (fault is InvalidDataException or FormatException)
            {
                Log.Warning($"The copy of {copy.Time} is damaged: {fault.Message}");
                return false;
            }
        }

        static bool IsNewPlayer(List<string> broken)
        {
            if (HasPlayer)
                return false;
            Commit(() => broken.ForEach(name => DeleteFile(name)));
            return true;
        }

        /// <summary>As <see cref="GetMd5FileName"/> gives it. The player may keep other things in the same folder.</summary>
        [GeneratedRegex(@"^[0-9a-f]{32}(/[0-9a-f]{32})?\z")]
        private static partial Regex OwnName { get; }

        static void CopyPlayer()
        {
            if (User.GetId() is { Length: > 0 } id && (!UserIdBackUp.ExistsFile() || UserIdBackUp.GetId() == id))
                _ = Copy.Make();
        }
    }
}
