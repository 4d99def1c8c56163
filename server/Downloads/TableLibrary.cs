namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The designers' tables, each with a version that rises when it changes.</summary>
sealed class TableLibrary(ServerFile file)
{
    /// <summary>As they were when somebody last asked for the list of all files.</summary>
    public IReadOnlyList<PublishedTable> Current { get; private set; } = [];

    /// <summary>Reads all tables anew. One with a mistake is left out: players keep the one that they have.</summary>
    public void Refresh()
    {
        lock (file)
            Current = ReadAll();
    }

    List<PublishedTable> ReadAll()
    {
        var tables = new Dictionary<string, string>();
        foreach (string fileName in ContentTables.FileNames)
            try
            {
                tables.Add(fileName, ContentTables.ToJson(fileName));
            }
            catch (FormatException fault)
            {
                Log.Error(fault.Message);
            }
        var versions = file.GetVersions(tables);
        return [.. tables.Select(table => new PublishedTable(table.Key, versions[table.Key], table.Value))];
    }
}
