namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Finds out which tables and groups of assets are new, and downloads them.</summary>
public sealed partial class FileDownloader : Component
{
    readonly List<DownloadData> masterDownloadList = [], assetBundleDownloadList = [];
    Action? dataDowloadCallback, errorCallback;
    Action<float>? progressCallback;

    /// <summary>Files and groups that are here.</summary>
    public int CurrentCount { get; private set; }

    public int TotalCount => masterDownloadList.Count + assetBundleDownloadList.Count;

    /// <summary>In bytes.</summary>
    public double TotalSize => masterDownloadList.Concat(assetBundleDownloadList).Sum(file => file.Size);

    public void Init()
    {
        CurrentCount = 0;
        masterDownloadList.Clear();
        assetBundleDownloadList.Clear();
    }

    /// <summary>Called when a download begins and whenever something has arrived.</summary>
    public void SetDataDownloadCallback(Action callback) => dataDowloadCallback = callback;

    /// <summary>Hears how much is here of what is under way: 1 for each whole file.</summary>
    public void SetUpdateProgressCallback(Action<float> callback) => progressCallback = callback;

    /// <summary>Called when a table can't be had; a missing network tells the player by itself.</summary>
    public void SetErrorCallback(Action callback) => errorCallback = callback;

    /// <summary>Something is here.</summary>
    void Advance()
    {
        CurrentCount++;
        dataDowloadCallback?.Invoke();
    }

    void Report(float share) => progressCallback?.Invoke(share);

    static string ErrorText(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", index);

    /// <param name="FileName">Of a table with its ending, or the name of a group.</param>
    /// <param name="Version">Groups have none.</param>
    /// <param name="Size">In bytes; 0 if the server doesn't know.</param>
    public readonly record struct DownloadData(string FileName, int Version, double Size);
}
