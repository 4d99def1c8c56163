/*
 * Brings an account here with a user id and a transfer id. The button stays disabled until both
 * are complete; TransferModelChange then trades them for a password, LogIn logs in with it and
 * downloads the save data, and TakeOver has TrySave write everything in one commit. Only after
 * that does AccountMove report the arrival, and StartOver leads back to the splash scene. A
 * failure on the way resets the login and shows a message.
 */
namespace Tessaron.MainMenu;

using System.Text;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using static Tessaron.Network.ServerConfig;

/// <summary>Takes over an account from another device.</summary>
public sealed class ModelChangeInputDialog : CommonDialog
{
    /// <summary>Signs of a transfer id.</summary>
    public const int TransferIdCount = 8;

    [Field] IdInputFieldGroup idInputFieldGroup;
    [Field] TextField transferIdInputField;
    [Field] CommonButton modelChangeExecutionButton;

    string inputUserId = "", inputTransferId = "";
    bool isCompletedUserId, isCompletedTransferId;

    /// <summary>Each time with empty fields.</summary>
    public override void OpenDialog()
    {
        // StartOver sets a close action that ends in the splash scene. A dialog that is opened
        // afresh and merely closed must not run it.
        SetCloseAction(null);
        idInputFieldGroup.ResetInfo();
        transferIdInputField.Text = "";
        ShowReadiness();
        base.OpenDialog();
    }

    public void OnUserIdInputComplete(string id)
    {
        (inputUserId, isCompletedUserId) = (id, true);
        // Moves on to the second field only while that one is incomplete, so correcting the user
        // id later doesn't take the focus away.
        if (!isCompletedTransferId)
            Control.Select(transferIdInputField);
        ShowReadiness();
    }

    public void OnUserIdInputUncomplete()
    {
        // The last complete id stays in inputUserId. This flag alone disables the button and so
        // keeps the old id from being sent.
        isCompletedUserId = false;
        ShowReadiness();
    }

    /// <summary>
    /// Normalizing turns a full-width letter into its plain form, one sign for one, so eight wide
    /// letters become the eight plain ones that are sent.
    /// </summary>
    public void UpdateInputTransferId(string inputText)
    {
        // Japanese keyboards write its signs twice as wide.
        (inputTransferId, isCompletedTransferId) = (inputText.Normalize(NormalizationForm.FormKC), inputText.Length == TransferIdCount);
        ShowReadiness();
    }

    public void TransferModelChange()
    {
        // The loading display spans the whole chain of requests; StartOver ends it after success,
        // and TakeOver when the backup can't be used.
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
        UserRestClient.MigrateData(inputUserId, inputTransferId, LogIn, OpenErrorDialog);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        idInputFieldGroup.SetCompleteCallBack(OnUserIdInputComplete, OnUserIdInputUncomplete);
        // Upper case follows the invariant culture: under Turkish rules an "i" would become a
        // dotted capital that is a different sign.
        transferIdInputField.Filter = (_, _, sign) => char.IsWhiteSpace(sign) ? default : char.ToUpperInvariant(sign);
        transferIdInputField.Changed = UpdateInputTransferId;
        modelChangeExecutionButton.SetClick(TransferModelChange);
    }

    static void OpenErrorDialog(int errorCode) => Director.I.Dialog.OpenErrorDialog(errorCode);

    void ShowReadiness()
    {
        bool isReady = isCompletedUserId && isCompletedTransferId;
        modelChangeExecutionButton.IsEnable = isReady;
        modelChangeExecutionButton.SetColor(isReady ? ColorDefine.YesButton : ColorDefine.DefaultButton);
    }

    /// <summary>Nothing is saved before all of the account is here: until then the device keeps what it has.</summary>
    void LogIn(string password)
    {
        // Rank and combat points are still those of this device, because the download comes after
        // the login.
        var info = new LoginInfo(inputUserId, password, DataStore.User.GetUserRank(), DataStore.User.GetUserCombatPoint());
        AppRestClient.Login(info, () => UserRestClient.DownloadSaveData(saveData => TakeOver(password, saveData), GiveUp), GiveUp);
    }

    void GiveUp(int errorCode)
    {
        // The login may have succeeded before the download failed. Its token belongs to the other
        // account, while the device still holds its own data.
        RestClient.ResetJWT(InvokeUrlKind.Main);
        OpenErrorDialog(errorCode);
    }

    void TakeOver(string password, SaveData saveData)
    {
        bool isWhole = TrySave(password, saveData);
        Director.I.UserCommon.ResetStatus();
        if (isWhole)
        {
            Director.I.Tracking.SetAnalyticsUserId();
            // Calls StartOver even if the server can't be told, since the account is saved here by
            // now.
            AccountMove.Complete(StartOver);
            return;
        }
        RestClient.ResetJWT(InvokeUrlKind.Main);
        Director.I.Dialog.EndLoading();
        AccountMove.Tell("OptionList_26", "ModelChange_16", null);
    }

    /// <summary>The files know the password of the old device, and that it was locked.</summary>
    bool TrySave(string password, SaveData saveData)
    {
        bool isWhole = false;
        try
        {
            DataStore.Commit(() =>
            {
                // Has to come before the setters: the backup brings user data of its own, which
                // would replace the values set below. If it is refused, none of them is written.
                isWhole = DataStore.OverWrite(saveData.Data, saveData.MD5);
                if (!isWhole)
                    return;
                DataStore.User.SetId(inputUserId);
                DataStore.User.SetPassWord(password);
                // A stored transfer id together with an open lock is what AccountMove.Complete
                // looks for. Without either it would skip its report to the server.
                DataStore.User.SetTransferId(inputTransferId);
                DataStore.User.SetAccountLock(false);
            });
            return isWhole;
        }
        catch (Exception exception) when (exception is InvalidDataException or FormatException)
        {
            Log.Warning($"The backup is damaged: {exception.Message}");
            return false;
        }
    }

    void StartOver()
    {
        Director.I.Dialog.EndLoading();
        // Set before closing, so that the close shows the success message, and closing that one
        // changes the scene.
        SetCloseAction(() => AccountMove.Tell("ModelChange_15", "ModelChange_14", AccountMove.ReturnToSplash));
        CloseDialog();
    }
}
