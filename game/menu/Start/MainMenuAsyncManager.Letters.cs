/*
 * Collects presents and, once enough have piled up, ordinary letters too, then tells the player
 * about them in later steps. CheckPresent has to run first: it fetches the list, has the server
 * mark the letters as received, adds their items and fills the three fields that the other steps
 * read. Those steps only show what was given or offer the message box, and go straight on if their
 * field is empty.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

// Steps 20, 34, 35 and 39: presents, letters that have piled up, and those that are new.
public sealed partial class MainMenuAsyncManager
{
    [Field] PresentDialog presentDialogPfb;
    [Field] LoacalPresentDialog localPresentDialogPfb;

    /// <summary>
    /// Newest first. Their items already belong to the player when OpenPresentDialog shows them.
    /// </summary>
    List<MessageData> presents = [];

    /// <summary>Of the letters that are left in the box.</summary>
    int messageCount;

    List<ItemPatternData> forcedReceiptItemList = [];

    /// <summary>The player gets everything here, and is told later.</summary>
    void CheckPresent()
    {
        BeginLoading();
        UserRestClient.GetMessageList(messages =>
        {
            // What is taken and given to nobody would be lost.
            if (!this.IsAlive())
                return;
            presents = [.. messages.Where(message => message.IsPresent).OrderByDescending(message => message.ReceiveDate)];
            // All or nothing: one letter fewer than ForcedReceiptCount and the list is emptied, so
            // those letters stay in the box and count as left.
            var receivable = messages.FindAll(IsReceivable);
            if (receivable.Count < MessageBoxManager.ForcedReceiptCount)
                receivable.Clear();
            forcedReceiptItemList = ItemsOf(receivable);
            // No letter is subtracted twice, since IsReceivable turns presents down. Of 12 letters
            // with 2 presents and 6 receivable ones 4 are left, or 10 if the 6 were too few.
            messageCount = messages.Count - presents.Count - receivable.Count;
            List<string> ids = [.. presents.Concat(receivable).Select(message => message.Id)];
            if (ids.Count == 0)
            {
                EndPresentCheck();
                return;
            }
            // Items are added only once the server has confirmed, so a call that fails gives
            // nothing for letters that are still in the box.
            UserRestClient.ReceiveMessage(ids, () =>
            {
                Director.I.UserCommon.SetAllEventEnabled(false);
                ItemPatternBehaviourManager.I.AddItemToUser([.. ItemsOf(presents), .. forcedReceiptItemList]);
                Director.I.UserCommon.SetAllEventEnabled(true);
                EndPresentCheck();
            }, null);
        }, null);
    }

    void OpenPresentDialog()
    {
        // Both lists keep the order of the presents, so that items and texts at the same index
        // belong together.
        if (presents.Count > 0)
            presentDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond)
                .SetDataAndOpen([.. presents.Select(present => present.Items)], [.. presents.Select(present => present.Languages)]);
        else
            NextProgression();
    }

    void OpenMessageForcedReceiptDialog()
    {
        if (forcedReceiptItemList.Count > 0)
            Tell(
                forcedReceiptItemList, Localization.GetText(LocalizeSheet.MainMenu, "MessageForcedReceiptTitle", 1),
                string.Format(Localization.GetText(LocalizeSheet.MainMenu, "MessageForcedReceiptBody", 1), MessageBoxManager.ForcedReceiptCount));
        else
            NextProgression();
    }

    /// <summary>
    /// Shows a single page and gives nothing: callers must have added the gifts before. The next
    /// step begins through the callback, so they mustn't call NextProgression themselves.
    /// </summary>
    void Tell(List<ItemPatternData> gifts, string title, string body) =>
        localPresentDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond).SetDataAndOpen([gifts], [title], [body], NextProgression);

    /// <summary>Asks once a day whether to read what has come.</summary>
    void CheckMessageBox()
    {
        var box = MainMenuManager.I.HomeManager.MessageBoxManager;
        // Asks only at the first login of the day, after that part of the tutorial, and if
        // CheckPresent left at least one letter.
        if (!FirstLoginManager.I.IsFirstLogin || !MainMenuTutorialManager.I.CheckGachaDeckEditToHomeTutorial() || messageCount < 1)
        {
            GoOn();
            return;
        }
        Director.I.Dialog.OpenDialog(
            null, Localization.GetText(LocalizeSheet.MainMenu, "MessageBox", 7), Localization.GetText(LocalizeSheet.Common, "CommonList", 8), GoOn,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () =>
            {
                // Set before the box opens, because from then on only closing it leads to the next
                // step.
                box.SetCloseCallback(NextProgression);
                Director.I.Fade.FadeOut(box.OnOpen, FadeManager.FadeTime, isMark: true);
            });

        void GoOn()
        {
            box.NoticeIcon.Init();
            NextProgression();
        }
    }

    /// <summary>One with something that can't be given stays in the box.</summary>
    static bool IsReceivable(MessageData message) => message is { IsPresent: false, IsCollectivelyRecieve: true, Items.Count: > 0 }
        && !Define.GetItemPatternData(message.Items).Exists(ItemPatternBehaviourManager.I.CheckIsNonItem);

    static List<ItemPatternData> ItemsOf(IEnumerable<MessageData> messages) => Define.GetItemPatternData(messages.SelectMany(message => message.Items));

    /// <summary>
    /// Both ways out of CheckPresent end here, as the loading mark was begun by hand and wouldn't
    /// go by itself.
    /// </summary>
    static void EndPresentCheck()
    {
        Director.I.Dialog.EndLoading();
        NextProgression();
    }
}
