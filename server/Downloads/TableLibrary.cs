namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The designers' tables, each with a version that rises when it changes.</summary>
sealed class TableLibrary(TableVersions versions)
{
    readonly Dictionary<string, (string Stamp, PublishedTable? Table)> known = [];

    /// <summary>As they were when somebody last asked for the list of all files.</summary>
    public IReadOnlyList<PublishedTable> Current { get; private set; } = [];

    /// <summary>Reads what has changed. A table with a mistake is left out: players keep the one that they have.</summary>
    public void Refresh()
    {
        foreach (string fileName in ContentTables.FileNames)
            if (ContentTables.StampOf(ContentTables.PathOf(fileName)) is var stamp && known.GetValueOrDefault(fileName).Stamp != stamp)
                known[fileName] = (stamp, Read(fileName));
        Current = [.. ContentTables.FileNames.Select(fileName => known[fileName].Table).OfType<PublishedTable>()];
    }

    PublishedTable? Read(string fileName)
    {
        try
        {
            string json = ContentTables.ToJson(fileName);
            return new(fileName, versions.VersionOf(fileName, json), json);
        }
        catch (FormatException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }
}
