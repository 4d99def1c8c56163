namespace Tessaron.Data;

using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Tessaron.Engine;

/// <summary>
/// The tables that designers write under content/master. "Weapon.csv" becomes "Weapon.json"; its columns may be spread over
/// further files such as "Weapon.Texts.csv", and the rows of a world or of duels may stand in a file of their own such as
/// "EnemyMove.World02.csv" and "EnemyMove.Duels.csv".
/// </summary>
public static partial class ContentTables
{
    const string TableEnding = ".csv", JsonEnding = ".json";

    static readonly Dictionary<string, Type> recordTypes = FindRecordTypes();
    static readonly ConcurrentDictionary<string, (string Stamp, string Json)> made = [];

    /// <summary>The game brings them with its start.</summary>
    public static IParameterNames ParameterNames
    {
        get => field ?? throw new InvalidOperationException("Nobody has told the names of parameters.");
        set;
    }

    /// <summary>All tables by the names under which servers offer them.</summary>
    public static IEnumerable<string> FileNames =>
        Directory.GetFiles(Folder, "*" + TableEnding)
            .Select(file => Path.GetFileName(file).Split('.')[0] + JsonEnding)
            .Distinct()
            .Order(StringComparer.Ordinal);

    static string Folder => Content.PathOf("master");

    /// <summary>A table as the game downloads it. Made again only when somebody has changed it: servers and games of one process ask often.</summary>
    /// <exception cref="TableException">The table has a mistake.</exception>
    public static string ToJson(string fileName)
    {
        string stamp = StampOf(PathOf(fileName));
        if (made.TryGetValue(fileName, out var last) && last.Stamp == stamp)
            return last.Json;
        string json = JsonRecord.Write(Read(fileName).Select(record => record.Value).ToList());
        made[fileName] = (stamp, json);
        return json;
    }

    /// <summary>New records of a table that came with the game; none if it has no such table.</summary>
    /// <exception cref="TableException">The table has a mistake.</exception>
    public static List<TRow> Read<TRow>(string fileName) =>
        File.Exists(PathOf(fileName)) ? [.. Read(fileName).Select(record => (TRow)record.Value)] : [];

    /// <summary>The rows of a table that the game doesn't download.</summary>
    /// <param name="path">Its main file; further columns may stand in files beside it.</param>
    /// <exception cref="TableException">The table has a mistake.</exception>
    public static List<TRow> ReadFile<TRow>(string path) => [.. Read(typeof(TRow), path).Select(record => (TRow)record.Value)];

    /// <summary>Differs as soon as somebody has changed one of a table's files.</summary>
    /// <param name="path">Its main file.</param>
    public static string StampOf(string path) =>
        string.Join(' ', PartsOf(path).Append(path).Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}"));

    /// <summary>Where designers write the table that the game downloads under this name.</summary>
    public static string PathOf(string fileName) => Path.Combine(Folder, Path.ChangeExtension(fileName, TableEnding));

    internal static List<TableRecord> Read(string fileName, Action<TableException>? found = null) =>
        Read(RecordTypeOf(fileName), PathOf(fileName), found);

    /// <param name="found">Hears of each mistake; without it the first one is raised.</param>
    internal static List<TableRecord> Read(Type type, string path, Action<TableException>? found = null)
    {
        var table = new MasterTable(type, found ?? (fault => throw fault));
        var main = Open(path);
        var records = table.Read(main);
        var parts = PartsOf(path).ToLookup(part => BringsRows.IsMatch(part));
        foreach (string rows in parts[true])
            records.AddRange(table.Read(Open(rows)));
        foreach (string columns in parts[false])
            table.Join(main, records, Open(columns));
        table.Complete(records);
        return records;
    }

    /// <summary>Which record describes the rows of a table.</summary>
    internal static Type RecordTypeOf(string fileName) =>
        recordTypes.TryGetValue(Number.Replace(fileName, "{0:0000}"), out var type)
            ? type
            : throw new FormatException($"No record describes {fileName}.");

    // With options of its own, since Wine finds nothing by the usual rules if a dot stands before the star.
    static IEnumerable<string> PartsOf(string path) =>
        Directory.GetFiles(Path.GetDirectoryName(path)!, Path.GetFileNameWithoutExtension(path) + ".*" + TableEnding, new EnumerationOptions()).Order(StringComparer.Ordinal);

    static TextTable Open(string path) => new(Path.GetRelativePath(Content.Folder, path), File.ReadAllText(path));

    static Dictionary<string, Type> FindRecordTypes() =>
        typeof(MasterDataBase).Assembly.GetTypes()
            .Where(type => type.IsDefined(typeof(TableAttribute), false))
            .SelectMany(type => TableAttribute.Of(type).Files.Select(file => (file, type)))
            .ToDictionary(pair => pair.file, pair => pair.type);

    [GeneratedRegex("[0-9]{4}")]
    private static partial Regex Number { get; }

    [GeneratedRegex(@"\.(World[0-9]+|Duels)\.csv$")]
    private static partial Regex BringsRows { get; }
}
