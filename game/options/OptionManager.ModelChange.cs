namespace Tessaron.Option;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// The way of an account to another device. From the moment in which it is packed, nobody plays it here.
public sealed partial class OptionManager
{
    [Field] CommonButton modelChangeButton, modelChangeConfirmButton, modelChangeInputButton, modelChangeIssueButton, forceTitleButton;
    [Field] CommonDialog modelChangeSelectDialog, modelChangeConfirmDialog, modelChangeIssueDialog;
    [Field] ModelChangeInputDialog modelChangeInputDialog;
    [Field] Label userIdText, transferIdText;

    void BindModelChange()
    {
        modelChangeButton.SetClick(OnClickModelChangeButton);
        modelChangeConfirmButton.SetClick(OnClickModelChangeConfirmButton);
        modelChangeInputButton.SetClick(OnClickModelChangeInputButton);
        modelChangeIssueButton.SetClick(OnClickModelChangeIssueButton);
        forceTitleButton.SetClick(OnClickGotoTitle);
        modelChangeIssueDialog.IsBakckey = false;
    }

    void OnClickModelChangeButton() => modelChangeSelectDialog.OpenDialog();

    void OnClickModelChangeConfirmButton() => GoOn(modelChangeSelectDialog, modelChangeConfirmDialog.OpenDialog);

    void OnClickModelChangeInputButton() => GoOn(modelChangeSelectDialog, modelChangeInputDialog.OpenDialog);

    /// <summary>What was paid for here can't follow the account: it comes first, or the account stays.</summary>
    void OnClickModelChangeIssueButton() => PaidGoods.Deliver(isAll =>
    {
        if (isAll)
            Issue();
    });

    /// <summary>The backup is made before the lock, so that the other device gets an account without one.</summary>
    void Issue()
    {
        BeginLoading();
        UserRestClient.UploadSaveData(() => UserRestClient.CreateTransferId(Confirm, OpenErrorDialog), OpenErrorDialog, isBackGround: false);

        void Confirm(string transferId) => UserRestClient.VerifyTransferId(transferId, () => Pack(transferId), OpenErrorDialog);
    }

    void Pack(string transferId)
    {
        DataStore.Commit(() =>
        {
            DataStore.User.SetAccountLock(true);
            DataStore.User.SetTransferId(transferId);
        });
        Director.I.Dialog.EndLoading();
        (userIdText.Text, transferIdText.Text) = (UserCommonManager.GetFormattedId(DataStore.User.GetId()), transferId);
        GoOn(modelChangeConfirmDialog, () =>
        {
            Director.I.BackKey.AddKeyCallback(modelChangeIssueDialog.Object, OnClickGotoTitle, true);
            modelChangeIssueDialog.OpenDialog();
        });
    }

    /// <summary>The next dialog waits until the first one has gone.</summary>
    static void GoOn(CommonDialog dialog, Action next)
    {
        dialog.SetCloseAction(() =>
        {
            dialog.SetCloseAction(null);
            next();
        });
        dialog.CloseDialog();
    }
}
