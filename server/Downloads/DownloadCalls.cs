namespace Tessaron.Server;

using Tessaron.Data;
using Tessaron.Data.Network;

/// <summary>Tells what can be downloaded from the content host.</summary>
sealed class DownloadCalls(TableLibrary tables)
{
    (string Stamp, object Reply) last = ("", "");

    public void AddTo(CallTable calls)
    {
        calls.AfterWork("GET /manifest", CallTable.Caller.Game, _ =>
        {
            // To look at all tables takes a while.
            string stamp = ContentTables.Stamp;
            return () => ListFiles(stamp);
        });
        calls.Open("POST /assetsize", _ => JsonServer.Pack(tables.Current.ToDictionary(table => table.FileName, table => table.Archive.Length)));
    }

    object ListFiles(string stamp)
    {
        if (stamp != last.Stamp)
            last = (stamp, JsonServer.Pack(FindFiles(stamp)));
        return last.Reply;
    }

    Manifest FindFiles(string stamp)
    {
        tables.Refresh(stamp);
        List<AssetData> files = [.. tables.Current.Select(table => new AssetData(Path.GetFileNameWithoutExtension(table.FileName), table.Version))];
        return new() { MasterDatas = files, MasterDataCount = files.Count };
    }
}
