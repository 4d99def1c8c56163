namespace Tessaron.Engine;

/// <summary>Finds the file to which the key of an asset leads.</summary>
/// <remarks>
/// "Assets/AssetBundle/Item/Seed.png" and "BuiltIn/Item/Seed" both lead to the content's file "item/Seed" with whatever ending.
/// The table "assets.csv" gives names that data and code use ("BattleEnemy_0001") to files that are called otherwise.
/// </remarks>
sealed class AssetKeys
{
    const string Table = "assets.csv";

    static readonly string[] roots = ["Assets/AssetBundle/", "BuiltIn/"];

    readonly Dictionary<string, string> files = [];

    /// <exception cref="TableException">The table has a mistake.</exception>
    public AssetKeys(string folder)
    {
        Folder = folder;
        string path = Path.Combine(folder, Table);
        if (!File.Exists(path))
            return;
        var table = new TextTable(path, File.ReadAllText(path));
        int name = table.PlaceOf("Name"), file = table.PlaceOf("File");
        foreach (var row in table.Rows)
        {
            if (!File.Exists(Path.Combine(folder, row.Cells[file])))
                throw table.Fault(row.Line, $"There is no file \"{row.Cells[file]}\".");
            if (!files.TryAdd(row.Cells[name], row.Cells[file]))
                throw table.Fault(row.Line, $"The name \"{row.Cells[name]}\" stands here for the second time.");
        }
    }

    public string Folder { get; }

    /// <summary>The path below the content folder, or null when the key leads to no file. It never leads outside.</summary>
    public string? Find(string key)
    {
        string[] parts = WithoutRoot(key).Split('/');
        if (!parts.All(IsPlainName))
            return null;
        parts[^1] = Path.GetFileNameWithoutExtension(parts[^1]);
        // Some keys name a thing's folder after the thing.
        for (int i = parts.Length - 1; i >= 0; i--)
            if (files.TryGetValue(parts[i], out string? named))
                return named;
        // Keys write the folders with capitals, we don't.
        string place = Path.Combine(parts[..^1]).ToLowerInvariant();
        string directory = Path.Combine(Folder, place);
        return Directory.Exists(directory) && Directory.EnumerateFiles(directory, parts[^1] + ".*").Order(StringComparer.Ordinal).FirstOrDefault() is { } file
            ? Path.Combine(place, Path.GetFileName(file))
            : null;
    }

    static string WithoutRoot(string key) =>
        roots.FirstOrDefault(root => key.StartsWith(root, StringComparison.Ordinal)) is { } root ? key[root.Length..] : key;

    static bool IsPlainName(string part) =>
        part.Length > 0 && part[0] != '.' && part.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.' or ' ');
}
