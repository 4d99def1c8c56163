namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Network;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

// Steps 20, 34 and 35: presents, and letters that have piled up.
public sealed partial class MainMenuAsyncManager
{
    /// <summary>So many letters are opened whether the player wants it or not.</summary>
    const int ForcedReceiptCount = 100;

    List<MessageData> presents = [];
    List<ItemPatternData> forcedReceiptItemList = [];

    /// <summary>The player gets everything here, and is told later.</summary>
    void CheckPresent()
    {
        BeginLoading();
        UserRestClient.GetMessageList(messages =>
        {
            presents = [.. messages.Where(message => message.IsPresent).OrderByDescending(message => message.ReceiveDate)];
            var receivable = messages.FindAll(IsReceivable);
            if (receivable.Count < ForcedReceiptCount)
                receivable.Clear();
            forcedReceiptItemList = ItemsOf(receivable);
            List<string> ids = [.. presents.Concat(receivable).Select(message => message.Id)];
            if (ids.Count == 0)
            {
                EndPresentCheck();
                return;
            }
            UserRestClient.ReceiveMessage(ids, () =>
            {
                Director.I.UserCommon.SetAllEventEnabled(false);
                ItemPatternBehaviourManager.I.AddItemToUser([.. ItemsOf(presents), .. forcedReceiptItemList]);
                Director.I.UserCommon.SetAllEventEnabled(true);
                EndPresentCheck();
            }, null);
        }, null);
    }

    // To come: the dialogs for presents, which show what the letters say as well.
    void OpenPresentDialog() => Tell([.. presents.SelectMany(present => ItemsOf([present]).Select(item => (item, present.Languages.NowText.Title)))]);

    void OpenMessageForcedReceiptDialog()
    {
        string title = Localization.GetText(LocalizeSheet.MainMenu, "MessageForcedReceiptTitle", 1);
        if (forcedReceiptItemList.Count > 0)
            ItemPatternBehaviourManager.I.OpenRewardDailog(forcedReceiptItemList, title, NextProgression, isUpdateTextManual: false);
        else
            NextProgression();
    }

    static void Tell(List<(ItemPatternData Item, string Title)> gifts)
    {
        if (gifts.Count > 0)
            ItemPatternBehaviourManager.I.OpenRewardDailogOneByOne([.. gifts.Select(gift => gift.Item)], null, [.. gifts.Select(gift => gift.Title)], NextProgression);
        else
            NextProgression();
    }

    /// <summary>One with something that can't be given stays in the box.</summary>
    static bool IsReceivable(MessageData message) => message is { IsPresent: false, IsCollectivelyRecieve: true, Items.Count: > 0 }
        && !Define.GetItemPatternData(message.Items).Exists(ItemPatternBehaviourManager.I.CheckIsNonItem);

    static List<ItemPatternData> ItemsOf(IEnumerable<MessageData> messages) => Define.GetItemPatternData(messages.SelectMany(message => message.Items));

    static void EndPresentCheck()
    {
        Director.I.Dialog.EndLoading();
        NextProgression();
    }
}
