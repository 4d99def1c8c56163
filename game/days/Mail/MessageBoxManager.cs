/*
 * Fills a window with letters fetched from the server and those stored on this device, and hands
 * out their items when they are opened. OnOpen asks for the list, and UpdateData sorts it and
 * rebuilds the rows from it. A click on a row or on the button for all ends in Receive, which
 * settles with the server first, then gives the items, takes the letters off the list and only
 * then shows the reward. A close callback, set before opening, also switches on the behaviour for
 * the login: a single letter opens by itself, and the window closes once the list is empty.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Util.Header;
using Define = Tessaron.Define.Define;

/// <summary>The mail box: letters from the server and from this device. Who reads one gets what is in it.</summary>
public sealed class MessageBoxManager : Component
{
    /// <summary>So many letters are opened without asking.</summary>
    public static int ForcedReceiptCount = 100;

    [Field] SceneObject messageBoxWindow, noneMessageText;
    [Field] CommonButton backButton, allAcceptButton;
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect tplMessageRow;
    [Field] CommonDialog messageDialog;
    [Field] NoticeControllerMessage noticeIcon;
    [Field] Label tips;

    bool isInit;

    /// <summary>Whether the letters have come since the window was opened.</summary>
    bool isLoaded;

    /// <summary>The newest first.</summary>
    List<MessageData> totalMessageList = [];
    /// <summary>
    /// Does double duty: it is what OnClose calls, and while it isn't null the window behaves as at
    /// the login. It has to be set before the letters arrive, or a single one won't open by itself.
    /// </summary>
    Action? closeCallback;

    public NoticeControllerMessage NoticeIcon => noticeIcon;
    public bool IsOpen => messageBoxWindow.IsActiveSelf;

    /// <summary>As far as the window knows.</summary>
    public int LetterCount => totalMessageList.Count;

    /// <summary>Whoever reads his letters at the login needn't look for the only one, nor leave the empty box.</summary>
    bool IsAtLogin => closeCallback != null;

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    static string GiftTitle => Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 32);

    /// <summary>Called once, when the window has been closed.</summary>
    public void SetCloseCallback(Action? action) => closeCallback = action;

    /// <summary>The screen is dark.</summary>
    public void OnOpen()
    {
        messageBoxWindow.IsActiveSelf = true;
        isLoaded = false;
        // Registered under this Object, by which OnClose takes it off again.
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
        var header = CommonBehaviourManager.I.Header!;
        header.SetHeaderButtonAction();
        header.ChangeViewType(HeaderManager.ViewType.NameStaminaHide);
        Init();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        UserRestClient.GetMessageList(messages =>
        {
            isLoaded = true;
            // Letters marked IsPresent are left out here, so neither the rows nor the count for
            // the icon include them. The order doesn't matter yet, since UpdateData sorts.
            totalMessageList = [.. messages.Concat(DataStore.Message.GetLocalMessageList()).Where(message => !message.IsPresent)];
            UpdateData();
            if (IsAtLogin && totalMessageList.Count == 1)
                OnClickAccept(0);
        }, code => Director.I.Dialog.OpenErrorDialog(code).AddCloseAction(OnClose));
    }

    public void OnClose()
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        CommonBehaviourManager.I.Header!.SetMainMenuButtonAction();
        Director.I.Fade.FadeOut(() =>
        {
            // With the list loaded, its length is the count, and what was just opened is already
            // gone from it. Otherwise, as after an error, the list may be stale or empty, so the
            // icon asks the server itself.
            if (isLoaded)
                noticeIcon.Refresh(totalMessageList.Count);
            else
                noticeIcon.Init();
            CommonBehaviourManager.I.Header!.ChangeViewType(HeaderManager.ViewType.All);
            messageBoxWindow.IsActiveSelf = false;
            var callback = closeCallback;
            // Cleared before the call, so that the callback may set a new one and the next opening
            // doesn't count as a login. It runs while the screen is still dark.
            closeCallback = null;
            callback?.Invoke();
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        }, FadeManager.FadeTime, isMark: true);
    }

    void Init()
    {
        if (isInit)
            return;
        isInit = true;
        backButton.SetClick(OnClose);
        allAcceptButton.SetClick(OnClickAllAccept);
        tips.Text = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "MessageBox", 6), ForcedReceiptCount);
        allAcceptButton.Object.IsActiveSelf = noneMessageText.IsActiveSelf = false;
    }

    void UpdateData()
    {
        totalMessageList = [.. totalMessageList.OrderByDescending(message => message.ReceiveDate)];
        scroll.Init(tplMessageRow, InfoChange, totalMessageList.Count);
        // One letter with items that may be taken collectively is enough to show the button.
        allAcceptButton.Object.IsActiveSelf = totalMessageList.Exists(message => message is { IsCollectivelyRecieve: true, Items.Count: > 0 });
        noneMessageText.IsActiveSelf = totalMessageList.Count == 0;
    }

    void InfoChange(CanvasRect item, int index)
    {
        var row = item.Get<MessageRow>()!;
        // The scroll hands over rows that may have been set up before. The click is bound once and
        // reads the index that ChangeInfo stores, so a reused row opens the letter it shows now.
        if (!row.IsInitialize)
            row.Initialize(OnClickAccept, scroll.Scroll);
        var message = totalMessageList[index];
        var items = FindItems([message]);
        row.ChangeInfo(
            TextOf(message).Title, message.DifferenceExpired, index, [.. items.Select(item => item.Type)], [.. items.Select(Road.GetIconPath)],
            [.. items.Select(Road.GetRare)], [.. items.Select(item => item.Quantity)]);
    }

    void OnClickAccept(int index)
    {
        var message = totalMessageList[index];
        var (title, body) = TextOf(message);
        messageDialog.SetTitle(title);
        messageDialog.SetContent(body);
        // The letter is received when its text is closed, not when it is opened. The closure keeps
        // the letter itself, because an index could point elsewhere once the list has changed.
        messageDialog.SetCloseAction(() => GetBonus(message));
        messageDialog.OpenDialog();
    }

    void GetBonus(MessageData message)
    {
        var items = FindItems([message]);
        Receive([message], () =>
        {
            if (items.Count > 0)
                Road.OpenKnownReward(items, GiftTitle, GoOn, isUpdateTextManual: false);
            else
                GoOn();
        });
    }

    void GoOn()
    {
        if (IsAtLogin && totalMessageList.Count == 0)
            OnClose();
    }

    void OnClickAllAccept()
    {
        // Includes collective letters without items, which just vanish from the list.
        var taken = totalMessageList.FindAll(message => message.IsCollectivelyRecieve);
        if (taken.Count == 0)
        {
            Director.I.Dialog.OpenDialog(Text(3), Text(4), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
            return;
        }
        Director.I.Dialog.OpenDialog(
            Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 50), Text(5),
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => Receive(taken, () =>
            {
                // What came from the server stands first.
                var items = FindItems(taken.OrderBy(IsLocal));
                // Empty if the letters held only text or entries that don't count as items; then
                // no reward window opens.
                if (items.Count > 0)
                    Road.OpenRewardMultiDailogToMerger(items, GiftTitle, GoOn, isUpdateTextManual: false);
                else
                    GoOn();
            }));

        static string Text(int index) => Localization.GetText(LocalizeSheet.MainMenu, "MessageBox", index);
    }

    /// <summary>Opens letters. The player has all that is in them, or still the letters.</summary>
    void Receive(List<MessageData> messages, Action show)
    {
        // Only letters of the server need its consent. In a mixed batch the local ones wait for it
        // too: if the request fails, Take doesn't run and all of them stay.
        List<string> serverIds = [.. messages.Where(message => !IsLocal(message)).Select(message => message.Id)];
        if (serverIds.Count > 0)
            UserRestClient.ReceiveMessage(serverIds, Take, code => Director.I.Dialog.OpenErrorDialog(code));
        else
            Take();

        void Take()
        {
            // Deleting the local letters and adding the items belong in one Commit; apart, a
            // letter could be gone without its gift, or give it twice.
            Road.Commit(() =>
            {
                DataStore.Message.DeleteLocalMessage([.. messages.Where(IsLocal).Select(message => message.Id)]);
                Road.AddItemToUser(FindItems(messages));
            });
            totalMessageList.RemoveAll(messages.Contains);
            UpdateData();
            // Comes last, as GoOn decides by the shortened list whether to close.
            show();
        }
    }

    static bool IsLocal(MessageData message) => message.LocalMessageType != LocalMessageType.None;

    static List<ItemPatternData> FindItems(IEnumerable<MessageData> messages) =>
        Define.GetItemPatternData(messages.SelectMany(message => message.Items)).FindAll(item => !Road.CheckIsNonItem(item));

    /// <summary>
    /// Server letters bring their own texts. A local one gets a fixed title and a body with the sum
    /// of its quantities: items of 30 and 20 are written as 50.
    /// </summary>
    static (string Title, string Body) TextOf(MessageData message)
    {
        if (!IsLocal(message))
            return (message.Languages.NowTitle, message.Languages.NowBody);
        string body = string.Format(Localization.GetText(LocalizeSheet.MainMenu, "LocalMessageBody", 1), message.Items.Sum(item => item.Quantity));
        return (Localization.GetText(LocalizeSheet.MainMenu, "LocalMessageTitle", 1), body);
    }
}
