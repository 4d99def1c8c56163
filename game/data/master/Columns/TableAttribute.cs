namespace Tessaron.Data;

using Tessaron.Define;

/// <summary>Names the tables whose rows a record describes.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute : System.Attribute
{
    public TableAttribute(MasterKind kind) => Files = [Define.MasterData.MasterDataFileNames[kind]];

    /// <param name="patterns">The names of the files, with a place for their number.</param>
    public TableAttribute(params string[] patterns) => Files = patterns;

    public IReadOnlyList<string> Files { get; }
}
