namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The designers' tables as they are now. Otherwise whoever has played the game would see those of his last download.</summary>
static class FreshTables
{
    /// <summary>Tells all mistakes and ends the game if there are any: nobody should wonder why his row does nothing.</summary>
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
                GameLoop.End();
            }
    }
}
