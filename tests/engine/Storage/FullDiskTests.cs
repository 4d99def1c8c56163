/*
 * Checks what a SaveFolder does while its writes fail. Deleting the folder in Work makes them fail
 * and creating it again ends that; changes made meanwhile live in memory until WriteWaiting brings
 * them to the disk. Restart closes and reopens the folder, so what is read after it comes from the
 * disk.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A disk that takes nothing more, and then does again.</summary>
public sealed class FullDiskTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    SaveFolder files;

    public FullDiskTests() => files = Open();

    string Work => Path.Combine(folder.Path, ".changes", "new");

    public void Dispose()
    {
        files.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void What_the_disk_refuses_is_read_from_memory_and_written_at_one_stroke_later()
    {
        Save("gold", 10);
        Save("receipt", 1);
        Directory.Delete(Work, true);
        files.Commit(() =>
        {
            Save("gold", 5);
            Save("goods", 1);
            files.Delete("receipt");
        });
        Save("gold", 4);
        files.Draft("copy", new() { ["value"] = 1 });
        files.EndDraft("copy", isTaken: true);
        int told = 0;
        files.WhenSettled(() => told++);
        // "4 1 -" is gold, goods and the deleted receipt, as memory has them. The draft that was
        // taken leaves no file of its name.
        Assert.Equal((true, "4 1 -", false), (files.IsWaiting, Read(), files.Exists("copy")));
        Assert.False(files.WriteWaiting());

        Directory.CreateDirectory(Work);
        // The tuple is evaluated from left to right, so told is 0 before the writing and 1 after
        // it.
        Assert.Equal((0, true, 1, false), (told, files.WriteWaiting(), told, files.IsWaiting));
        files.WhenSettled(() => told++);
        Restart();
        Assert.Equal((2, "4 1 -"), (told, Read()));
    }

    [Fact]
    public void Whoever_leaves_instead_finds_the_last_state_that_was_whole()
    {
        Save("gold", 10);
        Save("receipt", 1);
        Directory.Delete(Work, true);
        files.Commit(() =>
        {
            Save("gold", 5);
            Save("goods", 1);
        });
        Restart();
        // The waiting commit is lost as a whole: gold is back at 10, goods isn't there and receipt
        // still is.
        Assert.Equal("10 - 1", Read());
    }

    /// <summary>The list of changes reaches the disk, one of the files doesn't reach its place.</summary>
    [Fact]
    public void A_commit_that_stops_half_way_counts_at_once_and_later()
    {
        Save("gold", 10);
        // A file with the name of the folder that tables/goods needs keeps that one file from its
        // place.
        string blocked = Path.Combine(folder.Path, "tables");
        File.WriteAllText(blocked, "");
        files.Commit(() =>
        {
            Save("gold", 5);
            Save("tables/goods", 1);
        });
        Assert.Equal((true, 5), (files.IsWaiting, files.Open("gold").Get<int>("value")));
        // Nothing may come between, or the next start would mix it with what is older.
        Save("gold", 4);
        File.Delete(blocked);
        Restart();
        // Gold is 5 and not 4: the start completes the begun commit, while the later save was
        // waiting in memory and went with the restart.
        Assert.Equal((5, true), (files.Open("gold").Get<int>("value"), files.Exists("tables/goods")));
    }

    SaveFolder Open() => new(folder.Path, "password");

    void Restart()
    {
        files.Dispose();
        files = Open();
    }

    void Save(string name, int value)
    {
        var file = files.Open(name);
        file.Set("value", value);
        file.Write();
    }

    string Read() => string.Join(' ', new[] { "gold", "goods", "receipt" }.Select(name => files.Exists(name) ? $"{files.Open(name).Get<int>("value")}" : "-"));
}
