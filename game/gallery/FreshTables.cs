namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The designers' tables as they are now. Otherwise whoever has played the game would see those of his last download.</summary>
static class FreshTables
{
    /// <summary>One with a mistake stays as it was.</summary>
    public static void Take()
    {
        foreach (string table in ContentTables.FileNames)
            try
            {
                DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
            }
            catch (FormatException fault)
            {
                Log.Error(fault.Message);
            }
    }
}
