/*
 * Runs SaveFolder against a real temporary directory: round trips, damage, commits, names,
 * refusals and recovery from twins. Tests reach the same paths in two ways, through files as a
 * game would, and through plain File calls that play a disk fault or a player who copies saves.
 * The constructor opens the folder. Restart closes it and opens it anew, which is needed wherever
 * a value must be shown to come from the disk, or where the opening itself does the mending.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using Tessaron.Engine;

public sealed class SaveFolderTests : IDisposable
{
    const string Password = "password";

    readonly TemporaryFolder folder = new();
    /// <summary>
    /// Not readonly, because Restart puts a new instance here. A KeyValueFile opened earlier
    /// belongs to the old one and has to be opened again.
    /// </summary>
    SaveFolder files;

    /// <summary>
    /// Reading this makes a new attempt to open the folder, and fails the test if the attempt
    /// succeeds.
    /// </summary>
    FolderRefusal Refusal => Assert.Throws<FolderRefusedException>(() => new SaveFolder(folder.Path, Password)).Reason;

    public SaveFolderTests() => files = new(folder.Path, Password);

    public void Dispose()
    {
        files.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Values_of_all_kinds_come_back(bool isPacked)
    {
        var file = files.Open("tables/a", isPacked);
        // Opening a name creates nothing on the disk. The file exists only after Write.
        Assert.False(files.Exists("tables/a"));
        file.Set("", true);
        file.Set("int", int.MinValue);
        file.Set("long", long.MaxValue);
        file.Set("float", 0.1f);
        file.Set("text", "剣\0\ud800!");
        file.Set("gone", 1);
        Assert.True(file.Remove("gone"));
        file.Write();

        Restart();
        file = files.Open("tables/a");
        Assert.Equal(["", "int", "long", "float", "text"], file.Keys);
        Assert.True(file.Get<bool>(""));
        Assert.Equal(int.MinValue, file.Get<int>("int"));
        Assert.Equal(long.MaxValue, file.Get<long>("long"));
        Assert.Equal(0.1f, file.Get<float>("float"));
        Assert.Equal("剣\0\ufffd!", file.Get<string>("text"));
        // The kind is kept with the value, so a stored long isn't converted for a caller who asks
        // for an int.
        Assert.Throws<InvalidCastException>(() => file.Get<int>("long"));
    }

    [Fact]
    public void Damage_anywhere_is_noticed_and_told_once_an_attempt()
    {
        Save("a", 1);
        Save("record", 1);
        byte[] sound = files.ReadBytes("a")!;
        int told = 0;
        files.OpeningFailed = (name, _) =>
        {
            told++;
            Assert.Equal("a", name);
            // A second damaged file opened from within the handler still throws, but must not call
            // the handler again: the name would then be "record", and the count would be too high.
            Assert.Throws<InvalidDataException>(() => files.Open("record"));
        };
        Damage("record", []);
        // Empty, one byte short, one byte too long, and then one variant for each byte with its
        // lowest bit flipped. A sound file of 40 bytes would give 43 variants.
        byte[][] damaged = [[], sound[..^1], [.. sound, 0], .. Enumerable.Range(0, sound.Length).Select(i => Flipped(sound, i))];
        foreach (byte[] bytes in damaged)
        {
            Damage("a", bytes);
            Assert.Throws<InvalidDataException>(() => files.Open("a"));
            // WriteBytes checks the bytes before it takes them. Its refusals aren't told to the
            // handler, which is why the count below equals the openings alone.
            Assert.Throws<InvalidDataException>(() => files.WriteBytes("a", bytes));
        }
        Assert.Equal(damaged.Length, told);
        Restart("other");
        // These bytes are undamaged, but they were written under another password and are refused
        // for that.
        Assert.Throws<InvalidDataException>(() => files.WriteBytes("a", sound));

        static byte[] Flipped(byte[] bytes, int place) => [.. bytes.Select((value, i) => i == place ? (byte)(value ^ 1) : value)];
    }

    [Fact]
    public void A_commit_happens_whole_or_not_at_all()
    {
        var gold = Save("gold", 10);
        Save("old", 1);
        byte[] backup = files.ReadBytes("gold")!;

        // The bytes for "goods" are no valid file, so the last step throws after the others have
        // gone through. All of them have to be undone.
        Assert.Throws<InvalidDataException>(() => files.Commit(() =>
        {
            gold.Set("value", 3);
            gold.Write();
            files.Delete("old");
            Assert.False(files.Exists("old"));
            Assert.Empty(files.Open("old").Keys);
            files.WriteBytes("goods", [1, 2, 3]);
        }));
        // The rollback also reaches the object that was already open: its value goes from 3 back
        // to 10.
        Assert.Equal(10, gold.Get<int>("value"));
        Assert.True(files.Exists("old"));

        gold.Set("value", 4);
        gold.Write();
        files.Commit(() =>
        {
            // The raw bytes replace the 4 just written, and the open object shows 10 without being
            // opened again. The inner commit joins the outer one.
            files.WriteBytes("gold", backup);
            files.Commit(() => files.Delete("old"));
        });
        Assert.Equal(10, gold.Get<int>("value"));
        Restart();
        Assert.False(files.Exists("old"));
    }

    [Fact]
    public void Inside_a_commit_everybody_sees_what_was_written_last()
    {
        var gold = Save("gold", 10);
        files.Commit(() =>
        {
            gold.Set("value", 3);
            gold.Write();
            // A second opening within the commit gets the 3 that isn't committed yet, not the 10
            // from before it.
            Assert.Equal(3, files.Open("gold").Get<int>("value"));
            gold.Set("value", 4);
            gold.Write();
        });
        Restart();
        Assert.Equal(4, files.Open("gold").Get<int>("value"));
    }

    [Fact]
    public void What_is_noted_about_a_damaged_file_outlives_the_failed_commit()
    {
        Damage("goods", [1, 2, 3]);
        // The failure happens inside the commit, yet what the handler writes isn't undone with it:
        // "note" stays, while "gold" vanishes.
        files.OpeningFailed = (name, _) => Save("note", name.Length);
        Assert.Throws<InvalidDataException>(() => files.Commit(() =>
        {
            Save("gold", 10);
            files.Open("goods");
        }));
        Assert.Equal((true, false), (files.Exists("note"), files.Exists("gold")));
    }

    [Fact]
    public void A_folder_is_deleted_whole()
    {
        Save("tables/a", 1);
        Save("tables/b", 1);
        Save("c", 1);
        files.DeleteFolder("tables");
        // A folder that doesn't exist is passed over without an exception.
        files.DeleteFolder("none");
        Assert.Equal([false, false, true], new[] { "tables/a", "tables/b", "c" }.Select(files.Exists));
    }

    /// <summary>
    /// Refused are ways up, absolute paths, the work folder, more than one folder deep, control
    /// characters and the empty name. "a\n" is here because a .NET pattern that ends in $ also
    /// matches before a last line break.
    /// </summary>
    [Theory]
    [InlineData("../a")]
    [InlineData("a/../../b")]
    [InlineData("/etc/passwd")]
    [InlineData(".changes/commit")]
    [InlineData("a/b/c")]
    [InlineData("a\n")]
    [InlineData("")]
    public void No_name_leads_out_of_the_folder(string name)
    {
        Assert.Throws<ArgumentException>(() => files.Open(name));
        Assert.Throws<ArgumentException>(() => files.Delete(name));
        Assert.Throws<ArgumentException>(() => files.DeleteFolder(name));
    }

    /// <summary>Two games on the same files would overwrite each other's purchases.</summary>
    [Fact]
    public void A_second_game_cannot_open_the_same_folder() =>
        Assert.Equal(FolderRefusal.InUse, Refusal);

    [Fact]
    public void Who_comes_back_after_a_held_file_was_let_go_finds_the_folder_free()
    {
        Save("a", 1);
        files.Dispose();
        // Here a stranger holds a file that SaveFolder keeps for itself, which is told as Held,
        // while a second SaveFolder gets InUse.
        using (File.Open(Path.Combine(folder.Path, "inventory"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal(FolderRefusal.Held, Refusal);
        // The refused attempt must leave no lock of its own, or this would fail. Restart also
        // disposes the old instance a second time, which Dispose has to bear.
        Restart();
        Assert.Equal(1, files.Open("a").Get<int>("value"));
    }

    [Fact]
    public void A_folder_that_cant_be_mended_for_want_of_room_can_be_used_later()
    {
        Save("a", 1);
        files.Dispose();
        string work = Path.Combine(folder.Path, ".changes"), full = Path.Combine(work, "new", "a");
        // With a sound copy in "kept" and an empty file in its place, the next opening has
        // something to mend.
        File.Copy(Path.Combine(folder.Path, "a"), Path.Combine(work, "kept", "a"), true);
        Damage("a", []);
        // The mended file is written by way of "new", and on Linux each write to /dev/full fails
        // for want of space.
        File.CreateSymbolicLink(full, "/dev/full");
        Assert.Equal(FolderRefusal.Full, Refusal);
        File.Delete(full);
        Restart();
        Assert.Equal(1, files.Open("a").Get<int>("value"));
    }

    /// <summary>Nobody who waits would ever get it back. Linux has a file that can't be read from its beginning.</summary>
    [Fact]
    public void A_file_on_a_bad_spot_of_the_disk_is_damaged()
    {
        Save("a", 1);
        byte[] sound = files.ReadBytes("a")!;
        File.Delete(Path.Combine(folder.Path, "a"));
        File.CreateSymbolicLink(Path.Combine(folder.Path, "a"), "/proc/self/mem");
        // Reading this link fails with an input error, which has to count as damage instead of
        // coming out as an exception.
        Assert.False(files.IsSound("a"));
        // This must replace the link and not write through it, or the value couldn't be read after
        // the restart.
        files.WriteBytes("a", sound);
        Restart();
        Assert.Equal(1, files.Open("a").Get<int>("value"));
    }

    [Fact]
    public void A_file_opens_under_its_own_name_only()
    {
        Save("a", 1);
        File.Copy(Path.Combine(folder.Path, "a"), Path.Combine(folder.Path, "b"));
        // The bytes of "b" are intact, but they are bound to the name "a", so copying one file
        // over another gains nothing.
        Assert.Equal((true, false), (files.IsSound("a"), files.IsSound("b")));
    }

    /// <summary>Such files didn't know their names.</summary>
    [Fact]
    public void Files_of_the_first_players_still_open()
    {
        Restart("0123456789abcdef0123456789abcdef");
        // Keep these bytes as they are. A file saved anew would carry its name and no longer test
        // the older form.
        Damage("purse", Convert.FromBase64String("VFNGMdasGtxPYLzxjKk24CwVQTnMlyVixeJ4qSXNf8tF97+ctucAJUmifOBNrzc="));
        Assert.Equal(999_999_800, files.Open("purse").Get<int>("gold"));
    }

    /// <summary>Whatever was flushed has a twin.</summary>
    [Fact]
    public void A_damaged_file_comes_back_as_it_was_last()
    {
        // Besides lost and overwritten files there are a directory, a pipe, which blocks its
        // reader until somebody writes, and a link to a device without an end. A plain read of the
        // last two would hang.
        Action<string>[] faults =
        [
            File.Delete,
            path => File.WriteAllBytes(path, [1]),
            path =>
            {
                File.Delete(path);
                Directory.CreateDirectory(path);
            },
            path => Replace("mkfifo", path),
            path => Replace("ln", path, "-s", "/dev/zero"),
        ];
        // The index is also the value, so a twin left from the round before would be noticed:
        // round 3 expects 3, not 2.
        for (int value = 0; value < faults.Length; value++)
        {
            Save("a", value);
            files.Flush();
            files.Dispose();
            faults[value](Path.Combine(folder.Path, "a"));
            Restart();
            Assert.True(files.PutBack("a"));
            Assert.Equal(value, files.Open("a").Get<int>("value"));
        }

        static void Replace(string command, string path, params string[] words)
        {
            // mkfifo and ln refuse a path that is taken, so the file goes first.
            File.Delete(path);
            Process.Start(command, [.. words, path]).WaitForExit();
        }
    }

    [Fact]
    public void An_older_file_that_comes_back_alone_makes_room_for_its_twin()
    {
        string path = Path.Combine(folder.Path, "gold"), old = Path.Combine(folder.Path, "old");
        SaveBoth(1);
        File.Copy(path, old);
        SaveBoth(2);
        files.Dispose();
        // Only "gold" goes back to 1, while "goods" stays at 2. The two no longer fit, so the twin
        // with 2 wins and the older file moves to "gold.aside".
        File.Copy(old, path, true);
        Restart();
        Assert.Equal((2, 2), (files.Open("gold").Get<int>("value"), files.Open("goods").Get<int>("value")));
        Assert.Equal(File.ReadAllBytes(old), File.ReadAllBytes(path + ".aside"));
    }

    /// <summary>The player may have wanted it so.</summary>
    [Fact]
    public void Who_goes_back_to_an_older_folder_finds_the_newer_files_aside()
    {
        string old = Path.Combine(folder.Path, "old");
        SaveBoth(1);
        Directory.CreateDirectory(old);
        // GetFiles doesn't enter folders, so the twins in ".changes" aren't copied. Later all
        // files go back to 1 together while the twins stay at 2; the files agree, so they win.
        foreach (string path in Directory.GetFiles(folder.Path))
            File.Copy(path, Path.Combine(old, Path.GetFileName(path)));
        Restart();
        SaveBoth(2);
        byte[] newer = files.ReadBytes("gold")!;
        files.Dispose();
        foreach (string path in Directory.GetFiles(old))
            File.Copy(path, Path.Combine(folder.Path, Path.GetFileName(path)), true);
        Restart();
        Assert.Equal((1, 1), (files.Open("gold").Get<int>("value"), files.Open("goods").Get<int>("value")));
        Assert.Equal(newer, File.ReadAllBytes(Path.Combine(folder.Path, "gold.aside")));
    }

    /// <summary>
    /// One commit makes both files part of the same state, and the flush gives both their twins.
    /// The tests above need the two together.
    /// </summary>
    void SaveBoth(int value)
    {
        files.Commit(() =>
        {
            Save("gold", value);
            Save("goods", value);
        });
        files.Flush();
    }

    /// <summary>An older version of the game knows nothing of twins, and may have spent what they still have.</summary>
    [Fact]
    public void A_twin_that_doesnt_fit_the_other_files_stays_where_it_is()
    {
        Save("gold", 10);
        Save("goods", 0);
        files.Flush();
        string twins = Path.Combine(folder.Path, ".changes", "twins"), old = Path.Combine(folder.Path, "old");
        // The twins of 10 gold and 0 goods are put away, so that the next flush makes new ones and
        // these can return later as outdated.
        Directory.Move(twins, old);
        Directory.CreateDirectory(twins);
        Restart();
        Save("gold", 5);
        Save("goods", 1);
        files.Flush();
        files.Dispose();
        Directory.Delete(twins, true);
        Directory.Move(old, twins);
        Damage("goods", []);
        Restart();
        // The old twin would give 0 goods beside 5 gold, and the purchase would be paid but lost.
        // PutBack therefore declines.
        Assert.False(files.PutBack("goods"));
    }

    /// <summary>
    /// The old instance must be closed first, or the new one would be refused. Its OpeningFailed
    /// handler isn't carried over.
    /// </summary>
    void Restart(string password = Password)
    {
        files.Dispose();
        files = new(folder.Path, password);
    }

    KeyValueFile Save(string name, int value)
    {
        var file = files.Open(name);
        file.Set("value", value);
        file.Write();
        return file;
    }

    /// <summary>
    /// Writes past SaveFolder, so nothing checks the bytes.
    /// </summary>
    void Damage(string name, byte[] bytes) => File.WriteAllBytes(Path.Combine(folder.Path, name), bytes);
}
