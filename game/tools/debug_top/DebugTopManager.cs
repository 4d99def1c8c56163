/*
 * Sets up the developer start page: OnStarted gives the buttons their handlers and writes which
 * environment is in use. Deletions go through Bind, which asks, deletes and then reports.
 * Downloads go through Download, which has the list made first and opens a dialog only afterwards.
 * Clearing the asset cache runs as a routine instead, because it has to wait for a result. The
 * save tools are separate components that BindTools only switches on or opens.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>Where developers begin: what this game talks to, what it has downloaded and saved, and the tools for saved games.</summary>
public sealed class DebugTopManager : Component
{
    const string ModeText = "現在は {0} です。";

    [Field] Label currentModeText;

    // These need a server for developers.
    [Field] ChangeSaveDataManager changeSaveDataManager;
    [Field] CommonButton changeSaveDataButton;
    [Field] ChangeBackUpDataManager backUpDataManager;
    [Field] CommonButton chameleonModeButton;
    [Field] EditSaveDataManager editSaveDataManager;
    [Field] CommonButton editSaveDataButton;

    [Field] CommonButton masterDlButton, masterDeleteButton, assetBundleDlButton, assetBundleDeleteButton, userSaveDeleteButton, allDeleteButton, sceneChangeButton;
    [Field] FileDownloadDialog fileDownloadDialogTemplate;
    [Field] SceneObject uiRoot;

    protected override void OnStarted()
    {
        BindTools();
        masterDlButton.SetClick(() => Download((downloader, start) => downloader.MasterDownloadList(start)));
        assetBundleDlButton.SetClick(() => Download((downloader, start) => downloader.AssetBundleDownloadSize(start)));
        Bind(masterDeleteButton, "マスターデータを削除します。", DataStore.DeleteAllMasterDataFiles, "マスターデータを削除しました。");
        Bind(userSaveDeleteButton, "ユーザデータを削除します。", () => DeletePlayer(DataStore.DeleteUserAllFiles), "ユーザデータを削除しました。");
        Bind(allDeleteButton, "全てのデータを削除します。", () => DeletePlayer(DataStore.DeleteAllFiles), "全てのデータを削除しました。");
        // Bind doesn't fit here: it reports success as soon as its action returns, while the
        // result of this one is known only after a wait.
        assetBundleDeleteButton.SetClick(() => ToolDialogs.Ask("注意", "アセットバンドルのキャッシュをクリアします。\nよろしいですか？", () => StartRoutine(ClearCache())));
        sceneChangeButton.SetClick(() => Director.I.Scene.ChangeScene(SceneName.First, true));
        // Only the DL line and the master data line are chosen from DataStore; the other three are
        // constant text. The text is put together once, at the start, so a later change of those
        // flags doesn't show here.
        currentModeText.Text = string.Join('\n', ((string[])
        [
            "<color=cyan>製品環境</color>",
            "<color=cyan>サーバーAPI</color>",
            DataStore.IsDevelopServer ? "DL : <color=magenta>開発</color>サーバー" : "DL : <color=cyan>製品</color>サーバー",
            DataStore.IsDevelopMaster ? "<color=magenta>開発マスターデータ</color>" : "<color=cyan>S3マスターデータ</color>",
            "Attribution : <color=cyan>Production</color> モード",
        ]).Select(mode => string.Format(ModeText, mode)));
    }

    void BindTools()
    {
        changeSaveDataButton.SetClick(() => changeSaveDataManager.SetActive(true));
        chameleonModeButton.SetClick(() => backUpDataManager.SetActive(true));
        editSaveDataButton.SetClick(() => ToolDialogs.Ask(
            "<color=red>注意</color>",
            "こちらはサーバー上のセーブデータを編集する機能です。\n<color=cyan>製品環境</color>のセーブデータも編集可能なので\n使用する場合は十分ご注意下さい。",
            editSaveDataManager.OpenEdit));
        // The handlers are set in any case; without a debug URL the three buttons are just hidden.
        foreach (var button in (CommonButton[])[changeSaveDataButton, chameleonModeButton, editSaveDataButton])
            button.Object.IsActiveSelf = ServerConfig.InvokeDebugUrl != "";
    }

    /// <summary>
    /// The delete action runs only after the question is confirmed. If it throws, the message that
    /// it is done doesn't appear.
    /// </summary>
    static void Bind(CommonButton button, string warning, Action delete, string done) =>
        button.SetClick(() => ToolDialogs.Ask("注意", $"{warning}\nよろしいですか？", () =>
        {
            delete();
            ToolDialogs.Tell("削除完了", done);
        }));

    /// <summary>
    /// Used for the deletions that include the player's own files; deleting only master data leaves
    /// UserCommon as it is.
    /// </summary>
    static void DeletePlayer(Action delete)
    {
        Director.I.UserCommon.ResetStatus();
        delete();
    }

    /// <param name="list">Finds out what there is to download, then goes on.</param>
    void Download(Action<FileDownloader, Action> list)
    {
        // Each click makes its own copy of the dialog. The template must carry a FileDownloader,
        // as the result of Get is used without a check.
        var dialog = fileDownloadDialogTemplate.Copy(uiRoot);
        dialog.Init();
        list(dialog.Get<FileDownloader>()!, () =>
        {
            // The download hangs on the opening of the dialog, so this action has to be set before
            // OpenDialog. When the download ends, CloseDialog is called.
            dialog.SetOpenAction(() => dialog.StartDownload(dialog.CloseDialog));
            dialog.OpenDialog();
        });
    }

    static IEnumerator<Wait> ClearCache()
    {
        Services.AssetGroups.DropLoaded();
        var clearing = Services.AssetGroups.ClearCache();
        yield return Wait.For(clearing);
        // The order of the test matters: reading Result of a failed task would throw, and the
        // steps below would be skipped. A task that ends normally with false counts as a failure
        // too.
        if (clearing.IsCompletedSuccessfully && clearing.Result)
            ToolDialogs.Tell("キャッシュクリア成功", "アセットバンドルのキャッシュをクリアしました。");
        else
            ToolDialogs.Tell("キャッシュクリア失敗", "アセットバンドルのキャッシュをクリアに失敗しました。");
        // From here on the steps run after a failed clearing as well, so loaded resources and
        // sounds are let go and the download flag is taken back either way.
        Director.I.Resource.ReleaseLoadAll();
        Director.I.Sound.ClearSoundReleaseData();
        Director.I.Sound.ClearLoadList();
        DataStore.UserFlag.SetFileDownloadedStatus(false);
    }
}
