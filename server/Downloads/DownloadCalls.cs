/*
 * Answers two open calls from the table library: the manifest rereads the tables first, while the
 * sizes come from the list as the last refresh left it.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;

/// <summary>Tells what can be downloaded from the content host.</summary>
sealed class DownloadCalls(TableLibrary tables)
{
    public void AddTo(CallTable calls)
    {
        calls.Open("GET /manifest", _ => JsonServer.Pack(FindFiles()));
        calls.Open("POST /assetsize", _ => JsonServer.Pack(tables.Current.ToDictionary(table => table.FileName, table => table.Archive.Length)));
    }

    Manifest FindFiles()
    {
        // Must come before Current is read, or the manifest would name old versions.
        tables.Refresh();
        List<AssetData> files = [.. tables.Current.Select(table => new AssetData(Path.GetFileNameWithoutExtension(table.FileName), table.Version))];
        return new() { MasterDatas = files, MasterDataCount = files.Count };
    }
}
