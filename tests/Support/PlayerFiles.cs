namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The files of a player who starts for the first time, unless told otherwise. Such tests stand in the collection "game".</summary>
public sealed class PlayerFiles : IDisposable
{
    readonly TemporaryFolder folder = new();

    /// <param name="isKnown">Whether they are those of a <see cref="KnownPlayer"/>.</param>
    public PlayerFiles(bool isKnown = false)
    {
        if (isKnown)
            KnownPlayer.CopyTo(folder.Path);
        Restart();
    }

    public string Path => folder.Path;

    /// <summary>Forgets all that isn't on the disk.</summary>
    public void Restart() => Storage.Use(folder.Path, Define.SaveFileName.PassWord);

    /// <summary>As a failing disk would.</summary>
    public void Damage(string fileName)
    {
        Storage.Files.Dispose();
        File.WriteAllBytes(System.IO.Path.Combine(Path, DataStore.GetMd5FileName(fileName)), [1, 2, 3]);
        Directory.Delete(System.IO.Path.Combine(Path, ".changes"), true);
        Restart();
    }

    public void Dispose()
    {
        // Nobody writes there any more.
        Storage.Files.Dispose();
        folder.Dispose();
    }
}
