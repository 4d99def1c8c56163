namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// Steps 9 and 10: all tables, assets and sounds are brought up to date.
public sealed partial class MainMenuAsyncManager
{
    [Field] FileDownloadDialog fileDownloadDialogPfb;

    /// <summary>Both checks run at once, and the first one that finds something decides.</summary>
    void CheckFileDownload()
    {
        int reports = 0;
        bool isJoined = false;
        BeginLoading();
        AppRestClient.GetManifest(manifest => Join(FileDownloader.IsNeeded(manifest)), null);
        StartRoutine(CheckCatalogue());

        IEnumerator<Wait> CheckCatalogue()
        {
            var update = Services.AssetGroups.Update();
            yield return Wait.For(update);
            Join(update is { IsCompletedSuccessfully: true, Result: true });
        }

        void Join(bool isNew)
        {
            if (isJoined || ++reports < 2 && !isNew)
                return;
            isJoined = true;
            Director.I.Dialog.EndLoading();
            // Another scene may have begun in the meantime, as it does when climbs are counted.
            if (!this.IsAlive())
                return;
            if (isNew)
                FileDownload();
            else
                NextProgression();
        }
    }

    void FileDownload()
    {
        var download = fileDownloadDialogPfb.Copy(Front);
        download.Init();
        if (ServerConfig.IsInside)
        {
            // It came with the program, so there is nothing to ask, and it takes less than a second.
            download.UpdateDowonloadData(() => download.StartDownload(() =>
            {
                download.Object.Destroy();
                NextProgression();
            }));
            return;
        }
        download.SetOpenAction(() => download.UpdateDowonloadData(() =>
        {
            if (download.IsDownload)
                AskToDownload(download);
            else
                Director.I.Dialog.OpenDialog("", DownloadText(3), OkText, () => Close(download)).SetAndroidBackKey(null);
        }));
        download.OpenDialog();
    }

    static void AskToDownload(FileDownloadDialog download)
    {
        string question = string.Format(DownloadText(1), download.TotalCount, download.GetDownloadSize());
        Director.I.Dialog.OpenDialog(DownloadText(0), question, DownloadText(2), () => download.StartDownload(() => Close(download)))
            .SetAndroidBackKey(null);
    }

    static void Close(FileDownloadDialog download)
    {
        download.CloseDialog();
        NextProgression();
    }

    void SoundLoad()
    {
        defaultFade.Alive()?.FadeIn(() => EndCover(defaultFade!.Object), FadeManager.FadeTime);
        if (isFileDownloaded)
        {
            NextProgression();
            return;
        }
        isFileDownloaded = true;
        DataStore.UserFlag.SetFileDownloadedStatus(true);
        LoadSounds(NextProgression);
    }

    static string DownloadText(int index) => Localization.GetText(LocalizeSheet.MainMenu, "FileDownload", index);
}
