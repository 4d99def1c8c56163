namespace Tessaron.Engine;

/// <summary>Finds the file to which the key of an asset leads.</summary>
/// <remarks>
/// "Assets/AssetBundle/Item/Seed.png" and "BuiltIn/Item/Seed" both lead to the content's file "item/Seed" with whatever ending.
/// Tables "assets.csv" give names that data and code use ("BattleEnemy_0001") to files and folders beside them that are called otherwise.
/// A picture without words stands for those of all languages: "Pack_en" may be "Pack".
/// </remarks>
sealed class AssetKeys
{
    const string Table = "assets.csv";

    static readonly string[] roots = ["Assets/AssetBundle/", "BuiltIn/"];

    static readonly string[] languages = ["_jp", "_en", "_kr", "_tw", "_cn"];

    readonly Dictionary<string, string> files = [];
    readonly FolderNames folders = new();

    /// <exception cref="TableException">A table has a mistake.</exception>
    public AssetKeys(string folder)
    {
        Folder = folder;
        if (Directory.Exists(folder))
            foreach (string path in Directory.EnumerateFiles(folder, Table, SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Read(path);
    }

    public string Folder { get; }

    public IEnumerable<string> Names => files.Keys;

    /// <summary>The path below the content folder, or null when the key leads to no file. It never leads outside.</summary>
    public string? Find(string key)
    {
        string[] parts = WithoutRoot(key).Split('/');
        string name = Path.GetFileNameWithoutExtension(parts[^1]);
        return Find(parts) ?? (languages.Any(name.EndsWith) ? Find([.. parts[..^1], name[..name.LastIndexOf('_')]]) : null);
    }

    /// <summary>The name that a table gives to a file; null for one that is called by its own.</summary>
    public string? NameOf(string file) => files.FirstOrDefault(named => named.Value == file).Key;

    /// <summary>Files have come or gone.</summary>
    public void LookAnew() => folders.Forget();

    string? Find(string[] parts)
    {
        if (!parts.All(IsPlainName))
            return null;
        parts[^1] = Path.GetFileNameWithoutExtension(parts[^1]);
        // Keys write the folders with capitals, we don't.
        string place = Path.Combine(parts[..^1]).ToLowerInvariant();
        // Some keys name a thing's folder after the thing.
        for (int i = parts.Length - 1; i >= 0; i--)
            if (files.TryGetValue(parts[i], out string? named))
            {
                if (!Directory.Exists(Path.Combine(Folder, named)))
                    return named;
                place = named;
            }
        string directory = Path.Combine(Folder, place);
        return folders.Find(Path.Combine(directory, parts[^1])) is { } file ? Path.Combine(place, Path.GetFileName(file)) : null;
    }

    void Read(string path)
    {
        var table = new TextTable(Path.GetRelativePath(Folder, path), File.ReadAllText(path));
        int name = table.PlaceOf("Name"), file = table.PlaceOf("File");
        foreach (var row in table.Rows)
        {
            string folder = Path.GetDirectoryName(path)!, named = Path.Combine(folder, row.Cells[file]);
            // Of what may be written in several ways the table leaves out the ending.
            if (!Path.Exists(named))
                named = folders.Find(named) ?? throw table.Fault(row.Line, $"There is no file \"{row.Cells[file]}\".");
            if (!files.TryAdd(row.Cells[name], Path.GetRelativePath(Folder, named)))
                throw table.Fault(row.Line, $"The name \"{row.Cells[name]}\" stands here for the second time.");
        }
    }

    static string WithoutRoot(string key) =>
        roots.FirstOrDefault(root => key.StartsWith(root, StringComparison.Ordinal)) is { } root ? key[root.Length..] : key;

    static bool IsPlainName(string part) =>
        part.Length > 0 && part[0] != '.' && part.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.' or ' ');
}
