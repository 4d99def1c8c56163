namespace Tessaron.Util;

using R3;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

public sealed partial class FileDownloader
{
    /// <summary>So many tables come side by side: most are small, and waiting for one after the other would take longer than all of them.</summary>
    const int Lanes = 8;

    readonly Dictionary<string, float> mastersUnderWay = [];
    bool isMasterDownloading;

    /// <summary>Whether the player lacks a table in its newest version.</summary>
    public static bool IsNeeded(Manifest manifest) => Choose(manifest, false, null).Any();

    /// <summary>Lists the tables that the player doesn't have in their newest version.</summary>
    /// <param name="isAll">Lists all tables instead.</param>
    /// <param name="downloadList">Lists just these instead, whatever their versions.</param>
    public void MasterDownloadList(Action? complated, bool isAll = false, IReadOnlyCollection<string>? downloadList = null) =>
        AppRestClient.GetManifest(manifest => AppRestClient.GetAssetAndMasterSize(sizes =>
        {
            if (!this.IsAlive())
                return;
            masterDownloadList.Clear();
            masterDownloadList.AddRange(Choose(manifest, isAll, downloadList)
                .Select(file => file with { Size = sizes.GetValueOrDefault(file.FileName) }));
            complated?.Invoke();
        }, null), null);

    /// <summary>Downloads the listed tables. What has arrived stays, also if a later one fails.</summary>
    public void DownloadMasterFiles(Action? completed)
    {
        if (isMasterDownloading)
            Log.Warning("ダウンロード実行中");
        else if (masterDownloadList.Count == 0)
            completed?.Invoke();
        else
            StartRoutine(DownloadMasters(completed));
    }

    static IEnumerable<DownloadData> Choose(Manifest manifest, bool isAll, IReadOnlyCollection<string>? downloadList)
    {
        var versions = DataStore.Download.GetMasterInfo();
        return manifest.MasterDatas
            .Select(file => new DownloadData($"{file.Name}.json", file.Version, 0))
            .Where(file => Define.MasterData.IsKnown(file.FileName) && (isAll || IsWanted(file)));

        bool IsWanted(DownloadData file) => downloadList is { Count: > 0 }
            ? downloadList.Contains(file.FileName)
            : !versions.TryGetValue(file.FileName, out int version) || version < file.Version;
    }

    IEnumerator<Wait> DownloadMasters(Action? completed)
    {
        var versions = DataStore.Download.GetMasterInfo();
        isMasterDownloading = GameLoop.Host.StaysAwake = true;
        try
        {
            dataDowloadCallback?.Invoke();
            mastersUnderWay.Clear();
            var rest = new Queue<DownloadData>(masterDownloadList);
            var lanes = Task.WhenAll(Enumerable.Range(0, Lanes).Select(_ => DownloadRest(rest, versions)));
            yield return Wait.For(lanes);
            if (lanes.Exception?.InnerException is { } failure)
            {
                if (!RestClient.TellNetworkFailure(failure))
                    errorCallback?.Invoke();
                yield break;
            }
        }
        finally
        {
            isMasterDownloading = GameLoop.Host.StaysAwake = false;
            DataStore.Download.SaveMasterInfo(versions);
        }
        completed?.Invoke();
    }

    /// <summary>After a failure nobody begins another table.</summary>
    async Task DownloadRest(Queue<DownloadData> rest, Dictionary<string, int> versions)
    {
        try
        {
            while (rest.TryDequeue(out var file))
                await Download(file, versions);
        }
        catch
        {
            rest.Clear();
            throw;
        }
    }

    async Task Download(DownloadData file, Dictionary<string, int> versions)
    {
        string table = await ZipFileDownloader.GetJsonFile(file.FileName, ReportShare).FirstAsync(Lifetime);
        // This refuses what is no table, so that the old one stays and the next start asks again.
        DataStore.Download.UpdateMaster(file.FileName, table);
        versions[file.FileName] = file.Version;
        mastersUnderWay.Remove(file.FileName);
        Advance();
        Report(mastersUnderWay.Values.Sum());

        void ReportShare(float share)
        {
            mastersUnderWay[file.FileName] = share;
            Report(mastersUnderWay.Values.Sum());
        }
    }
}
