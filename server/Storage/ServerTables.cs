namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The readable tables that the servers look into: their own and those of the game. Changes count from the next call on.</summary>
sealed class ServerTables
{
    readonly Dictionary<Type, Table> known = [];
    readonly Dictionary<Type, string> others = [];
    int call;

    public void BeginCall() => call++;

    /// <summary>Takes the rows from another file.</summary>
    /// <exception cref="FormatException">Names the mistake in it.</exception>
    public void Use<TRow>(string file)
    {
        ContentTables.ReadFile<TRow>(file);
        others[typeof(TRow)] = file;
    }

    /// <summary>The same list until the table changes. One with a mistake stays as it was.</summary>
    public IReadOnlyList<TRow> Rows<TRow>()
    {
        if (!known.TryGetValue(typeof(TRow), out var table))
            known.Add(typeof(TRow), table = new());
        if (table.LastLook != call)
            Look<TRow>(table);
        return (IReadOnlyList<TRow>?)table.Rows ?? [];
    }

    void Look<TRow>(Table table)
    {
        table.LastLook = call;
        string path = others.GetValueOrDefault(typeof(TRow)) ?? ServerContent.PathOf(typeof(TRow));
        string stamp = File.Exists(path) ? ContentTables.StampOf(path) : "";
        if (stamp == table.Stamp)
            return;
        table.Stamp = stamp;
        try
        {
            table.Rows = stamp == "" ? null : ContentTables.ReadFile<TRow>(path);
        }
        catch (FormatException fault)
        {
            Log.Error(fault.Message);
        }
    }

    sealed class Table
    {
        public int LastLook = -1;
        public string Stamp = "";
        public object? Rows;
    }
}
