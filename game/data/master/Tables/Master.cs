namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>Finds the rows of a table: those last downloaded or, where there are none yet, those that came with the game.</summary>
static class Master
{
    /// <param name="number">Of the world, the event or the match, for tables that have one.</param>
    public static List<TRow> Load<TRow>(string fileName) where TRow : class
    {
        string json = DataStore.Download.GetMaster(fileName);
        return json == "" ? [] : JsonRecord.Read<List<TRow>>(json);
    }
}
