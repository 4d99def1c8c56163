namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Engine;

/// <summary>The rows of the tables, newly made at each call.</summary>
static class Master
{
    /// <summary>The rows that were last downloaded or, before the first download, those that came with the game.</summary>
    public static List<TRow> Load<TRow>()
    {
        var table = TableAttribute.Of(typeof(TRow));
        return Load<TRow>(table.Files[0], table.IsBuiltIn);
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
}
