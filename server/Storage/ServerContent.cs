namespace Tessaron.Server;

using System.Reflection;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>The readable tables under content/server, each named by the records of its rows.</summary>
public static class ServerContent
{
    /// <summary>All of them, for whoever looks for mistakes.</summary>
    public static IEnumerable<(string Path, Type Row)> Tables =>
        typeof(ServerContent).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TableAttribute))).Select(type => (PathOf(type), type));

    /// <summary>Where the table with these rows stands; those of the game have a folder of their own.</summary>
    internal static string PathOf(Type row) => TableAttribute.Of(row).Files[0] is var name && row.Assembly == typeof(ServerContent).Assembly
        ? Content.PathOf($"server/{name}.csv")
        : ContentTables.PathOf(name);
}
