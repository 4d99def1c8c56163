namespace Tessaron.Engine;

using System.Collections.Concurrent;

/// <summary>Finds files by their names without the ending. Any thread may ask.</summary>
/// <remarks>Some folders hold hundreds of files, and a screen wants dozens of them in one frame: each folder is read once, and again when something isn't where it was.</remarks>
sealed class FolderNames
{
    readonly ConcurrentDictionary<string, Dictionary<string, string>> known = new();

    /// <returns>The first of this path with whatever ending; null if there is none.</returns>
    public string? Find(string path)
    {
        string folder = Path.GetDirectoryName(path)!, name = Path.GetFileName(path);
        return known.TryGetValue(folder, out var files) && files.TryGetValue(name, out string? file) && File.Exists(file) ? file : Read(folder).GetValueOrDefault(name);
    }

    public void Forget() => known.Clear();

    Dictionary<string, string> Read(string folder)
    {
        var files = new Dictionary<string, string>();
        if (Directory.Exists(folder))
            foreach (string file in Directory.EnumerateFiles(folder).Order(StringComparer.Ordinal))
            {
                string name = Path.GetFileName(file);
                // "floor.small.png" answers to "floor", too.
                for (int dot = name.IndexOf('.'); dot >= 0; dot = name.IndexOf('.', dot + 1))
                    files.TryAdd(name[..dot], file);
            }
        return known[folder] = files;
    }
}
