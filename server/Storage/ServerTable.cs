namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A readable table. Changes count at once; one with a mistake stays as it was.</summary>
sealed class ServerTable<TRow>(Func<string> findPath)
{
    string lastStamp = "";

    public IReadOnlyList<TRow> Rows
    {
        get
        {
            string path = findPath();
            string stamp = File.Exists(path) ? ContentTables.StampOf(path) : "";
            if (stamp != lastStamp)
                Read(path, stamp);
            return field;
        }
        private set;
    } = [];

    /// <summary>One that only servers read.</summary>
    public static ServerTable<TRow> Own() => new(() => ServerContent.PathOf(typeof(TRow)));

    /// <summary>One that the game downloads.</summary>
    public static ServerTable<TRow> OfGame() => new(() => ContentTables.PathOf(TableAttribute.Of(typeof(TRow)).Files[0]));

    void Read(string path, string stamp)
    {
        lastStamp = stamp;
        try
        {
            Rows = stamp == "" ? [] : ContentTables.ReadFile<TRow>(path);
        }
        catch (FormatException fault)
        {
            Log.Error(fault.Message);
        }
    }
}
