/*
 * Finds out which asset groups still have something to fetch and gets them one after another, as
 * routines that wait without blocking the game loop. Measuring fills assetBundleDownloadList, and
 * the download reads it, so measuring has to finish first. Progress goes through Advance and
 * Report, which table downloads use too. If either step fails, its completed callback isn't
 * called; a dialog leads back to the splash scene instead, on request after clearing the cache.
 */
namespace Tessaron.Util;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class FileDownloader
{
    bool isAssetDownloading;

    /// <summary>Lists the groups of assets that aren't all here.</summary>
    public void AssetBundleDownloadSize(Action? completed) => StartRoutine(MeasureGroups(completed));

    /// <summary>Downloads the listed groups.</summary>
    public void AssetBundlePreDownload(Action? completed)
    {
        // A call during a running download is dropped together with its callback; an empty list
        // completes at once.
        if (isAssetDownloading)
            Log.Warning("ダウンロード実行中");
        else if (assetBundleDownloadList.Count == 0)
            completed?.Invoke();
        else
            StartRoutine(DownloadGroups(completed));
    }

    IEnumerator<Wait> MeasureGroups(Action? completed)
    {
        Director.I.Dialog.IsLoadingManual = true;
        Director.I.Dialog.ShowLoadingDialogManual();
        try
        {
            assetBundleDownloadList.Clear();
            string[] groups = [.. Define.AssetGroupDefine.Select(group => group.GroupName)];
            var sizes = Task.WhenAll(groups.Select(Services.AssetGroups.GetSize));
            yield return Wait.For(sizes);
            // One group of unknown size fails the whole measurement. The task's state is checked
            // first, since Result would throw after a failure.
            if (!sizes.IsCompletedSuccessfully || sizes.Result.Contains(null))
            {
                Log.Warning("通信失敗");
                AssetbundleErrorReturnTop();
                yield break;
            }
            // WhenAll keeps the order of its tasks, so each name meets its own size. Sizes of 0,
            // 500 and 20 leave the last two groups listed.
            assetBundleDownloadList.AddRange(groups
                .Zip(sizes.Result, (name, size) => new DownloadData(name, 0, size!.Value))
                .Where(group => group.Size > 0));
        }
        finally
        {
            Director.I.Dialog.EndLoading();
        }
        completed?.Invoke();
    }

    IEnumerator<Wait> DownloadGroups(Action? completed)
    {
        isAssetDownloading = GameLoop.Host.StaysAwake = true;
        try
        {
            dataDowloadCallback?.Invoke();
            // The loop spans many frames, and the list must stay unchanged until it ends: its
            // enumerator throws after a change.
            foreach (var group in assetBundleDownloadList)
            {
                var download = Services.AssetGroups.Fetch(group.FileName, Report);
                yield return Wait.For(download);
                if (!download.IsCompletedSuccessfully || !download.Result)
                {
                    Log.Warning($"ダウンロード失敗 {group.FileName}");
                    AssetbundleErrorReturnTop();
                    yield break;
                }
                // Counts only whole groups: three of them invoke the data callback four times,
                // once at the start and once after each.
                Advance();
            }
        }
        finally
        {
            isAssetDownloading = GameLoop.Host.StaysAwake = false;
        }
        // The flag is already down here, so the callback can begin another download.
        completed?.Invoke();
    }

    /// <summary>Offers the way back to the title, at will with an empty cache.</summary>
    static void AssetbundleErrorReturnTop()
    {
        var dialogs = Director.I.Dialog;
        dialogs.EndLoading();
        dialogs.OpenDialogObservable(
            ErrorText(2), ErrorText(17), ErrorText(18), ColorDefine.YesButton, ErrorText(19), ColorDefine.YesButton, isError: true)
            .Subscribe(answer =>
            {
                if (answer == DialogManager.SecondButtonId)
                    ClearCache();
                else
                    ReturnTop();
            });
    }

    static void ClearCache()
    {
        DataStore.DeleteAllMasterDataFiles();
        DataStore.DeleteNotBackUpAllFiles();
        Services.AssetGroups.DropLoaded();
        _ = Services.AssetGroups.ClearCache();
        Director.I.Resource.ReleaseLoadAll();
        Director.I.Sound.ClearSoundReleaseData();
        Director.I.Sound.ClearLoadList();
        DataStore.UserFlag.SetFileDownloadedStatus(false);
        // The scene changes only from this dialog's callback, once the fade-out is done.
        Director.I.Dialog.OpenDialog(
            null, Localization.GetText(LocalizeSheet.MainMenu, "Option_CacheClear", 3), Localization.GetText(LocalizeSheet.Common, "CommonList", 13),
            () => Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, false));
    }

    static void ReturnTop()
    {
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        Director.I.Scene.ChangeScene(SceneName.Splash, true);
    }
}
