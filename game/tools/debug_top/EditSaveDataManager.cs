/*
 * Swaps a player's backup in for the local save, lets pages change it, and uploads it. OpenEdit
 * first keeps the developer's own save in the temp fields; a search then fills the list, and
 * choosing a row leads to OverWriteBackUpData, which exchanges the saves and shows the edit view.
 * From there on DataStore reads and writes the player's data. CloseEdit, or a change of scene,
 * brings the own save back through PutBack, so OpenEdit has to run before any exchange.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>
/// Lets a developer change the backup of a player and send it back as the player's newest one. Meanwhile the game is the player's;
/// the developer's own files lie aside.
/// </summary>
public sealed class EditSaveDataManager : Component
{
    const string EnvironmentName = "<color=cyan>製品環境</color>";

    /// <summary>What the buttons of the pages say.</summary>
    public List<string> EditNameList = ["クエスト進行度変更"];

    [Field] SceneObject rootObject;

    // One of them is seen.
    [Field] SceneObject downloadObject, editObject;

    [Field] Label originalName, editName, environmentText;
    [Field] TextField userIdInputField;
    [Field] Button searchButton, resetButton;
    [Field] SceneObject coverObject;
    [Field] CanvasRect contentRoot;
    [Field] BackUpDataItem dataItemTemplate;
    [Field] CommonButton backButton, endButton, deleteButton, uploadButton;
    [Field] CommonButton commonButtonTemplate;
    [Field] CanvasRect selectEditRoot;
    [Field] EditBaseObject[] editObjects;

    readonly List<SceneObject> backUpItems = [];
    /// <summary>
    /// The developer's own save, taken in OpenEdit and kept until CloseEdit. An empty tempId means
    /// that there was no user before.
    /// </summary>
    string tempId = "", tempName = "", tempData = "";
    string editDataId = "", editDataName = "";

    /// <summary>
    /// Also passed to BackUpList.Sort in UpdateList.
    /// </summary>
    public static string ConvertBackUpDateText(string text) => BackUpList.Describe(text, "20");

    public void OpenEdit()
    {
        rootObject.IsActiveSelf = true;
        Show(downloadObject);
        ResetBackUpList();
        environmentText.Text = EnvironmentName;
        (tempData, tempId, tempName) = (DataStore.GenerateCompressSaveData(), DataStore.User.GetId(), DataStore.User.GetUserName());
        if (tempId != "")
            originalName.Text = Describe(tempName, tempId);
    }

    /// <summary>Asks whether to leave; then all is as it was before.</summary>
    public void CloseEdit()
    {
        const string Warning = "編集画面を抜けると、編集途中のデータは削除され", Question = "よろしいですか？";
        // Warning stops in the middle of a sentence, so that either ending completes it: the own
        // data is written back, or the edited data is simply deleted.
        ToolDialogs.Ask("編集終了", tempId != "" ? $"{Warning}元データで上書きします。\n{Question}\n\n元データ : {Describe(TextRules.Plain(tempName), tempId)}" : $"{Warning}ます。\n{Question}", () =>
        {
            // PutBack has to come before the test: without an own user, what remains afterwards is
            // deleted, so the player's files don't stay behind. ClearTempData comes later because
            // tempId is still needed here.
            PutBack();
            if (tempId == "")
                DataStore.DeleteUserAllFiles();
            Director.I.UserCommon.ResetStatus();
            ClearTempData();
            rootObject.IsActiveSelf = false;
        });
    }

    public void DeleteEditData() => ToolDialogs.Ask("編集データ削除", "編集中のデータを削除しますか？", () =>
    {
        // The temp fields stay as they are, so another backup can be chosen afterwards and
        // CloseEdit still knows the own user.
        ToolAccount.Leave();
        DataStore.DeleteUserAllFiles();
        Show(downloadObject);
        ResetBackUpList();
        ToolDialogs.Tell("編集データ削除完了");
    });

    /// <summary>The files are the player's, and so is the login.</summary>
    public void UploadEditData() => ToolDialogs.Ask(
        "編集データのアップロード",
        $"編集したセーブデータをアップロードしますか？\n\n環境 : {EnvironmentName}\n編集データ : {Describe(TextRules.Plain(editDataName), editDataId)}\n\n"
        + "<color=red>※バックアップデータとしてサーバー上にアップロードされます。\nアップロードの際は十分にご注意下さい。</color>",
        () => AppRestClient.Login(() => UserRestClient.UploadSaveData(
            () => ToolDialogs.Tell("アップロード完了", "編集データのアップロードが完了しました。"), null, isBackGround: false), null));

    /// <summary>
    /// Returns the download view to its start and forgets the edited player; the own save in the
    /// temp fields isn't touched.
    /// </summary>
    public void ResetBackUpList()
    {
        ClearBackUpItems();
        resetButton.IsUsable = false;
        coverObject.IsActiveSelf = false;
        userIdInputField.Text = editName.Text = editDataId = editDataName = "";
    }

    public void ClearTempData() => tempData = tempId = tempName = originalName.Text = "";

    public void ClearBackUpItems()
    {
        foreach (var item in backUpItems)
            item.Destroy();
        backUpItems.Clear();
    }

    public void UpdateList(List<DebugBackUpData> list)
    {
        ClearBackUpItems();
        resetButton.IsUsable = false;
        // Index counts from 0, the rows shown from 1. Each row's closure holds its own data, so
        // its button asks for the right key.
        foreach (var (place, data) in BackUpList.Sort(list, ConvertBackUpDateText).Index())
        {
            var item = dataItemTemplate.Copy(contentRoot.Object);
            item.Object.IsActiveSelf = true;
            item.SetData(place + 1, data.Key, data.Date, data.MD5, () => ToolDialogs.AskYesOrNo(
                $"{data.Date} ({data.Key})\nのデータに差し替えますか？", () => OverWriteBackUpData(data.Key)));
            backUpItems.Add(item.Object);
        }
        resetButton.IsUsable = true;
        coverObject.IsActiveSelf = true;
    }

    /// <summary>
    /// The user id is read from the input field again, not kept from the search, so the field must
    /// still hold the id that the list belongs to.
    /// </summary>
    public void OverWriteBackUpData(string key) => DebugRestClient.DownloadBackUpData(userIdInputField.Text, key, isDevelop: false, data =>
    {
        if (data == null)
            return;
        // When the exchange fails, the method stops before the login and the view are changed.
        if (!DataStore.OwnSave.Exchange(tempData, data.SaveData, data.MD5))
        {
            Log.Error("セーブデータの上書きに失敗しました。");
            return;
        }
        ToolAccount.Leave();
        Show(editObject);
        (editDataId, editDataName) = (DataStore.User.GetId(), DataStore.User.GetUserName());
        editName.Text = Describe(editDataName, editDataId);
        ToolDialogs.Tell("差し替え完了");
    });

    protected override void OnCreated()
    {
        // These labels show names out of save data, so they are set to plain; the dialogs pass the
        // same names through TextRules.Plain.
        originalName.IsPlain = editName.IsPlain = true;
        deleteButton.SetClick(DeleteEditData);
        uploadButton.SetClick(UploadEditData);
        endButton.SetClick(CloseEdit);
        backButton.SetClick(CloseEdit);
        searchButton.Clicked = () => BackUpList.Search(userIdInputField.Text, isDevelop: false, UpdateList);
        resetButton.Clicked = ResetBackUpList;
        coverObject.IsActiveSelf = false;
        foreach (var (place, page) in editObjects.Index())
        {
            page.Object.IsActiveSelf = false;
            var button = commonButtonTemplate.Copy(selectEditRoot.Object);
            var rect = button.Get<CanvasRect>()!;
            rect.Size = rect.Size with { X = selectEditRoot.Size.X };
            button.SetText(EditNameList[place]);
            button.SetClick(page.Open);
        }
        // Taken off again in OnDestroyed. Otherwise the handler would stay on the scene manager
        // and be added once more with each new instance.
        Director.I.Scene.OnSceneChange += PutBack;
    }

    protected override void OnDestroyed() => Director.I.Scene.OnSceneChange -= PutBack;

    /// <summary>Whoever leaves is himself again, also where a failure leads back to the title.</summary>
    static void PutBack()
    {
        // The login is left only when OwnSave.PutBack returns true, so a change of scene without
        // an exchange needn't cost the developer the login.
        if (DataStore.OwnSave.PutBack())
            ToolAccount.Leave();
    }

    void Show(SceneObject view) => (downloadObject.IsActiveSelf, editObject.IsActiveSelf) = (view == downloadObject, view == editObject);

    static string Describe(string name, string id) => $"{name} ({UserCommonManager.GetFormattedId(id)})";
}
