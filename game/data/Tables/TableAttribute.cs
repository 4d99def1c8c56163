namespace Tessaron.Data;

using System.Reflection;
using Tessaron.Define;

/// <summary>Names the tables whose rows a record describes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute : System.Attribute
{
    public TableAttribute(MasterKind kind) => Files = [Define.MasterData.MasterDataFileNames[kind]];

    /// <param name="patterns">The names of the files, with a place for their number.</param>
    public TableAttribute(params string[] patterns) => Files = patterns;

    public IReadOnlyList<string> Files { get; }

    /// <summary>The game needs the table before its first download.</summary>
    public bool IsBuiltIn { get; init; }

    public static TableAttribute Of(System.Type record) => record.GetCustomAttribute<TableAttribute>()!;
}
