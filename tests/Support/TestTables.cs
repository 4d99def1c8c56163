namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>The content of the game with tables of the test's own.</summary>
public sealed class TestTables : IDisposable
{
    const string Folder = "master", ServerFolder = "server";

    readonly TemporaryFolder folder = new();
    readonly string usual = Content.Folder;

    public TestTables()
    {
        foreach (string entry in Directory.GetFileSystemEntries(usual))
            if (Path.GetFileName(entry) is not (Folder or ServerFolder))
                File.CreateSymbolicLink(Path.Combine(folder.Path, Path.GetFileName(entry)), entry);
        Content.Folder = folder.Path;
        Directory.CreateDirectory(Content.PathOf(Folder));
        Directory.CreateDirectory(Content.PathOf(ServerFolder));
    }

    /// <param name="name">As in "Item".</param>
    public void Write(string name, string table) => File.WriteAllText(Content.PathOf($"{Folder}/{name}.csv"), table);

    /// <summary>One that only servers read, such as "Letter".</summary>
    public void WriteForServers(string name, string table) => File.WriteAllText(Content.PathOf($"{ServerFolder}/{name}.csv"), table);

    public void Dispose()
    {
        Content.Folder = usual;
        folder.Dispose();
    }
}
