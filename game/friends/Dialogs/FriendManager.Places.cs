namespace Tessaron.Friend;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// Room for more friends, which costs gems.
public sealed partial class FriendManager
{
    const int FriendLimitUpperCount = 50, FriendIncreaseCount = 5, FriendIncreaseCost = 10;

    [Field] CommonButton menuFriendLimitIncreaseButton, friendLimitIncreaseButton;
    [Field] List<CommonButton> limitIncreaseDialogCloseButtonList;
    [Field] CommonDialog friendLimitIncreaseDialog;

    /// <summary>What is seen while there can be more, and once there are as many as there can be.</summary>
    [Field] List<SceneObject> noneLimitObjectList, limitObjectList;

    [Field] Label limitIncreaseGemText, nowFriendLimitText, nextFriendLimitText, friendLimitUpperText;

    /// <summary>Holds the scene's dialogs; hidden while the shop is open.</summary>
    [Field] SceneObject dialogRoot;

    public void OpenFriendLimitIncreaseDialog()
    {
        friendLimitIncreaseDialog.OpenDialog();
        FriendLimitIncreaseDialogUpdate();
    }

    public void CloseFriendLimitIncreaseDialog() => friendLimitIncreaseDialog.CloseDialog();

    public void FriendLimitIncreaseDialogUpdate()
    {
        bool isFull = friendLimitCount >= FriendLimitUpperCount;
        limitObjectList.ForEach(part => part.IsActiveSelf = isFull);
        noneLimitObjectList.ForEach(part => part.IsActiveSelf = !isFull);
        if (isFull)
            return;
        limitIncreaseGemText.Text = Format("FriendList_29", FriendIncreaseCost, FriendIncreaseCount);
        nowFriendLimitText.Text = Format("FriendList_30", friendLimitCount);
        nextFriendLimitText.Text = Format("FriendList_30", friendLimitCount + FriendIncreaseCount);
        // Whoever goes on clicking, on the way here or on the news of more room, buys none.
        StartRoutine(InputPause.OutlastStrokes());
    }

    public void OnClickFriendLimitIncreaseButton()
    {
        if (DataStore.User.GetTotalGem() < FriendIncreaseCost)
        {
            OpenShop();
            return;
        }
        int wanted = friendLimitCount + FriendIncreaseCount;
        DataStore.User.SetUnpaidFriendLimit(wanted);
        FriendRestClient.ChangeFriendLimit(wanted, () =>
        {
            TakeLimit(wanted);
            Dialog.OpenNoButtonDialog(Text("FriendIncrease_Title"), Format("FriendIncrease_Body", friendLimitCount), FriendLimitIncreaseDialogUpdate);
        }, RequestErrorHandling);
    }

    static string Format(string term, params object[] values) => string.Format(CultureInfo.InvariantCulture, Text(term), values);

    /// <summary>Pays for places that the server has given, also if its answer to an earlier visit was lost.</summary>
    void TakeLimit(int limit)
    {
        friendLimitCount = limit;
        if (DataStore.User.GetUnpaidFriendLimit() is not 0 and var unpaid)
            ItemPatternBehaviourManager.I.Commit(() =>
            {
                if (unpaid <= limit)
                    Director.I.UserCommon.UseGem(FriendIncreaseCost);
                DataStore.User.SetUnpaidFriendLimit(0);
            });
    }

    /// <summary>Only this visit to the shop leads back to the dialog.</summary>
    void OpenShop()
    {
        headerManager.SetShopCloseCallback(() =>
        {
            headerManager.SetShopCloseCallback(null);
            dialogRoot.IsActiveSelf = true;
            friendLimitIncreaseDialog.OpenDialog();
        });
        headerManager.OpenGemShop(() => dialogRoot.IsActiveSelf = false);
    }

    void BindPlaces()
    {
        menuFriendLimitIncreaseButton.SetClick(OpenFriendLimitIncreaseDialog);
        friendLimitIncreaseButton.SetClick(OnClickFriendLimitIncreaseButton);
        friendLimitUpperText.Text = Format("FriendList_34", FriendLimitUpperCount);
        limitIncreaseDialogCloseButtonList.ForEach(button => button.SetClick(CloseFriendLimitIncreaseDialog));
    }
}
