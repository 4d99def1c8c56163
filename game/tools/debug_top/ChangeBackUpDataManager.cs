/*
 * Finds a player's backups and writes a chosen one over the local save while keeping the
 * developer's own account. The search button leads through BackUpList.Search to UpdateList, which
 * spreads the sorted backups over copied pages. An item's button asks first and then runs
 * OverWriteBackUpData, which downloads the backup and hands it to Take. OnEnabled must have noted
 * the own id and password before that, since Take writes them back.
 */
namespace Tessaron.DebugUtil.DebugTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Tools;
using Tessaron.Util;

/// <summary>Lets a developer play on with a player's backup, under his own account. It sits on the panel itself.</summary>
public sealed class ChangeBackUpDataManager : Component
{
    /// <summary>
    /// The place of dev among the options that OnCreated sets.
    /// </summary>
    const int Develop = 1;

    [Field] SceneObject rootObject;
    [Field] Button searchButton, resetButton, leftButton, rightButton;

    /// <summary>The environment in which is searched.</summary>
    [Field] DropDown dropDown;

    [Field] TextField userIdInputField;
    [Field] SceneObject coverObject;
    [Field] BackUpDataListItem backUpListItemPrafab;

    /// <summary>The pages stand in it side by side.</summary>
    [Field] CanvasRect contentRoot;

    [Field] CommonButton backButton;

    readonly List<SceneObject> backUpItems = [];
    BackUpDataListItem currentBackUpItem = null!;
    /// <summary>
    /// The index of the page shown, from 0, not the number of pages.
    /// </summary>
    int pageCount;
    string ownUserId = "", ownPassword = "";

    bool IsDevelop => dropDown.Choice == Develop;

    float BackUpItemWidth => backUpListItemPrafab.Get<CanvasRect>()!.SizeDelta.X;

    public static string ConvertBackUpDateText(string text) => BackUpList.Describe(text, "");

    public void SetActive(bool isActive) => rootObject.IsActiveSelf = isActive;

    public void UpdateList(List<DebugBackUpData> list)
    {
        ClearBackUpItems();
        resetButton.IsUsable = false;
        // The loop asks currentBackUpItem whether it is full, so a first page must exist before
        // it.
        AddPage();
        ShowPage(0);
        foreach (var (place, data) in BackUpList.Sort(list, ConvertBackUpDateText).Index())
        {
            if (currentBackUpItem.IsFull)
                AddPage();
            currentBackUpItem.AddData(place + 1, data.Key, data.Date, data.MD5, () => ToolDialogs.AskYesOrNo(
                $"{data.Key} ({data.Date})\nのデータに差し替えますか？\n(IDとパスワード以外を上書きします。)", () => OverWriteBackUpData(data.Key)));
        }
        resetButton.IsUsable = true;
        coverObject.IsActiveSelf = true;
        // ShowPage ran while there was one page, so the right arrow has to be judged again now
        // that others may have been added.
        ChangeStatePageButton();
    }

    public void ClearBackUpItems()
    {
        foreach (var page in backUpItems)
            page.Destroy();
        backUpItems.Clear();
    }

    /// <summary>Takes all of a backup but the account.</summary>
    public void OverWriteBackUpData(string key) => DebugRestClient.DownloadBackUpData(userIdInputField.Text, key, IsDevelop, data =>
    {
        if (data == null)
            return;
        if (!Take(data))
        {
            Log.Error("セーブデータの上書きに失敗しました。");
            return;
        }
        Director.I.UserCommon.ResetStatus();
        Director.I.Tracking.SetAnalyticsUserId();
        ToolDialogs.Tell("差し替え完了");
    });

    public void ChangeStatePageButton()
    {
        // With three pages, page 0 shows the right arrow, page 1 both and page 2 the left; without
        // pages 0 < -1 is false and both are hidden.
        leftButton.Object.IsActiveSelf = backUpItems.Count > 0 && pageCount != 0;
        rightButton.Object.IsActiveSelf = pageCount < backUpItems.Count - 1;
    }

    protected override void OnCreated()
    {
        backButton.SetClick(() => SetActive(false));
        dropDown.SetOptions(["prod", "dev"]);
        searchButton.Clicked = () => BackUpList.Search(userIdInputField.Text, IsDevelop, UpdateList);
        resetButton.Clicked = Reset;
        leftButton.Clicked = () => ShowPage(pageCount - 1);
        rightButton.Clicked = () => ShowPage(pageCount + 1);
        coverObject.IsActiveSelf = false;
        ChangeStatePageButton();
    }

    protected override void OnEnabled() => (ownUserId, ownPassword) = (DataStore.User.GetId(), DataStore.User.GetPassWord());

    /// <summary>Whenever the game is killed, it belongs to the developer's own account, also on the server that our games share.</summary>
    bool Take(DebugBackUpData data)
    {
        // Read before the overwrite, because the backup may bring another password with it.
        string sharedPassword = DataStore.Cooperation.GetCooperationPassword();
        return DataStore.TryOverWrite(data.SaveData, data.MD5, () =>
        {
            DataStore.User.SetId(ownUserId);
            DataStore.User.SetPassWord(ownPassword);
            DataStore.UserIdBackUp.SaveId(ownUserId);
            DataStore.Cooperation.SetCooperationPassword(sharedPassword);
        });
    }

    void Reset()
    {
        ClearBackUpItems();
        resetButton.IsUsable = false;
        coverObject.IsActiveSelf = false;
        ChangeStatePageButton();
    }

    void AddPage()
    {
        currentBackUpItem = backUpListItemPrafab.Copy(contentRoot.Object);
        currentBackUpItem.Object.IsActiveSelf = true;
        backUpItems.Add(currentBackUpItem.Object);
    }

    void ShowPage(int page)
    {
        // Of three pages, a request for 3 gives 2 and one for -1 gives 0. With none, the inner Max
        // keeps the upper bound at 0, since Clamp throws when it lies below the lower one.
        pageCount = Math.Clamp(page, 0, Math.Max(0, backUpItems.Count - 1));
        // Moves the row of pages as a whole: at a width of 600, page 2 puts it at X -1200.
        contentRoot.Object.LocalPosition = contentRoot.Object.LocalPosition with { X = -pageCount * BackUpItemWidth };
        ChangeStatePageButton();
    }
}
