/*
 * Leads the player through a download with a percentage, a file count, a bar and tips to leaf
 * through. Init comes first and connects the callbacks of fileDownloader; UpdateDowonloadData then
 * asks for the lists and sizes, and StartDownload fetches the master files before the asset
 * bundles. The counts aren't kept here but read from fileDownloader each time, so the texts change
 * only when SetDownloadText runs. The tip last shown is stored in DataStore.UserFlag.
 */
namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Shows how far a download is, with tips to look at meanwhile.</summary>
public sealed class FileDownloadDialog : CommonDialog
{
    const string PercentTemplete = "{0}%", RateTemplete = "({0}/{1})";
    const double Kilo = 1024;

    static readonly string[] units = ["KB", "MB", "GB"];

    [Field] FileDownloader fileDownloader;
    [Field] Label downloadPercentText, downloadRateText, versionText;
    [Field] ProgressBar progressBar;
    [Field] CommonButton gotoRightButton, gotoLeftButton;

    /// <summary>The picture of each tip; one is seen.</summary>
    [Field] SceneObject[] pictures;

    [Field] Label descriptionText;

    /// <summary>Copied for each tip.</summary>
    [Field] Image pageMark;

    [Field] string pageMarkOn, pageMarkOff;

    readonly List<Image> pageMarks = [];
    int nowPage;

    public bool IsDownload => TotalCount > 0;
    public int CurrentCount => fileDownloader.CurrentCount;
    public int TotalCount => fileDownloader.TotalCount;
    public double TotalSize => fileDownloader.TotalSize;

    /// <summary>Called once, before the dialog opens.</summary>
    public void Init()
    {
        fileDownloader.Init();
        fileDownloader.SetUpdateProgressCallback(ShowProgress);
        fileDownloader.SetDataDownloadCallback(SetDownloadText);
        fileDownloader.SetErrorCallback(() => RestClient.ErrorReturnTop(null, null));
        SetCloseAction(Object.Destroy);
        gotoRightButton.SetClick(() => ChangePage(nowPage + 1));
        gotoLeftButton.SetClick(() => ChangePage(nowPage - 1));
        SetDownloadText();
        AddPageMarks();
        // Goes on one tip after the stored one; ChangePage wraps past the end. It sets a mark for
        // each picture, so AddPageMarks has to run before.
        ChangePage(DataStore.UserFlag.GetFileDownloadTipsPageIndex() + 1);
        versionText.Text = UserCommonManager.GetVersionText();
    }

    /// <summary>Finds out what there is to download.</summary>
    public void UpdateDowonloadData(Action? completed) =>
        fileDownloader.MasterDownloadList(() => fileDownloader.AssetBundleDownloadSize(() =>
        {
            SetDownloadText();
            completed?.Invoke();
        }));

    public void StartDownload(Action? completed) =>
        fileDownloader.DownloadMasterFiles(() => fileDownloader.AssetBundlePreDownload(completed));

    /// <summary>As in "1.5MB".</summary>
    public string GetDownloadSize()
    {
        if (TotalSize < Kilo)
            return string.Create(CultureInfo.InvariantCulture, $"{TotalSize:0}Byte");
        // 1,572,864 bytes become 1536 KB, then 1.5 in the next unit, hence "1.5MB". The loop stops
        // at the last unit, so 2048 GB stays "2048GB". From 10 on no decimal is shown.
        double size = TotalSize / Kilo;
        int unit = 0;
        for (; size >= Kilo && unit < units.Length - 1; unit++)
            size /= Kilo;
        return size.ToString(size >= 10 ? "0" : "0.0", CultureInfo.InvariantCulture) + units[unit];
    }

    public void SetDownloadText()
    {
        // Whole percent, rounded down: 7 of 9 files give 700 / 9 = 77. Without files the division
        // is skipped and 0 is shown.
        int share = IsDownload ? Math.Min(CurrentCount, TotalCount) * 100 / TotalCount : 0;
        downloadPercentText.Text = string.Format(PercentTemplete, share);
        // Counts the file in progress too: after 7 of 9 it says (8/9), and at the end it stays at
        // (9/9).
        downloadRateText.Text = string.Format(RateTemplete, Math.Min(CurrentCount + 1, TotalCount), TotalCount);
        // The next file starts with nothing done: after 3 of 4 files the bar stands at 0.75, and
        // half a file more makes it 0.875.
        ShowProgress(0);
    }

    /// <summary>After the last tip comes the first one.</summary>
    public void ChangePage(int page)
    {
        nowPage = page < 0 ? pictures.Length - 1 : page >= pictures.Length ? 0 : page;
        for (int i = 0; i < pictures.Length; i++)
        {
            pictures[i].IsActiveSelf = i == nowPage;
            pageMarks[i].Piece = i == nowPage ? pageMarkOn : pageMarkOff;
        }
        descriptionText.Text = Localization.GetText(LocalizeSheet.Common, "DownloadDescriptionList", nowPage);
        DataStore.UserFlag.SetFileDownloadTipsPageIndex(nowPage);
    }

    /// <summary>Nobody leaves before everything is here.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        IsBakckey = false;
    }

    /// <summary>The bar is as long as the whole download: most files come within a frame, and one for each would only flicker.</summary>
    void ShowProgress(float shareOfFile) => progressBar.Value = IsDownload ? (CurrentCount + shareOfFile) / TotalCount : 0;

    void AddPageMarks()
    {
        // The mark already in place serves the first tip; copies beside it fill the list up to one
        // per picture.
        pageMarks.Add(pageMark);
        while (pageMarks.Count < pictures.Length)
            pageMarks.Add(pageMark.Copy(pageMark.Object.Parent));
    }
}
