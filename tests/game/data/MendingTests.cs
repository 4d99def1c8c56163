/*
 * Damages a player's files on disk in several ways, starts the data layer again and checks what
 * the player then has. A test usually calls CreatePlayer, perhaps Start and SaveAll, then a fault
 * and Start again, and reads the outcome through Moments, DataStore.DataBreak and
 * DataStore.Mending. The copy that lost files come back from is made during a start, so a test
 * that needs one calls Start before it does any damage. DataStore and Storage are static, so a
 * test that loops clears or overwrites the player before the next round.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a start makes of a folder that the disk has damaged.</summary>
[Collection("game")]
public sealed class MendingTests : IDisposable
{
    /// <summary>
    /// Key is the one entry that SaveAll writes into each player file; its value names the moment
    /// of the save, so the values show which files belong together.
    /// </summary>
    const string Key = "moment", Table = "Weapon.json", Tables = Define.SaveFileName.MasterDataFolderName;

    /// <summary>
    /// In order: one byte flipped at index 40, the file cut to 20 bytes, emptied, deleted. The
    /// first leaves a file of 40 bytes or fewer as it was and the second throws on one below 20, so
    /// a file must be longer than 40 bytes for all four to do damage.
    /// </summary>
    static readonly Action<string>[] faults =
    [
        path => File.WriteAllBytes(path, [.. File.ReadAllBytes(path).Select((value, i) => i == 40 ? (byte)~value : value)]),
        path => File.WriteAllBytes(path, File.ReadAllBytes(path)[..20]),
        path => File.WriteAllBytes(path, []),
        File.Delete,
    ];

    readonly RunningGame game = new();
    readonly PlayerFiles files = new();

    static IReadOnlyList<string> PlayerNames => Define.SaveFileName.BackUpFileList;

    /// <summary>Each file once, with all faults in turn.</summary>
    static IEnumerable<(string Name, Action<string> Fault)> Cases => PlayerNames.Select((name, i) => (name, faults[i % faults.Length]));

    public void Dispose()
    {
        files.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_file_that_breaks_comes_back_alone_and_nobody_notices()
    {
        CreatePlayer();
        // Makes the copy that all the faults below are mended from.
        Start();
        foreach (string name in PlayerNames)
            foreach (var fault in faults)
            {
                fault(PathOf(name));
                Start();
                // RestoredTime stays null because nothing was saved after the copy: the one file
                // that comes back still fits the others, and the player has lost nothing. The name
                // is on both sides only so that a failure shows which file it was.
                Assert.Equal((name, "first", false, null), (name, Moments(), DataStore.DataBreak.ExistsFile(), DataStore.Mending.RestoredTime));
                // The next start makes a copy that is newer than what came back.
                Start();
            }
    }

    /// <summary>The servers' file needs room, too, before it can tell of a backup.</summary>
    [Fact]
    public void A_full_disk_is_named_when_a_backup_is_looked_for()
    {
        // No disk is filled here: the refusal is built by hand around its cause, so this checks
        // only that a DiskFullException leads to the reason Full.
        var full = new DiskFullException(new IOException("No room."));
        Assert.Equal(FolderRefusal.Full, new FolderRefusedException(files.Path, full).Reason);
    }

    [Fact]
    public void Files_that_were_saved_since_the_copy_go_back_together()
    {
        // Cases gives the file at index i the fault i % 4, so the file at index 5 is cut to 20
        // bytes.
        foreach (var (name, fault) in Cases)
        {
            CreatePlayer();
            Start();
            // The copy still says "first". If only the broken file came back from it, Moments
            // would give two words, as the files would be of two moments.
            SaveAll("second");
            fault(PathOf(name));
            Start();
            Assert.Equal((name, "first", false, true), (name, Moments(), DataStore.DataBreak.ExistsFile(), DataStore.Mending.RestoredTime != null));
            // The game may be closed before anybody has read it.
            var told = DataStore.Mending.RestoredTime;
            // A second start without new damage must keep the same time, not drop it or set a
            // later one.
            Start();
            Assert.Equal(("first", told), (Moments(), DataStore.Mending.RestoredTime));
            // Takes the news away together with the files, so the next round begins without a copy
            // or a time from this one.
            DataStore.DeleteAllFiles();
            Assert.Null(DataStore.Mending.RestoredTime);
        }
    }

    /// <summary>That of the last start, or the backup that a server has.</summary>
    [Theory]
    [InlineData(1, false, "second")]
    [InlineData(-1, false, "first")]
    [InlineData(1, true, "first")]
    public void The_youngest_whole_copy_counts(int age, bool isDamaged, string moment)
    {
        foreach (var (name, fault) in Cases)
        {
            CreatePlayer();
            Start();
            SaveAll("second");
            // Three states now exist: the copy on disk says "first", this backup "second", and the
            // live files "third" after the next save. The word that comes back tells which source
            // was used.
            string contents = DataStore.GenerateCompressSaveData();
            SaveAll("third");
            fault(PathOf(name));
            // An age of 1 dates the backup an hour after Time.Date, which makes it younger than
            // the copy on disk, so "second" wins; with -1 the copy wins. A backup that lacks its
            // last 40 characters loses in spite of its younger date.
            Start(new(isDamaged ? contents[..^40] : contents, 0, Time.Date.AddHours(age)));
            Assert.Equal((name, moment, false, true), (name, Moments(), DataStore.DataBreak.ExistsFile(), DataStore.Mending.RestoredTime != null));
            DataStore.DeleteAllFiles();
        }
    }

    [Fact]
    public void Without_a_copy_nothing_is_touched_until_the_file_is_back()
    {
        foreach (var (name, fault) in Cases)
        {
            // There is no Start between this and the fault, so no copy has been made that the file
            // could come back from.
            CreatePlayer();
            byte[] sound = File.ReadAllBytes(PathOf(name));
            fault(PathOf(name));
            var left = Contents();
            for (int start = 0; start < 2; start++)
            {
                Start();
                Assert.True(DataStore.DataBreak.ExistsFile(), name);
                // Compares the bytes of all player files, so a start that rewrites even a sound
                // one fails. The second round shows that the first start left nothing behind that
                // changes the outcome.
                Assert.Equal(left, Contents());
            }
            // The player's own bytes are enough to end the break, because the other files were
            // left as they were.
            File.WriteAllBytes(PathOf(name), sound);
            Start();
            Assert.Equal(("first", false), (Moments(), DataStore.DataBreak.ExistsFile()));
            DataStore.DeleteAllFiles();
        }
    }

    [Fact]
    public void A_deleted_player_stays_gone()
    {
        CreatePlayer();
        Start();
        // Even one whose copy is just being made.
        files.Restart();
        // Nothing runs between this call and the deletion; game.Run comes only afterwards. A copy
        // that was finished too late would bring the player back in one of the two starts below.
        DataStore.Mending.Run();
        DataStore.DeleteUserAllFiles();
        game.Run(5);
        for (int start = 0; start < 2; start++)
        {
            Start();
            Assert.Equal(("", "", false), (DataStore.User.GetId(), Moments(), DataStore.DataBreak.ExistsFile()));
        }
    }

    /// <summary>What the folder hides has copies of everything.</summary>
    [Fact]
    public void Who_empties_the_folder_begins_anew()
    {
        CreatePlayer();
        DataStore.Download.UpdateMaster(Table, "[]");
        // Storage lets go of the folder before its files are deleted. Directory.GetFiles doesn't
        // look into subfolders, so what lies there stays.
        Storage.Close();
        foreach (string file in Directory.GetFiles(files.Path))
            File.Delete(file);
        for (int start = 0; start < 2; start++)
        {
            // These are the steps of Start without its deletion of ".changes", so that the game
            // meets the folder just as the emptying left it.
            files.Restart();
            DataStore.Mending.Run();
            game.Run(5);
            Assert.Equal(("", "", false), (DataStore.User.GetId(), Moments(), DataStore.DataBreak.ExistsFile()));
            Storage.Close();
        }
    }

    /// <summary>The list of all files may be what breaks, and the copy as well.</summary>
    [Fact]
    public void What_the_rescue_needs_may_break_too()
    {
        CreatePlayer();
        Start();
        // Only this file says "second", so the single word "first" below proves that it came back
        // from the copy, although the inventory was unreadable.
        DataStore.SaveData(Define.SaveFileName.WeaponFile, Key, "second");
        File.Delete(PathOf(Define.SaveFileName.WeaponFile));
        File.WriteAllBytes(Path.Combine(files.Path, "inventory"), [1]);
        Start();
        Assert.Equal(("first", false), (Moments(), DataStore.DataBreak.ExistsFile()));

        // The copy is ruined while all player files are sound, so the next start has to make a new
        // one. The deletion that follows can only be mended if it did.
        File.WriteAllBytes(PathOf("Copy.json"), [1]);
        Start();
        File.Delete(PathOf(Define.SaveFileName.WeaponFile));
        Start();
        Assert.Equal(("first", false), (Moments(), DataStore.DataBreak.ExistsFile()));
    }

    [Fact]
    public void What_can_be_had_again_is_dropped_and_a_lost_climb_is_told()
    {
        foreach (var fault in faults)
        {
            CreatePlayer();
            DataStore.Download.UpdateMaster(Table, "[]");
            // Lists both tables with their versions. When the file of Weapon.json breaks, its
            // entry has to go as well, while that of Item.json stays.
            DataStore.Download.SaveMasterInfo(new() { [Table] = 3, ["Item.json"] = 4 });
            DataStore.Download.UpdateMaster("Item.json", "[]");
            DataStore.SaveData(Define.SaveFileName.BannerFile, Key, "first");
            DataStore.SaveData(Define.SaveFileName.SuspendBattle, Key, "first");
            fault(PathOf(Table, Tables));
            fault(PathOf(Define.SaveFileName.BannerFile));
            fault(PathOf(Define.SaveFileName.SuspendBattle));
            Start();
            Assert.Equal((true, false), (DataStore.Mending.IsClimbLost, DataStore.DataBreak.ExistsFile()));
            // Without this the news of the lost climb would still be there after the next start,
            // where false is expected.
            DataStore.Mending.ForgetNews();
            Assert.Equal(["Item.json"], DataStore.Download.GetMasterInfo().Keys);
            // The banner file isn't brought back: it reads as the default "", while the player's
            // own files keep "first".
            Assert.Equal(("", "first"), (DataStore.LoadData(Define.SaveFileName.BannerFile, Key, ""), Moments()));
            // This file holds the list of table versions; once it is broken, the list reads as
            // empty and nothing is reported as lost.
            fault(PathOf(Define.SaveFileName.DownloadFile));
            Start();
            Assert.Equal((false, 0), (DataStore.Mending.IsClimbLost, DataStore.Download.GetMasterInfo().Count));
        }
    }

    /// <summary>Also when the list of the game's own files is lost.</summary>
    [Fact]
    public void What_others_keep_in_the_folder_stays()
    {
        // Each file gets its own name as contents, so the check below finds a changed file as well
        // as a missing one.
        string[] others = ["LICENSE", "my letter", "song~", "work/Makefile", "work/new plan"];
        Directory.CreateDirectory(Path.Combine(files.Path, "work"));
        foreach (string name in others)
            File.WriteAllText(Path.Combine(files.Path, name), name);
        CreatePlayer();
        for (int start = 0; start < 2; start++)
        {
            // Each round loses the inventory again, so both starts have to tell the game's files
            // from the others without it.
            File.Delete(Path.Combine(files.Path, "inventory"));
            File.WriteAllBytes(PathOf(Define.SaveFileName.BannerFile), [1]);
            Start();
            Assert.All(others, name => Assert.Equal(name, File.ReadAllText(Path.Combine(files.Path, name))));
            // The broken banner file is gone after the same start that spared the others, so the
            // start did clean up.
            Assert.Equal(("first", false), (Moments(), File.Exists(PathOf(Define.SaveFileName.BannerFile))));
        }
    }

    [Fact]
    public void Files_that_somebody_else_holds_are_left_alone()
    {
        CreatePlayer();
        Start();
        foreach (string name in PlayerNames)
        {
            // While the file is held, nobody else can open it, and the restart must refuse the
            // folder instead of taking the file for a broken one.
            using (Hold(PathOf(name)))
                Assert.Equal(FolderRefusal.Held, Assert.Throws<FolderRefusedException>(files.Restart).Reason);
            // After the file is free again, a null RestoredTime shows that the refused restart
            // changed nothing.
            Start();
            Assert.Equal((name, "first", false, null), (name, Moments(), DataStore.DataBreak.ExistsFile(), DataStore.Mending.RestoredTime));
        }
    }

    [Fact]
    public void No_damage_makes_a_start_that_is_worse_than_the_one_before()
    {
        // The fixed seed repeats the same choices in each run, so the folder number in a failure
        // message can be used to look into it.
        var random = new Random(24);
        for (int folder = 0; folder < Folders; folder++)
        {
            CreatePlayer();
            Start();
            // Makes 0 to 3 saves of one file each, so the files may be of different moments before
            // the damage, and Moments may give "first second".
            for (int save = random.Next(4); save > 0; save--)
                DataStore.SaveData(PlayerNames[random.Next(PlayerNames.Count)], Key, "second");
            string before = Moments();
            // Sorted, because the file system promises no order and a random index should mean the
            // same file each time.
            var all = Directory.GetFiles(files.Path).Where(path => !Path.HasExtension(path)).Order().ToList();
            // Does one or two faults. The second may pick a file that the first has deleted or
            // shortened, which the checks for existence and length skip.
            for (int fault = random.Next(1, 3); fault > 0; fault--)
                if (all[random.Next(all.Count)] is var path && File.Exists(path) && new FileInfo(path).Length > 40)
                    faults[random.Next(faults.Length)](path);
            Start();
            string? found = Find();
            // Three outcomes are allowed: all is as before, all is back at the copy's "first", or
            // the break is reported, which Find gives as null. A mixture that wasn't there before
            // fails.
            Assert.True(found == before || found is "first" or null, $"Folder {folder}: \"{before}\" became \"{found}\".");
            Start();
            // A further start without damage must come to the same result, a reported break
            // included.
            Assert.Equal((folder, found), (folder, Find()));
            DataStore.DeleteAllFiles();
        }

        static string? Find() => DataStore.DataBreak.ExistsFile() ? null : Moments();
    }

    /// <summary>Once the last game has let go of it.</summary>
    static FileStream Hold(string path)
    {
        // Tries again until the file can be opened alone. The file must exist: a missing one
        // raises an IOException too, and the loop wouldn't end.
        while (true)
            try
            {
                return File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(1);
            }
    }

    /// <summary>More on request: the usual number takes a second.</summary>
    static int Folders => int.TryParse(Environment.GetEnvironmentVariable("FOLDERS"), out int count) ? count : 60;

    /// <summary>
    /// Files don't lie under their plain names, so a test has to derive the path as DataStore does,
    /// with the folder for a table.
    /// </summary>
    string PathOf(string name, string folder = "") => Path.Combine(files.Path, DataStore.GetMd5FileName(name, folder));

    /// <summary>Of all files of the player; one word if they are of one moment.</summary>
    static string Moments() => string.Join(' ', PlayerNames.Select(name => DataStore.LoadData(name, Key, "")).Distinct());

    /// <summary>
    /// One text for each player file, in the order of PlayerNames. A missing file has an entry as
    /// well, so one that appears or vanishes counts as a change.
    /// </summary>
    List<string> Contents() => [.. PlayerNames.Select(name => File.Exists(PathOf(name)) ? Convert.ToBase64String(File.ReadAllBytes(PathOf(name))) : "none")];

    /// <summary>
    /// One commit around the ids and all files, so they are stored together. The id must be the one
    /// that Start compares with, or a backup would not be handed over.
    /// </summary>
    static void CreatePlayer() => DataStore.Commit(() =>
    {
        DataStore.User.SetId("123456789");
        DataStore.UserIdBackUp.SaveId("123456789");
        SaveAll("first");
    });

    static void SaveAll(string moment) => DataStore.Commit(() =>
    {
        foreach (string name in PlayerNames)
            DataStore.SaveData(name, Key, moment);
    });

    /// <summary>
    /// Stands for closing the game and opening it again. The order matters: storage lets go first,
    /// then ".changes" is deleted, then the files are opened and mended, and game.Run lets work
    /// that is still going on come to its end.
    /// </summary>
    void Start(SavedCopy? backup = null)
    {
        Storage.Files.Dispose();
        // Otherwise a power cut would seem to be to blame.
        Directory.Delete(Path.Combine(files.Path, ".changes"), true);
        files.Restart();
        // Mending asks with the player's id; null means that the server has no backup.
        DataStore.Mending.Run(player => player == "123456789" ? backup : null);
        game.Run(5);
    }
}
