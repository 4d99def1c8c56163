namespace Tessaron.Util;

using Tessaron.Define;

/// <summary>Leads from a table to its file and back.</summary>
public static class MasterDataExtension
{
    /// <summary>The file of a table; empty for one that has none.</summary>
    public static string FileName(this MasterKind kind) => Define.MasterData.MasterDataFileNames.GetValueOrDefault(kind, "");

    public static MasterKind Kind(this string fileName) =>
        Define.MasterData.MasterDataFileNames.FirstOrDefault(table => table.Value == fileName).Key;
}
