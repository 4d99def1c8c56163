/*
 * Tries notices, file downloads, the asset cache, rewarded ads, sharing and local notifications,
 * each from its own button. BindServices connects them and is called from OnCreated. Results
 * arrive later in callbacks and mostly end in the log; the notices and the file check open dialogs
 * instead.
 */
namespace Tessaron.Sample;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// What comes from servers, and what only the device can do.
public sealed partial class SampleManager
{
    /// <summary>
    /// In seconds. The log, the notification's text and its schedule share this value, so they
    /// agree.
    /// </summary>
    const int NoticeDelay = 30;

    public CommonButton apiButton, fileDownloadButton, clearCacheButton, adRewardButton, shareSnsButton, shareScreenshotSnsButton, pushNotificationButton;

    /// <summary>Copied for each download.</summary>
    public FileDownloadDialog download;

    /// <summary>Where the copies go.</summary>
    public SceneObject uiRoot;

    readonly SnsShare snsShare = new();

    void BindServices()
    {
        apiButton.SetClick(OpenNotices);
        fileDownloadButton.SetClick(FindFiles);
        clearCacheButton.SetClick(() => _ = ClearCache());
        adRewardButton.SetClick(() => Director.I.adManager.PlayVideo(() => Log.Info("Ad 動画再生成功"), () => Log.Info("Ad 動画再生失敗")));
        shareSnsButton.SetClick(() =>
        {
            Log.Info("SNS共有");
            Share("SNS テキスト共有テスト", null);
        });
        shareScreenshotSnsButton.SetClick(() =>
        {
            Log.Info("スクリーンショットを撮影しSNS共有");
            // The texture is read inside the callback, because it belongs to this shot only once
            // that has been taken.
            screenshot.TakeScreenShot(() => Share("SNS スクリーンショット共有テスト", screenshot.ScreenshotTexture));
        });
        pushNotificationButton.SetClick(() =>
        {
            Log.Info($"プッシュ通知発行 {NoticeDelay}秒後に通知");
            Director.I.Notice.AddLocalNotification(NoticeType.None, 0, "ローカルPush", $"{NoticeDelay}秒前に発行したローカルPush通知です。", NoticeDelay);
        });
    }

    static void OpenNotices() => AppRestClient.GetNoticeInfo(notices =>
    {
        var dialogs = Director.I.Dialog;
        // Pages added on an earlier tap would otherwise open again with the new ones.
        dialogs.ClearWebViewData();
        foreach (var notice in notices)
            if (UrlDefine.FindPage(UrlDefine.InformationPath, notice.Path.NowText) is { } page)
                dialogs.AddWebViewData(notice.IsFullScreen ? WebViewType.FullScreen : WebViewType.Normal, page);
        dialogs.OpenWebViewList();
    }, null);

    /// <summary>
    /// Each tap makes a new copy of the dialog, which must be closed on every way out: when there
    /// is nothing to fetch, when the player declines, and when the download is done.
    /// </summary>
    void FindFiles()
    {
        var dialog = download.Copy(uiRoot);
        dialog.Init();
        var downloader = dialog.Get<FileDownloader>()!;
        // TotalCount and the download size are read only after the list has arrived.
        downloader.MasterDownloadList(() =>
        {
            if (downloader.TotalCount == 0)
                Director.I.Dialog.OpenDialog("", "更新ファイルはありませんでした。", "OK", dialog.CloseDialog);
            else
                Director.I.Dialog.OpenDialog(
                    "ファイルダウンロード", $"更新ファイル数 : {downloader.TotalCount}個\n更新サイズ : {dialog.GetDownloadSize()}", "いいえ", dialog.CloseDialog, "はい", () =>
                    {
                        // Set before the dialog opens, since opening it is what starts the
                        // download.
                        dialog.SetOpenAction(() => dialog.StartDownload(dialog.CloseDialog));
                        dialog.OpenDialog();
                    });
        });
    }

    /// <summary>
    /// The button discards this task, so the outcome is seen only in the log.
    /// </summary>
    static async Task ClearCache() => Log.Info(await Engine.Services.AssetGroups.ClearCache() ? "キャッシュクリア成功" : "キャッシュクリア失敗");

    void Share(string text, PixelImage? picture) => _ = snsShare.Share(text, picture, () => Log.Info("SNS投稿に成功しました。"));
}
