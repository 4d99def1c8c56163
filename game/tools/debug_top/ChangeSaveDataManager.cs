/*
 * Shows a page of shared save slots and lets a developer load, store or delete one. A page button
 * sets currentIndex, and UpdateList fetches that page and gives each row its slot's data and
 * actions. These ask before they act: upload and delete go through Finish, which reloads the page,
 * while a download replaces the local save and then calls ToolAccount.Leave.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>The slots in which developers share saved games, page by page. It sits on the panel itself.</summary>
public sealed class ChangeSaveDataManager : Component
{
    /// <summary>Slots of a page.</summary>
    public const int MaxListCount = 15;

    [Field] SceneObject rootObject;
    [Field] SaveDataListItem[] saveDataList;
    [Field] Button[] pageButtonList;
    [Field] Button refreshButton;
    [Field] CommonButton backButton;

    /// <summary>
    /// The first slot of the page, counted from 1: pages 0, 1 and 2 begin at 1, 16 and 31.
    /// </summary>
    int currentIndex = 1;

    public void SetActive(bool isActive) => rootObject.IsActiveSelf = isActive;

    /// <summary>Loads the page anew. Where that fails, it stays as it is.</summary>
    public void UpdateList(Action? completed = null) => DebugRestClient.UpdateDataList(currentIndex, list =>
    {
        // The answer may come after the panel is gone.
        if (list == null || !this.IsAlive())
            return;
        foreach (var (place, row) in saveDataList.Index())
        {
            int slot = currentIndex + place;
            // A slot missing from the list gets empty data, so its row doesn't keep what an
            // earlier page left there.
            var data = list.Find(data => data.Id == slot) ?? new();
            row.Init(slot, data.Title.RestoreJsonString(), data.Date, data.MD5);
            row.SetDownloadButton(() => DownloadSaveData(slot, data.MD5));
            // SaveName is read at the click, so the title is the one in the row at that moment.
            row.SetUploadButton(() => UploadSaveData(slot, row.SaveName));
            row.SetDeleteButton(() => DeleteSaveData(slot));
        }
        completed?.Invoke();
    });

    public void EnablePageButton()
    {
        foreach (var button in pageButtonList)
            button.IsUsable = true;
    }

    /// <param name="md5">As the list gave it.</param>
    public void DownloadSaveData(int index, string md5) => ToolDialogs.AskYesOrNo($"セーブデータ {index} をDLしますか？", () => DebugRestClient.DownloadData(index, saveData =>
    {
        if (saveData == null)
            return;
        if (!DataStore.TryOverWrite(saveData, md5))
        {
            Log.Error("セーブデータの上書きに失敗しました。");
            return;
        }
        ToolAccount.Leave();
        ToolDialogs.Tell("データ切り替え完了");
    }));

    public void UploadSaveData(int id, string title)
    {
        if (title == "")
        {
            ToolDialogs.Tell("セーブ名が設定されていません。");
            return;
        }
        // Only the question shows the title through TextRules.Plain; the upload gets it as
        // written.
        ToolDialogs.AskYesOrNo($"セーブデータ {id}\n「{TextRules.Plain(title)}」をUPしますか？", () =>
            DebugRestClient.UploadData(id, title, isDone => Finish(isDone, "セーブデータのアップロード完了", "アップロード完了")));
    }

    public void DeleteSaveData(int id) => ToolDialogs.AskYesOrNo($"セーブデータ {id} を削除しますか？", () =>
        DebugRestClient.DeleteData(id, isDone => Finish(isDone, "セーブデータ削除完了", "セーブデータ削除完了")));

    protected override void OnCreated()
    {
        backButton.SetClick(() => SetActive(false));
        refreshButton.Clicked = () => UpdateList();
        foreach (var (page, button) in pageButtonList.Index())
            button.Clicked = () =>
            {
                currentIndex = 1 + page * MaxListCount;
                // All are enabled before the pressed one is disabled, so the page shown is the one
                // that can't be pressed.
                EnablePageButton();
                button.IsUsable = false;
                UpdateList();
            };
    }

    protected override void OnEnabled() => UpdateList();

    void Finish(bool isDone, string log, string notice)
    {
        if (!isDone)
            return;
        Log.Info(log);
        ToolDialogs.Tell(notice, () => UpdateList());
    }
}
