/*
 * Checks the store beneath all saved data: files and their names, damage, commits and back-ups.
 * Tests save values by file and key, then restart, damage or restore the files and read the values
 * again. A value that was never saved comes back as the default passed to LoadData, which is how
 * the tests see that a file is gone. Damage is different: it throws, raises Found and leaves a
 * note on the disk.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// The store is static, so the classes that use it share one collection and xUnit runs them one
/// after another. Each test gets a new instance and with it new PlayerFiles.
/// </summary>
[Collection("game")]
public sealed class DataStoreTests : IDisposable
{
    const string UserFile = Define.SaveFileName.UserFile, WeaponFile = Define.SaveFileName.WeaponFile;

    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_file_appears_when_something_is_saved()
    {
        // Neither reading a missing value nor deleting a missing key may create the file.
        Assert.Equal(7, DataStore.LoadData(UserFile, "a", 7));
        DataStore.DeleteFileKey(UserFile, "a");
        Assert.False(DataStore.ExistsFile(DataStore.GetMd5FileName(UserFile)));

        DataStore.SaveData(UserFile, "a", 5L);
        files.Restart();
        Assert.Equal(5L, DataStore.LoadData(UserFile, "a", 0L));
    }

    [Fact]
    public void Files_have_their_known_names_on_the_disk()
    {
        Assert.Equal(Digest.Md5("UserFile.json"), DataStore.GetMd5FileName(UserFile));
        // Folder and file name are hashed separately and joined by a slash. Changing this would
        // leave existing saves unfound.
        Assert.Equal($"{Digest.Md5("MasterData")}/{Digest.Md5("Weapon.json")}", DataStore.GetMd5FileName("Weapon.json", "MasterData"));
    }

    [Fact]
    public void A_damaged_file_is_noted_and_told_at_each_attempt()
    {
        int alarms = 0;
        void Count() => alarms++;
        DataStore.DataBreak.Found += Count;
        DataStore.SaveData(UserFile, "a", 1);
        // A note saved before the damage must not silence the alarm: the failed read and the
        // failed write below count as two.
        DataStore.DataBreak.SaveDateBreak();
        files.Damage(UserFile);

        Assert.Throws<InvalidDataException>(() => DataStore.LoadData(UserFile, "a", 0));
        Assert.Throws<InvalidDataException>(() => DataStore.SaveData(UserFile, "a", 0));
        Assert.Equal(2, alarms);
        Assert.True(DataStore.DataBreak.ExistsFile());
        // Found is reached through the static store, so the handler could outlive this test if it
        // stayed on.
        DataStore.DataBreak.Found -= Count;

        // Deleting everything also removes the note of damage, after which reading gives the
        // default again.
        DataStore.DeleteAllFiles();
        Assert.Equal(0, DataStore.LoadData(UserFile, "a", 0));
        Assert.False(DataStore.DataBreak.ExistsFile());
    }

    [Fact]
    public void An_unreadable_note_of_damage_is_written_anew()
    {
        DataStore.DataBreak.SaveDateBreak();
        DataStore.SaveData(UserFile, "a", 1);
        files.Damage(Define.SaveFileName.DataBreakFile);
        files.Damage(UserFile);

        Assert.Throws<InvalidDataException>(() => DataStore.LoadData(UserFile, "a", 0));
        Assert.True(DataStore.DataBreak.ExistsFile());
        // The note was damaged too, so this call, which must not throw, shows that it was written
        // anew.
        DataStore.DataBreak.SaveDateBreak();
    }

    [Fact]
    public void Cost_and_goods_are_saved_together_or_not_at_all()
    {
        DataStore.SaveData(UserFile, "gold", 10);
        // Commit lets the exception through to its caller and drops what was saved inside it, so
        // gold is still 10.
        Assert.Throws<InvalidOperationException>(() => DataStore.Commit(() =>
        {
            DataStore.SaveData(UserFile, "gold", 0);
            throw new InvalidOperationException();
        }));
        Assert.Equal(10, DataStore.LoadData(UserFile, "gold", 0));
    }

    [Fact]
    public void A_back_up_of_one_machine_restores_on_another()
    {
        DataStore.SaveData(UserFile, "a", "mine");
        DataStore.UserIdBackUp.SaveId("123456789");
        string backUp = DataStore.GenerateCompressSaveData();
        // The same data must give the same text, so nothing like the time of creation may get into
        // a back-up.
        Assert.Equal(backUp, DataStore.GenerateCompressSaveData());

        using var other = new PlayerFiles();
        DataStore.SaveData(UserFile, "a", "old");
        DataStore.SaveData(WeaponFile, "b", "old");
        DataStore.SaveData(Define.SaveFileName.SuspendBattle, "c", "old");
        DataStore.SaveData(Define.SaveFileName.BannerFile, "d", "kept");
        // The checksum is compared with upper and lower case told apart. A mismatch returns false
        // instead of throwing and leaves the old values alone.
        Assert.False(DataStore.OverWrite(backUp, Cryption.GetMD5Hash(backUp).ToUpperInvariant()));
        Assert.Equal("old", DataStore.LoadData(UserFile, "a", ""));

        Assert.True(DataStore.OverWrite(backUp, Cryption.GetMD5Hash(backUp)));
        Assert.Equal(("mine", "123456789"), (DataStore.LoadData(UserFile, "a", ""), DataStore.UserIdBackUp.GetId()));
        // Restoring also clears files that the back-up lacks: the weapons and the suspended battle
        // are gone, while the banners stay.
        Assert.Equal(("", "", "kept"), (DataStore.LoadData(WeaponFile, "b", ""),
            DataStore.LoadData(Define.SaveFileName.SuspendBattle, "c", ""), DataStore.LoadData(Define.SaveFileName.BannerFile, "d", "")));
    }

    [Fact]
    public void A_back_up_that_cant_be_opened_changes_nothing()
    {
        DataStore.SaveData(UserFile, "a", "mine");
        // The checksum will match and the first entry is sound, but the second can't be opened.
        // OverWrite must find that out before it writes the first, or "mine" would replace
        // "newer".
        string backUp = Convert.ToBase64String(Packing.Zip(
        [
            new(UserFile, DataStore.LoadByteData(UserFile)),
            new(WeaponFile, [1, 2, 3]),
        ]));
        DataStore.SaveData(UserFile, "a", "newer");
        Assert.Throws<InvalidDataException>(() => DataStore.OverWrite(backUp, Cryption.GetMD5Hash(backUp)));
        Assert.Equal("newer", DataStore.LoadData(UserFile, "a", ""));
    }
}
