namespace Tessaron.Gallery;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The designers' tables as they are now. Otherwise whoever has played the game would see those of his last download.</summary>
public static class FreshTables
{
    /// <summary>Tells all mistakes and ends the game if there are any: nobody should wonder why his row does nothing.</summary>
    /// <returns>Whether the tables can be used.</returns>
    public static bool Take()
    {
        var faults = TableCheck.FindFaults();
        foreach (string fault in faults)
            Log.Error(fault);
        if (faults.Count > 0)
        {
            GameLoop.End();
            return false;
        }
        foreach (string table in ContentTables.FileNames)
            DataStore.Download.UpdateMaster(table, ContentTables.ToJson(table));
        // The names in tables follow the player's choice, and a new player hasn't chosen yet.
        DataStore.User.SetLocalize(UserCommonManager.FindLanguage());
        return true;
    }
}
