namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Keeps the player's files as they are now and after each save from now on: a killed game leaves one of these states.</summary>
public sealed class SavePoints : IDisposable
{
    readonly PlayerFiles files;
    readonly List<TemporaryFolder> copies = [];

    public SavePoints(PlayerFiles files)
    {
        this.files = files;
        Copy();
        Storage.Files.Changed = Copy;
    }

    /// <summary>What the next start would find after each of them, told once while it stays the same. The game ends with this.</summary>
    public List<T> Look<T>(Func<T> look)
    {
        Storage.Files.Changed = null;
        var seen = new List<T>();
        foreach (var copy in copies)
        {
            Storage.Use(copy.Path, Define.SaveFileName.PassWord);
            if (look() is var state && (seen.Count == 0 || !Equals(seen[^1], state)))
                seen.Add(state);
        }
        files.Restart();
        return seen;
    }

    public void Dispose() => copies.ForEach(copy => copy.Dispose());

    /// <summary>Without the notes of changes, which are over.</summary>
    void Copy()
    {
        var copy = new TemporaryFolder();
        copies.Add(copy);
        foreach (string path in Directory.GetFiles(files.Path, "*", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(files.Path, path);
            if (name.StartsWith('.') || Path.HasExtension(name))
                continue;
            string place = Path.Combine(copy.Path, name);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Copy(path, place);
        }
    }
}
