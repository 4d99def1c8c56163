namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A readable table under content/server, which only the servers read. Changes count at once.</summary>
/// <param name="name">Of the file, as in "Letter".</param>
sealed class OfferTable<TRow>(string name)
{
    string lastStamp = "";

    /// <summary>With a mistake in it the table stays as it was.</summary>
    public IReadOnlyList<TRow> Rows
    {
        get
        {
            string path = Content.PathOf($"server/{name}.csv");
            string stamp = ContentTables.StampOf(path);
            if (stamp == lastStamp)
                return field;
            lastStamp = stamp;
            try
            {
                field = ContentTables.ReadFile<TRow>(path);
            }
            catch (FormatException fault)
            {
                Log.Error(fault.Message);
            }
            return field;
        }
    } = [];
}
