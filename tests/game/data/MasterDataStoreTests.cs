/*
 * Checks which copy of a master table is read and how versions are kept. A downloaded table goes
 * before the one that came with the game until the downloads are deleted. Bad input must never
 * cost the player a table that works.
 */
namespace Tessaron.Tests;

using Tessaron.Data;

[Collection("game")]
public sealed class MasterDataStoreTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void A_downloaded_table_takes_the_place_of_the_one_that_came_with_the_game()
    {
        var own = DataStore.Item.LoadMaster();
        Assert.NotEmpty(own);
        Assert.Empty(DataStore.ItemSet.LoadMaster());

        // An unknown key is skipped, and an empty object becomes a row with Id 0.
        DataStore.Download.UpdateMaster("Item.json", """[{"a":5,"new":1},{}]""");
        files.Restart();
        var first = DataStore.Item.LoadMaster();
        Assert.Equal([5, 0], first.Select(item => item.Id));
        // Each load gives a new list, so adding to or sorting one doesn't change what the next
        // caller gets.
        Assert.NotSame(first, DataStore.Item.LoadMaster());

        DataStore.DeleteAllMasterDataFiles();
        Assert.Equal(own.Count, DataStore.Item.LoadMaster().Count);
    }

    [Fact]
    public void Damaged_versions_can_be_cleared_away()
    {
        DataStore.Download.SaveMasterInfo(new() { ["Weapon.json"] = 12 });
        files.Damage("DownloadFile.json");
        // Clearing must work although the file with the versions can't be read, or damage there
        // could never be mended.
        DataStore.DeleteAllMasterDataFiles();
        Assert.Empty(DataStore.Download.GetMasterInfo());
    }

    [Theory]
    [InlineData("")]
    [InlineData("{}")]
    public void An_empty_download_never_replaces_a_table(string json)
    {
        DataStore.Download.UpdateMaster("Item.json", """[{"a":5}]""");
        // The check has to come before the write, so the table downloaded earlier is still there.
        Assert.Throws<InvalidDataException>(() => DataStore.Download.UpdateMaster("Item.json", json));
        Assert.Equal(5, DataStore.Item.LoadMaster().Single().Id);
    }

    [Fact]
    public void A_version_that_cant_be_read_is_older_than_all()
    {
        Assert.Empty(DataStore.Download.GetMasterInfo());
        DataStore.Download.SaveMasterInfo(new() { ["Weapon.json"] = 12 });
        Assert.Equal(12, DataStore.Download.GetMasterInfo()["Weapon.json"]);
        // A version that is no number is read as 0, lower than any positive one, and doesn't spoil
        // the reading of the rest.
        DataStore.SaveData("DownloadFile.json", "001_MasterData", """{"Item.json":"x"}""");
        Assert.Equal(0, DataStore.Download.GetMasterInfo()["Item.json"]);
    }
}
