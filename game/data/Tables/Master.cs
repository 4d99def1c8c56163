namespace Tessaron.Data;

using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using Tessaron.Engine;

/// <summary>The rows of the tables. Each list is the caller's own, but the rows are everybody's: whoever wants one changed copies it first.</summary>
static class Master
{
    /// <summary>
    /// What was last read, with its text. Each screen asks for five or more tables as it opens, and to read them takes longer than a frame.
    /// </summary>
    static readonly ConcurrentDictionary<string, (string Json, IList Rows)> read = new();

    /// <summary>The rows that were last downloaded or, before the first download, those that came with the game.</summary>
    public static List<TRow> Load<TRow>()
    {
        var table = Table<TRow>.Attribute;
        string file = table.Files[0], json = DataStore.Download.GetMaster(file);
        if (json != "" && read.TryGetValue(file, out var known) && known.Json == json && known.Rows is List<TRow> rows)
            return [.. rows];
        rows = Load<TRow>(file, table.IsBuiltIn);
        read[file] = (json, rows);
        return [.. rows];
    }

    /// <param name="pattern">The name of the file, with a place for its number.</param>
    /// <param name="number">Of the world, the event or the match.</param>
    public static List<TRow> Load<TRow>(string pattern, int number, bool isBuiltIn = false) =>
        Load<TRow>(string.Format(CultureInfo.InvariantCulture, pattern, number), isBuiltIn);

    public static List<TRow> LoadBuiltIn<TRow>() => ContentTables.Read<TRow>(TableAttribute.Of(typeof(TRow)).Files[0]);

    static List<TRow> Load<TRow>(string fileName, bool isBuiltIn)
    {
        string json = DataStore.Download.GetMaster(fileName);
        if (json == "" && !isBuiltIn)
            Log.Info($"マスターデータが保存されていません。 : {fileName}");
        List<TRow> rows = json == "" ? [] : JsonRecord.Read<List<TRow>>(json);
        return rows.Count == 0 && isBuiltIn ? ContentTables.Read<TRow>(fileName) : rows;
    }

    /// <summary>Looked up once: attributes are found slowly.</summary>
    static class Table<TRow>
    {
        public static readonly TableAttribute Attribute = TableAttribute.Of(typeof(TRow));
    }
}
